#include "app/views/StudioAppearance.h"
#include "benchmarks/studio/Desk.h"
#include "dashboard/LocalAccounts.h"
#include "model/ProjectStore.h"
#include "sharing/views/TowerImport.h"
#include "support/SampleTowers.h"
#include "widgets/tools/ToolListStorage.h"
#include "widgets/WidgetGrid.h"
#include "widgets/WidgetLayoutStore.h"

#include <QDir>
#include <QTemporaryDir>

// What the home of an author with many projects costs. It stands within 300 ms, for which the window works 150 ms at
// most, also after years of to-dos and appointments, and has its projects soon after; then each turn of the wheel may
// take 16 ms, and each key of a search and each step of a widget that is dragged 4 ms.

namespace {

/// The folder of an account with so many projects of 50 questions.
class Account
{
public:
    explicit Account(int projects)
    {
        const QStringList topics{"Flüsse", "Bruchrechnen", "Römer", "Vögel", "Periodensystem"};
        CreatorProject project = sampleProject(10, 50);
        for (int i = 0; i < projects; ++i) {
            project.id = QUuid::createUuid();
            project.mode = StudioMode(i % 4);
            project.name = topics[i % topics.size()] + u' ' + QString::number(i);
            const QString folder = m_folder.filePath("Projects/" + uuidText(project.id));
            QDir().mkpath(folder);
            QFile document(folder + "/project.json");
            document.open(QFile::WriteOnly);
            document.write(QByteArray::fromStdString(*records::write(project)));
        }
    }
    QString path() const { return m_folder.path(); }

private:
    QTemporaryDir m_folder;
};

class Home : public ViewInUse
{
public:
    explicit Home(const Account& account, int lines = 0) ///< so many to-dos and appointments
        : m_preferences(std::make_shared<Preferences>(account.path() + "/preferences.json")),
          m_appearance(m_preferences),
          m_accounts(m_surroundings, account.path(), m_preferences, std::make_shared<ProjectStore>())
    {
        if (lines > 0)
            fillLists(lines);
        const Stopwatch watch;
        show("StudioDashboard { width: 1440; height: 900 }",
             {{"accounts", QVariant::fromValue(&m_accounts)},
              {"appearance", QVariant::fromValue(&m_appearance)},
              {"dashboard", QVariant::fromValue(m_accounts.dashboard())}});
        nextPicture();
        m_stood = watch.elapsed();
        m_work = watch.worked();
        const auto reading = m_accounts.dashboard()->refresh();
        while (!m_accounts.dashboard()->loaded())
            QCoreApplication::processEvents(QEventLoop::WaitForMoreEvents);
        nextPicture();
    }
    ~Home() { clear(); }

    DashboardState& dashboard() { return *m_accounts.dashboard(); }
    double stood() const { return m_stood; } ///< after so many milliseconds, without its projects
    double work() const { return m_work; }   ///< of the window until then

    void showLibrary(bool asList)
    {
        m_preferences->set("dashboard.projects.list", asList);
        m_accounts.dashboard()->setPage(DashboardState::Page::projects);
        rest();
    }
    /// Shows all widgets that there are, and lets them be arranged.
    void arrange()
    {
        const WidgetCatalog catalog(*m_accounts.dashboard());
        QList<WidgetTile> tiles;
        for (const WidgetSpec& spec : catalog.entries())
            tiles = WidgetGrid::append(spec.tile(), tiles);
        WidgetLayoutStore(m_preferences).save(tiles, {}, catalog);
        for (const char* button : {"settings", "arrange"}) {
            click(find(button));
            rest();
        }
    }
    /// The middle of the item of that name.
    QPointF find(const char* name) { return centerOf(*itemIn(*window().contentItem(), QString::fromUtf8(name))); }
    void scrollTo(const char* name)
    {
        itemIn(*window().contentItem(), QString::fromUtf8(name))->forceActiveFocus(Qt::TabFocusReason);
        rest();
    }

private:
    /// Puts both lists on the board, at its top.
    void fillLists(int lines)
    {
        const WidgetCatalog catalog(*m_accounts.dashboard());
        QList<WidgetTile> tiles;
        for (const QString list : {"tasks", "agenda"}) {
            const auto stored = ToolListStorage::updated({}, [&](QList<ToolListStorage::Entry>& entries) {
                for (int i = 0; i < lines; ++i) {
                    entries.append({.title = QString::number(i) + " Arbeitsblätter kopieren"});
                    if (list == "agenda")
                        entries.last().date = QDateTime(QDate(2024, 1, 1).addDays(i), QTime(14, 0));
                }
            });
            m_preferences->set("dashboard.tools.v1." + catalog.scope() + u'.' + list, *stored);
            tiles = WidgetGrid::append(catalog.find(list)->tile(), tiles);
        }
        WidgetLayoutStore(m_preferences).save(tiles, {}, catalog);
    }

