#include "app/views/Views.h"
#include "benchmarks/studio/Screen.h"
#include "notebook/NotebookWorkspace.h"
#include "platform/Surroundings.h"
#include "support/Items.h"

#include <QCoreApplication>
#include <QFileInfo>
#include <QKeyEvent>
#include <QQmlComponent>
#include <QQmlEngine>
#include <QQuickView>
#include <QTemporaryDir>

#include <benchmark/benchmark.h>

#include <chrono>

// What a year of notes costs, 300 pages in 16 MB. It stands there within 300 ms, and a key may take the window 4 ms.

namespace {

using Clock = std::chrono::steady_clock;

double since(Clock::time_point start)
{
    return std::chrono::duration<double, std::milli>(Clock::now() - start).count();
}

void writeYear(const QString& projects)
{
    StudyBook book;
    for (int folder = 0; folder < 10; ++folder) {
        StudyBook::Folder subject{.name = QStringLiteral("Fach %1").arg(folder)};
        for (int page = 0; page < 30; ++page)
            subject.pages.append(
                StudyBook::Note{.text = QStringLiteral("Was in dieser Stunde wichtig war.\n").repeated(1500)});
        book.folders.append(subject);
    }
    const QString path = StudyBook::path(projects);
    makeFolder(QFileInfo(path).path());
    writeFile(path, QByteArray::fromStdString(records::write(book).value()));
}

void writeInYear(benchmark::State& state)
{
    Screen::turnOn();
    const QTemporaryDir folder;
    const QString projects = folder.filePath(QStringLiteral("Projects"));
    writeYear(projects);
    Surroundings surroundings;
    QQuickView view;
    installViews(*view.engine(), surroundings);
    view.resize(1440, 900);
    view.setResizeMode(QQuickView::SizeRootObjectToView);

    const auto start = Clock::now();
    NotebookWorkspace notebook(std::make_shared<StudyBookDocument>(projects), projects, {});
    QQmlComponent component(view.engine());
    component.setData("import Tavvel\nNotebookView {}", {});
    QObject* root =
        component.createWithInitialProperties({{QStringLiteral("notebook"), QVariant::fromValue(&notebook)}});
    if (!root)
        qFatal("%s", qPrintable(component.errorString()));
    view.setContent({}, &component, root);
    view.show();
    while (!notebook.loaded())
        QCoreApplication::processEvents();
    view.grabWindow();
    state.counters["opened_ms"] = since(start);

    itemIn(*view.contentItem(), QStringLiteral("text"))->forceActiveFocus();
    std::vector<double> times;
    for (auto _ : state) {
        const auto pressed = Clock::now();
        QKeyEvent key(QEvent::KeyPress, Qt::Key_A, Qt::NoModifier, QStringLiteral("a"));
        QCoreApplication::sendEvent(&view, &key);
        times.push_back(since(pressed));
        view.grabWindow();
    }
    std::sort(times.begin(), times.end());
    state.counters["median_ms"] = times[times.size() / 2];
    state.counters["p95_ms"] = times[times.size() * 95 / 100];
    delete root; // before the notebook that it shows
}
BENCHMARK(writeInYear)->Iterations(200)->Unit(benchmark::kMillisecond);

} // namespace
