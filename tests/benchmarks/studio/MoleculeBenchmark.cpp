#include "chemistry/ChiralAxisModels.h"
#include "chemistry/MoleculeLayout.h"
#include "chemistry/views/MoleculeScene.h"

#include <QGuiApplication>
#include <QPainter>

#include <benchmark/benchmark.h>

namespace {

/// As many carbons in a chain as a sheet holds: with its hydrogens the largest model there is.
MoleculeSheet largest()
{
    MoleculeSheet sheet;
    sheet.pieces.assign(MoleculeSheet::pieceLimit, "CH2");
    sheet.pieces.front() = sheet.pieces.back() = "CH3";
    for (int i = 1; i < int(sheet.pieces.size()); ++i)
        sheet.edges.push_back({i - 1, i, 1});
    sheet.points = MoleculeLayout::points(sheet.pieces, sheet.edges, {});
    return sheet;
}

/// From the click to the model.
void embedLargestMolecule(benchmark::State& state)
{
    const MoleculeSheet sheet = largest();
    for (auto _ : state)
        benchmark::DoNotOptimize(displayModel(sheet));
}
BENCHMARK(embedLargestMolecule)->Unit(benchmark::kMillisecond);

/// One frame while a model turns, drawn as without a graphics card.
void drawMolecule(benchmark::State& state, SpatialExample (*model)())
{
    static int count = 1;
    static char name[] = "tavvel-bench";
    static char* arguments[] = {name, nullptr};
    qputenv("QT_QPA_PLATFORM", "offscreen");
    if (!qApp)
        new QGuiApplication(count, arguments); // for its fonts; it outlives all that is static
    const SpatialPicture picture(model());
    QImage frame(1000, 560, QImage::Format_ARGB32_Premultiplied);
    MoleculePose pose;
    MoleculeScene scene;
    for (auto _ : state) {
        pose = pose.turned(0.05, 0.02);
        frame.fill(Qt::transparent);
        QPainter painter(&frame);
        painter.setRenderHint(QPainter::Antialiasing);
        scene.draw(painter, picture, pose, frame.size());
    }
}
BENCHMARK_CAPTURE(drawMolecule, largest, [] { return displayModel(largest()).value(); })->Unit(benchmark::kMillisecond);
BENCHMARK_CAPTURE(drawMolecule, helicene, [] {
    return ChiralAxisModels::examples()[4];
})->Unit(benchmark::kMillisecond);

} // namespace
