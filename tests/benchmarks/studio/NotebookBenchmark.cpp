/*
 * Measures what a key costs in a notebook of 10 folders with 30 pages each, once in the text of a
 * page and once in the search field. The notes are written to a temporary folder, then a workspace
 * and its QML view read them in a window. The time from making the workspace to the first picture
 * after loading is kept apart from the times of the keys, which are typed one per iteration.
 */
#include "app/views/Views.h"
#include "benchmarks/studio/KeyTimes.h"
#include "notebook/NotebookWorkspace.h"
#include "platform/Surroundings.h"
#include "support/Items.h"

#include <QCoreApplication>
#include <QFileInfo>
#include <QQmlComponent>
#include <QQmlEngine>
#include <QQuickView>
#include <QTemporaryDir>

// What a year of notes costs, 300 pages in 16 MB. It stands there within 300 ms, and a key may take the window 4 ms.

namespace {

void writeYear(const QString& projects)
{
    StudyBook book;
    for (int folder = 0; folder < 10; ++folder) {
        StudyBook::Folder subject{.name = QStringLiteral("Fach %1").arg(folder)};
        // A line has 34 characters, so a page has 51,000 and the 300 pages together 15.3 million.
        for (int page = 0; page < 30; ++page)
            subject.pages.append(
                StudyBook::Note{.text = QStringLiteral("Was in dieser Stunde wichtig war.\n").repeated(1500)});
        book.folders.append(subject);
    }
    const QString path = StudyBook::path(projects);
    makeFolder(QFileInfo(path).path());
    writeFile(path, QByteArray::fromStdString(records::write(book).value()));
}

/// The notebook with all that, in a window.
class Year
{
public:
    Year()
    {
        writeYear(m_projects);
        installViews(*m_view.engine(), m_surroundings);
        m_view.resize(1440, 900);
        m_view.setResizeMode(QQuickView::SizeRootObjectToView);

        // The clock starts once the file is written and the views are installed, so only loading,
        // building the view and its first picture count.
        const double start = now(CLOCK_MONOTONIC);
        m_notebook.emplace(std::make_shared<StudyBookDocument>(m_projects), m_projects, NotebookProject());
        QQmlComponent component(m_view.engine());
        component.setData("import Tavvel\nNotebookView {}", {});
        QObject* root =
            component.createWithInitialProperties({{QStringLiteral("notebook"), QVariant::fromValue(&*m_notebook)}});
        if (!root)
            qFatal("%s", qPrintable(component.errorString()));
        m_view.setContent({}, &component, root);
        m_view.show();
        // Loading ends through events of this thread, so they must be handled here or the loop
        // would never finish.
        while (!m_notebook->loaded())
            QCoreApplication::processEvents(QEventLoop::WaitForMoreEvents);
        Screen::show(m_view);
        m_opened = now(CLOCK_MONOTONIC) - start;
    }
    // The view's root holds a plain pointer to the notebook. It is deleted here because the
    // members go only after this body, the notebook first among them.
    ~Year() { delete m_view.rootObject(); }

    double opened() const { return m_opened; } ///< after so many milliseconds
    void writeIn(const char* field, benchmark::State& state)
    {
        itemIn(*m_view.contentItem(), QString::fromUtf8(field))->forceActiveFocus();
        KeyTimes times(m_view);
        for (auto _ : state)
            times.typeNext();
        times.report(state);
    }

private:
    // The order of the members matters: the path is made from the folder, and the folder is
    // removed last.
    const QTemporaryDir m_folder;
    const QString m_projects = m_folder.filePath(QStringLiteral("Projects"));
    Surroundings m_surroundings;
    QQuickView m_view;
    std::optional<NotebookWorkspace> m_notebook;
    double m_opened = 0;
};

void writeInYear(benchmark::State& state)
{
    Screen::turnOn();
    Year year;
    year.writeIn("text", state);
    state.counters["opened_ms"] = year.opened();
}
BENCHMARK(writeInYear)->Iterations(200)->Unit(benchmark::kMillisecond);

void searchYear(benchmark::State& state)
{
    Screen::turnOn();
    // The temporary lives until the end of the whole expression, so the window stays open for all
    // the keys.
    Year().writeIn("search", state);
}
BENCHMARK(searchYear)->Iterations(20)->Unit(benchmark::kMillisecond);

} // namespace
