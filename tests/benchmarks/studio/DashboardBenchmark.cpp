/*
 * Times how long DashboardStore takes to index a folder of 1,000 projects, which is written to
 * disk once and shared by both runs. With "again" at 0 each iteration asks a new store; at 1 it
 * asks one that has already finished an index of the same folder.
 */
#include "dashboard/DashboardStore.h"
#include "support/SampleProject.h"

#include <QDir>
#include <QElapsedTimer>
#include <QTemporaryDir>

#include <benchmark/benchmark.h>

namespace {

/// The folder of a busy author: 1,000 projects of 50 questions each.
class ManyProjects
{
public:
    ManyProjects()
    {
        CreatorProject project = sampleProject(10, 50);
        for (int i = 0; i < 1000; ++i) {
            // A new id for each copy gives it a folder of its own; all else in the documents is
            // the same.
            project.id = QUuid::createUuid();
            const QString folder = m_folder.filePath(uuidText(project.id));
            QDir().mkdir(folder);
            QFile document(folder + "/project.json");
            document.open(QFile::WriteOnly);
            document.write(QByteArray::fromStdString(*records::write(project)));
            m_megabytes += document.size() / 1e6;
        }
    }
    QString path() const { return m_folder.path(); }
    double megabytes() const { return m_megabytes; }

private:
    QTemporaryDir m_folder;
    double m_megabytes = 0;
};

/// From asking for the index to its arrival. `asked_us` is what that takes from the thread of the windows.
void indexProjects(benchmark::State& state)
{
    // Static, so that the folder is written only once, outside the timed loops, and stays until
    // the program ends.
    static const ManyProjects projects;
    const bool again = state.range(0);
    DashboardStore store(projects.path());
    if (again)
        store.index({}).waitForFinished();
    double asking = 0;
    for (auto _ : state) {
        // Made in both cases, though used only in one, so that its construction weighs equally on
        // both times.
        DashboardStore first(projects.path());
        QElapsedTimer clock;
        clock.start();
        auto index = (again ? store : first).index({});
        // Nanoseconds to microseconds, summed here and divided by the number of iterations in the
        // counter below.
        asking += clock.nsecsElapsed() / 1e3;
        index.waitForFinished();
    }
    state.counters["asked_us"] = benchmark::Counter(asking, benchmark::Counter::kAvgIterations);
    state.counters["MB"] = projects.megabytes();
}
BENCHMARK(indexProjects)->ArgName("again")->Arg(0)->Arg(1)->Unit(benchmark::kMillisecond)->UseRealTime();

} // namespace
