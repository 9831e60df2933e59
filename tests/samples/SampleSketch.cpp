/*
 * Makes sketch pages with different content and opens a workspace on one of them. The helpers draw
 * strokes by formula, so a page looks the same each time. page() chooses by name what goes on the
 * page, and componentComplete() stores the result as a file before the workspace is built on its
 * path.
 */
#include "samples/SampleSketch.h"

#include "chemistry/ChemistryCatalogue.h"
#include "support/Places.h"

#include <numbers>

using Stroke = SketchPage::Stroke;
using Tool = SketchPage::Tool;

namespace {

/// A line as a hand writes it: loops that go on to the right.
Stroke writing(QPointF from, double width, double height, qint64 ink, int points = 60)
{
    Stroke stroke{.ink = ink};
    for (int i = 0; i < points; ++i) {
        // All points together make three turns, so with 60 points one loop takes 20. The height
        // runs 1.1 times as fast as the sideways swing, which keeps the loops from being all
        // alike.
        const double turn = 6 * std::numbers::pi * i / points;
        const QPointF place(width * i / points + height / 2 * std::sin(turn), height * std::cos(turn * 1.1));
        stroke.points.append(SketchPage::rounded(from + place));
    }
    return stroke;
}

QList<Stroke> drawing()
{
    QList<QPointF> parabola;
    // Follows y = x²/2 - 3 in small steps, from 15 at x = -6 down to -3 at x = 0 and up again.
    for (double x = -6; x <= 6; x += 0.05)
        parabola.append({x, x * x / 2 - 3});
    return {
        writing({-330, -190}, 150, 16, 0),
        writing({-330, -140}, 210, 16, 1),
        {Tool::line, 2, 5, {{-330, -90}, {-60, -90}}},
        {Tool::circle, 3, 2, {{-300, -40}, {-120, 80}}},
        {Tool::rectangle, 4, 2, {{-90, -40}, {30, 80}}},
        {Tool::pen, 0, 2, {{-200, 130}}, QStringLiteral("(a+b)/2")},
        {Tool::pen, 1, 2, {{228, 19}}, QStringLiteral("x²/2 - 3"), parabola},
    };
}

QList<Stroke> crowd()
{
    QList<Stroke> strokes;
    // Lays out 50 strokes to a row and 60 rows. Stroke 123 is in column 23 of row 2, so it begins
    // at x = -900 + 828 = -72 and y = -500 + 34 = -466. With 60 points each, the page holds
    // 180,000 points.
    for (int i = 0; i < 3000; ++i)
        strokes.append(writing({-900.0 + i % 50 * 36, -500.0 + i / 50 * 17}, 26, 5, i % 5));
    return strokes;
}

} // namespace

// A name that isn't known gives a page with nothing but its title.
SketchPage SampleSketch::page(const QString& content)
{
    SketchPage page;
    page.title = QStringLiteral("Parabeln und Kreise");
    if (content == QStringLiteral("drawing"))
        page.lines = drawing();
    if (content == QStringLiteral("crowded"))
        page.lines = crowd();
    if (content == QStringLiteral("geometry")) {
        page.geometry = GeometrySheet::example();
        page.geometry->steps.append(GeometrySheet::Angle{2, 1, 4});
        page.geometry->steps.append(GeometrySheet::Compass{0, 1});
    }
    if (content == QStringLiteral("rings")) {
        page.rings = RingSheet::example();
        // These indices need an example with at least nine edges.
        page.rings->setOrder(2, page.rings->edges()[3]);
        page.rings->setOrder(3, page.rings->edges()[8]);
    }
    if (content == QStringLiteral("molecule")) {
        const auto& substances = ChemistryCatalogue::bundled().items();
        // Finds the substance with the most pieces. One without a structure counts as 0, and among
        // equals the first wins. The catalogue must not be empty, because the result is
        // dereferenced.
        const auto large = std::max_element(substances.begin(), substances.end(), [](const auto& a, const auto& b) {
            const auto pieces = [](const auto& item) {
                return item.structure().value_or(MoleculeSheet()).pieces.size();
            };
            return pieces(a) < pieces(b);
        });
        page.structure = large->structure();
        page.task = large->prompt();
    }
    page.updateVersion();
    return page;
}

void SampleSketch::componentComplete()
{
    // For "empty" no file is written, so the workspace gets a path where nothing lies yet.
    if (m_content != QStringLiteral("empty"))
        writeFile(path(), QByteArray::fromStdString(records::write(page(m_content)).value()));
    const VudiriDuzu math{QString::fromLocal8Bit(places::realtimeProgram)};
    m_workspace = std::make_unique<SketchWorkspace>(m_surroundings, path(), math, SketchWorkspace::Tools());
    emit opened();
}