    double m_stood = 0;
    double m_work = 0;
    const std::shared_ptr<Preferences> m_preferences;
    StudioAppearance m_appearance;
    LocalAccounts m_accounts;
};

/// Megabytes of memory that the program takes.
double memory()
{
    QFile status("/proc/self/statm");
    status.open(QFile::ReadOnly);
    return status.readAll().split(' ').value(1).toDouble() * 4096 / 1e6;
}

void openHome(benchmark::State& state)
{
    Screen::turnOn();
    const Account account(int(state.range(0)));
    const int lines = int(state.range(1));
    Home first(account, lines); // what all windows share is there then
    first.rest();
    for (auto _ : state) {
        const double before = memory();
        const Home home(account, lines);
        state.counters["MB"] = memory() - before;
        state.counters["stood_ms"] = home.stood();
        state.counters["work_ms"] = home.work();
    }
}
BENCHMARK(openHome)
    ->ArgNames({"projects", "lines"})
    ->ArgsProduct({{0, 600}, {0, 500}})
    ->Iterations(5)
    ->Unit(benchmark::kMillisecond)
    ->UseRealTime();

void searchLibrary(benchmark::State& state)
{
    Screen::turnOn();
    const Account account(500);
    Home home(account);
    home.showLibrary(state.range(0));
    home.click(itemIn(*home.window().contentItem(), QStringLiteral("search"))->mapToScene({40, 8}));
    KeyTimes times(home.window());
    for (int key = 0; state.KeepRunning(); ++key)
        if (key % 4 < 2)
            times.press(Qt::Key_E, QStringLiteral("e"));
        else
            times.press(Qt::Key_Backspace);
    times.report(state);
}
BENCHMARK(searchLibrary)->ArgName("list")->Arg(0)->Arg(1)->Iterations(40)->Unit(benchmark::kMillisecond);

void scrollLibrary(benchmark::State& state)
{
    Screen::turnOn();
    const Account account(500);
    Home home(account);
    home.showLibrary(state.range(0));
    measure(state, home, [&](int frame) { home.wheel({0, frame % 200 < 100 ? -24 : 24}); });
}
BENCHMARK(scrollLibrary)->ArgName("list")->Arg(0)->Arg(1)->Iterations(200)->Unit(benchmark::kMillisecond);

/// Moves a widget, whose outline jumps now and then, or sizes it, so that it jumps for every picture: the largest one
/// at the top, or a small one among many further down.
void dragWidget(benchmark::State& state)
{
    const bool sizes = state.range(0), below = state.range(1);
    Screen::turnOn();
    const Account account(10);
    Home home(account);
    home.arrange();
    if (below)
        home.scrollTo("options timer");
    const QByteArray widget = below ? "notes" : "base-1";
    const QPointF middle = home.find((sizes ? "resize " : "move ") + widget);
    // A hand comes to it and takes hold before it moves on.
    home.move(middle);
    home.nextPicture();
    home.press(middle);
    home.nextPicture();
    measure(state, home, [&](int frame) {
        const QPointF way = sizes ? QPointF((below ? 110 : -110) * (frame % 2 + 1), 0)
                                  : QPointF(frame * 7 % 400 - 200, frame * 5 % 300);
        home.move(middle + way, Qt::LeftButton);
    });
    home.release(middle);
}
BENCHMARK(dragWidget)
    ->ArgNames({"sizes", "below"})
    ->ArgsProduct({{0, 1}, {0, 1}})
    ->Iterations(300)
    ->Unit(benchmark::kMillisecond);

/// The first pictures of a drag, in which a widget's new place appears over all that lies there.
void beginDrag(benchmark::State& state)
{
    Screen::turnOn();
    const Account account(10);
    Home home(account);
    home.arrange();
    const QPointF middle = home.find("move base-1");
    const auto takeHold = [&] {
        home.move(middle);
        home.nextPicture();
        home.press(middle);
        home.nextPicture();
        for (int picture = 1; picture < state.range(0); ++picture) {
            home.move(middle + QPointF(3 + picture, 0), Qt::LeftButton);
            home.nextPicture();
        }
    };
    takeHold();
    measure(
        state, home, [&](int) { home.move(middle + QPointF(3 + double(state.range(0)), 0), Qt::LeftButton); },
        [&] {
            home.release(middle);
            takeHold();
        });
}
BENCHMARK(beginDrag)->ArgName("picture")->DenseRange(1, 4)->Iterations(100)->Unit(benchmark::kMillisecond);

/// The pictures that come while two of the largest files of towers are being read, one after the other.
void importTowers(benchmark::State& state)
{
    Screen::turnOn();
    const Account account(1);
    Home home(account);
    home.dashboard().setPage(DashboardState::Page::analytics);
    home.rest();
    QJsonObject document = sampleTowers(50);
    document["note"] = QString(DashboardSnapshot::byteLimit - bytesOf(document).size() - 10, u'x');
    const QString rivers = account.path() + "/rivers.json", hills = account.path() + "/hills.json";
    writeFile(rivers, bytesOf(document));
    writeFile(hills, bytesOf(document).replace("Flüsse", "Berge"));
    TowerImport& towers = TowerImport::of(home.dashboard());
    measure(state, home, [&](int frame) {
        if (frame % 100 == 0)
            towers.read(QUrl::fromLocalFile(frame == 0 ? rivers : hills));
    });
    if (!towers.loaded() || !towers.towers().first().title.startsWith(u"Berge"))
        state.SkipWithError("the towers should be there");
}
BENCHMARK(importTowers)->Iterations(200)->Unit(benchmark::kMillisecond);

} // namespace
