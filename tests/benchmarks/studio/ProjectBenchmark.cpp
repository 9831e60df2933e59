/*
 * Measures editing, saving and loading of large projects. The session benchmarks change a project
 * through ProjectSession, one with a repository that stores nothing and one with the real store,
 * while the others call ProjectStore directly and wait for its futures. Reading also reports how
 * much resident memory a loaded project takes.
 */
#include "model/ProjectSession.h"
#include "model/ProjectStore.h"
#include "support/SampleProject.h"

#include <QCoreApplication>
#include <QCoroTask>
#include <QTemporaryDir>

#include <benchmark/benchmark.h>

#include <fstream>
#include <malloc.h>
#include <unistd.h>

namespace {

/// As large as projects become: 300 floors with 2,000 questions.
const CreatorProject& largeProject()
{
    // Made at the first call and then shared, since it is costly to build and the benchmarks only
    // read or copy it.
    static const CreatorProject project = sampleProject(300, 2000);
    return project;
}

/// The memory that this program holds.
double residentMegabytes()
{
    // Gives freed heap pages back to the system first. Otherwise memory that is no longer used
    // would still count as resident.
    malloc_trim(0);
    double size = 0, resident = 0;
    // The first two numbers in statm are the total and the resident size, both in pages. With
    // pages of 4,096 bytes, 25,000 resident ones make 102.4 MB.
    std::ifstream("/proc/self/statm") >> size >> resident;
    return resident * sysconf(_SC_PAGESIZE) / 1e6;
}

/// Takes every project and keeps none.
class NoRepository : public ProjectRepository
{
    // The future is finished already, so a save through this class never waits for a disk or
    // another thread.
    QFuture<ProjectResult<void>> save(const CreatorProject&, const ProjectDocument&) override
    {
        return QtFuture::makeReadyFuture(ProjectResult<void>());
    }
    // The future holds no result, so nobody may ask it for a project. The session here gets its
    // project through setData() instead.
    QFuture<ProjectResult<CreatorProject>> load(const QUuid&, const ProjectDocument&) override { return {}; }
};

void editBoard(benchmark::State& state)
{
    Surroundings surroundings;
    const QTemporaryDir folder;
    const auto preferences = std::make_shared<Preferences>(folder.filePath("preferences"));
    ProjectSession session(surroundings, "", std::make_shared<PreferenceTitles>(preferences),
                           std::make_shared<NoRepository>(), std::make_shared<EditorTrace>(surroundings));
    session.setData(largeProject());
    for (auto _ : state)
        session.editBoard(EditorTrace::Operation::moveCard, [](CreatorProject& project) {
            // Needs at least 151 floors, and largeProject() has 300. The floor moves a little
            // further each time, so each edit is a real change.
            project.floors[150].position += QPointF(1, 1);
            return true;
        });
}
BENCHMARK(editBoard)->Unit(benchmark::kMicrosecond);

/// What a save takes from the thread of the windows, from the change to the end: the rest happens in the store's. Every
/// question has a photo. It may be 2 ms.
void saveBesideTheWindows(benchmark::State& state)
{
    int count = 0;
    // Qt allows one application at a time, so one is made only if no other benchmark has left its
    // own. It keeps a reference to count, which must therefore be declared before it.
    const std::unique_ptr<QCoreApplication> application(
        QCoreApplication::instance() ? nullptr : new QCoreApplication(count, nullptr));
    Surroundings surroundings;
    const QTemporaryDir folder;
    const auto preferences = std::make_shared<Preferences>(folder.filePath("preferences"));
    ProjectSession session(surroundings, folder.path(), std::make_shared<PreferenceTitles>(preferences),
                           std::make_shared<ProjectStore>(), std::make_shared<EditorTrace>(surroundings));
    // One floor for seven questions: 2,000 questions give 285 floors, 10,000 give 1,428.
    CreatorProject project = sampleProject(int(state.range(0)) / 7, int(state.range(0)));
    QImage photo(40, 30, QImage::Format_RGB32);
    photo.fill(Qt::darkCyan);
    for (auto& [id, question] : project.questions)
        question.edit().image = photo;
    session.setData(std::move(project));
    QCoro::waitFor(session.save()); // the photos, once
    for (auto _ : state) {
        // Changes a single question, so that each save has something new to write.
        session.updateQuestion(session.data().nextID - 1, [](auto& question) { ++question.seconds; });
        QCoro::waitFor(session.save());
    }
    // A failed save doesn't end the loop, so this keeps its times from being reported as good
    // ones.
    if (!session.failure().isEmpty())
        state.SkipWithError("not saved");
}
BENCHMARK(saveBesideTheWindows)->Arg(2'000)->Arg(10'000)->Unit(benchmark::kMicrosecond)->Iterations(20);

void writeProject(benchmark::State& state)
{
    const QTemporaryDir folder;
    ProjectStore store;
    const ProjectDocument document = store.document(folder.path(), largeProject().id);
    for (auto _ : state)
        store.save(largeProject(), document).waitForFinished();
}
// The store works in a thread of its own. The time is therefore that of the wall clock, and the
// processor time that of the whole process, not just of the waiting thread.
BENCHMARK(writeProject)->Unit(benchmark::kMillisecond)->UseRealTime()->MeasureProcessCPUTime();

void readProject(benchmark::State& state)
{
    const QTemporaryDir folder;
    ProjectStore store;
    store.save(largeProject(), folder.path()).waitForFinished();
    // Taken after the save, when the shared project has long been built, so that its memory isn't
    // counted as that of the loaded one.
    const double before = residentMegabytes();
    // Stays alive while the memory is read again below. A temporary would be gone by then.
    const auto project = store.load(largeProject().id, folder.path()).result();
    state.counters["MB"] = residentMegabytes() - before;
    for (auto _ : state)
        benchmark::DoNotOptimize(store.load(largeProject().id, folder.path()).result());
}
BENCHMARK(readProject)->Unit(benchmark::kMillisecond)->UseRealTime()->MeasureProcessCPUTime();

} // namespace
