/*
 * Decides from a user's selection which widgets of one fixed list a personal board offers, and
 * under which key its arrangement is kept. The constructor first settles the topic to practise,
 * then filters the list into the entries, on which the lookups, the groups, the current key and
 * the permitted tiles rest. The key names what is hidden, so that another choice leads to another
 * board. The key of earlier layouts is worked out from the selection instead, by slightly
 * different rules.
 */
#include "widgets/WidgetCatalog.h"

#include "dashboard/WidgetBoards.h"
#include "widgets/WidgetGrid.h"

using namespace Qt::StringLiterals;
using Group = WidgetSpec::Group;
using Tiles = WidgetCatalog::Tiles;

namespace {

constexpr DashboardKind kind = DashboardKind::personal;

/// Widgets of the page of evaluations, and of the home page before it had a board.
WidgetSpec original(DashboardWidget widget, Group group, const QString& detail)
{
    const bool wide = widget == DashboardWidget::featured;
    // The id holds the number of the enumerator and ends up in stored tiles and keys. Renumbering
    // DashboardWidget would make stored boards point to other widgets.
    const QString id = u"base-"_s + QString::number(int(widget));
    return {id, group, title(widget, kind), symbol(widget), detail, wide ? 12 : 6, wide ? 6 : 5, widget};
}

const QList<WidgetSpec>& allWidgets()
{
    using enum DashboardWidget;
    using enum WidgetSpec::Group;
    // Built at the first call and kept. Its order is that of the entries; the ids are stored with
    // boards and must stay as they are. The two numbers at the end are columns and rows.
    static const QList<WidgetSpec> all{
        original(featured, projects, u"Projektpanorama mit Cover und direktem Einstieg."_s),
        original(creations, projects, u"Durch gespeicherte Projekte blättern."_s),
        original(covers, projects, u"Das Cover des aktiven Projekts ändern."_s),
        original(questions, data, u"Fragen nach Spielmodus aufschlüsseln."_s),
        original(ratings, data, u"Bewertungen aus dem Analytics-Import ansehen."_s),
        original(towers, data, u"Tower aus dem geladenen Datensatz anzeigen."_s),
        {u"recent"_s, projects, u"Zuletzt bearbeitet"_s, u"clock.arrow.circlepath"_s,
         u"Die letzten Entwürfe mit einem Klick öffnen."_s, 4, 4},
        {u"progress"_s, projects, u"Fragenziel"_s, u"scope"_s,
         u"Eine Zielzahl für dein Projekt festlegen und den Fortschritt sehen."_s, 4, 4},
        {u"modes"_s, projects, u"Schnellstart"_s, u"plus.square.on.square"_s,
         u"Ein Quiz direkt im gewünschten Modus anlegen."_s, 4, 4},
        {u"finder"_s, projects, u"Projektsuche"_s, u"magnifyingglass"_s,
         u"Lokale Projekte nach Titel und Modus finden."_s, 6, 4},
        {u"projectStats"_s, projects, u"Projektvergleich"_s, u"chart.bar.xaxis"_s,
         u"Fragen und Etagen deiner Projekte vergleichen."_s, 6, 4},
        {u"notes"_s, tools, u"Notizblock"_s, u"note.text"_s, u"Ideen und Stichworte lokal festhalten."_s, 4, 4},
        {u"tasks"_s, tools, u"Aufgabenliste"_s, u"checklist"_s, u"Aufgaben erfassen und abhaken."_s, 4, 4},
        {u"timer"_s, tools, u"Fokuszeit"_s, u"timer"_s, u"Einen Countdown starten und pausieren."_s, 3, 4},
        {u"picker"_s, tools, u"Zufallsauswahl"_s, u"shuffle"_s, u"Aus eigenen Einträgen ohne Wiederholung ziehen."_s, 4,
         4},
        {u"agenda"_s, tools, u"Termine"_s, u"calendar"_s, u"Anstehende Termine für diese Ansicht planen."_s, 4, 4},
        {u"journey.start"_s, journey, u"Üben"_s, u"book.pages"_s, u"Mit dem nächsten Lernschritt weitermachen."_s, 4,
         4},
        {u"journey.progress"_s, journey, u"Mein Fortschritt"_s, u"chart.bar"_s,
         u"Gelöste Aufgaben, Hilfen und neue Versuche unterscheiden."_s, 4, 4},
        {u"journey.schedule"_s, journey, u"Wiederholung"_s, u"calendar.badge.clock"_s,
         u"Selbst entscheiden, wann du wieder üben möchtest."_s, 4, 4},
    };
    return all;
}

/// The first of the user's own tasks that can be practised.
std::optional<LearningTopic> firstTask(const std::optional<LearningLibrary>& library)
{
    // Tasks that report a problem are passed over; without a library, or with none that can be
    // practised, there is no topic.
    if (library)
        for (const LearningMaterial& task : library->exercises)
            if (!task.problem())
                return LearningTopic::personal(task);
    return std::nullopt;
}

} // namespace

// Tools and journey share a colour. Data leaves the switch for the last return; with no default
// there, a compiler can warn of a group that has no case.
ThemeColor tint(Group group)
{
    switch (group) {
    case Group::profile: return ThemeColor::rose;
    case Group::projects: return ThemeColor::sky;
    case Group::tools:
    case Group::journey: return ThemeColor::lagoon;
    case Group::data: break;
    }
    return ThemeColor::apricot;
}

// Any study but journey counts as own. The first topic is read from m_selection, not from the
// parameter, which has been moved from by then; this relies on m_selection being declared before
// m_firstTopic.
WidgetCatalog::WidgetCatalog(PersonalStart selection, DashboardStudy study,
                             const std::optional<LearningLibrary>& library)
    : m_selection(std::move(selection)),
      m_study(study == DashboardStudy::journey ? study : DashboardStudy::own),
      m_firstTopic(m_selection.firstTopic())
{
    // The user's own tasks only step in when the selection has no topic and shows exercises. This
    // must come before the loop, because offers() lets journey widgets in only if there is a
    // topic.
    if (!m_firstTopic && m_selection.shows(WorkspaceTool::exercises))
        m_firstTopic = firstTask(library);
    for (const WidgetSpec& spec : allWidgets())
        if (offers(spec))
            m_entries.append(spec);
}

WidgetCatalog::WidgetCatalog(const DashboardState& dashboard)
    : WidgetCatalog(WorkspacePreferences(dashboard.workspace().preferences).selection(), dashboard.study(kind),
                    dashboard.tasks()->library())
{
}

// An id that names no WorkspaceTool can't be switched off by the selection, so it is shown.
bool WidgetCatalog::showsTool(const QString& id) const
{
    const auto tool = records::named<WorkspaceTool>(id.toStdString());
    return !tool || m_selection.shows(*tool);
}

// Only tools are decided one by one; the widgets of another group are offered or left out
// together.
bool WidgetCatalog::offers(const WidgetSpec& spec) const
{
    switch (spec.group) {
    case Group::profile: return m_selection.shows(WorkspaceTool::groups);
    case Group::projects: return m_selection.showsQuizTools();
    case Group::tools: return showsTool(spec.id);
    case Group::journey: return m_firstTopic.has_value();
    case Group::data: break;
    }
    return m_selection.shows(WorkspaceTool::analytics);
}

std::optional<LearningTopic> WidgetCatalog::visibleTopic(const LearningTopic& current,
                                                         const std::optional<LearningLibrary>& library) const
{
    // A hidden topic gives way to the first one, which may be empty; callers must expect no topic
    // at all.
    if (!m_selection.permits(current))
        return m_firstTopic;
    // A topic without material has nothing in the library to be compared with.
    if (!current.material)
        return current;
    // Looks the task up by its id. If it is unchanged, the current topic stays; if it was edited,
    // a new topic carries the new text. A task that is gone or has a problem, or a missing
    // library, leads to the first topic.
    if (library)
        for (const LearningMaterial& task : library->exercises)
            if (task.id == current.material->id && !task.problem())
                return task == *current.material ? current : LearningTopic::personal(task);
    return m_firstTopic;
}

const WidgetSpec* WidgetCatalog::find(const QString& id) const
{
    const auto found =
        std::find_if(m_entries.begin(), m_entries.end(), [&](const WidgetSpec& spec) { return spec.id == id; });
    // The pointer leads into m_entries and is good only as long as this catalogue is.
    return found == m_entries.end() ? nullptr : &*found;
}

QList<Group> WidgetCatalog::groups() const
{
    QList<Group> groups;
    // The order is that of the enum's cases, not of the entries, and a group without entries is
    // left out.
    for (const Group group : records::allCases<Group>)
        if (std::any_of(m_entries.begin(), m_entries.end(),
                        [=](const WidgetSpec& spec) { return spec.group == group; }))
            groups.append(group);
    return groups;
}

QString WidgetCatalog::label(Group group)
{
    return group == Group::profile ? info(kind).title : records::textOf(group);
}

QString WidgetCatalog::scope() const { return WidgetBoards::scope(m_study); }

QString WidgetCatalog::keyWithout(QStringList hidden) const
{
    // Sorted so that the key depends on which ids are hidden and not on their order in the list.
    // Hidden timer and notes give ".hidden.notes-timer" at the end.
    std::sort(hidden.begin(), hidden.end());
    return WidgetBoards::key(m_study) + (m_selection.showsQuizTools() ? QString() : u".learningOnly"_s)
           + (hidden.isEmpty() ? QString() : u".hidden."_s + hidden.join(u'-'));
}

// With quiz tools, whatever isn't offered is named. Without them, projects are never offered and
// go unnamed, as ".learningOnly" says it already; tools and journey are still named when hidden,
// data when offered. A change to these rules or to an id gives boards new keys, under which their
// stored arrangements aren't found.
QString WidgetCatalog::key() const
{
    QStringList hidden;
    for (const WidgetSpec& spec : allWidgets()) {
        const bool offered = find(spec.id);
        if (m_selection.showsQuizTools() || spec.group == Group::tools || spec.group == Group::journey) {
            if (!offered)
                hidden.append(spec.id);
        } else if (spec.group == Group::data && offered) {
            hidden.append(u"enabled."_s + spec.id); // who hides the editor sees them only when they ask for them
        }
    }
    return keyWithout(hidden);
}

// Differs from key() in two ways: a topic from the user's own tasks doesn't count, and data
// offered without quiz tools isn't named. With such a topic only, this key still lists
// journey.progress, journey.schedule and journey.start as hidden, while key() doesn't.
QString WidgetCatalog::earlierLayoutKey() const
{
    QStringList hidden;
    for (const WidgetSpec& spec : allWidgets()) {
        const bool missing = spec.group == Group::journey ? !m_selection.firstTopic()
                             : spec.group == Group::tools
                                 ? !showsTool(spec.id)
                                 : spec.group == Group::data && m_selection.showsQuizTools() && !offers(spec);
        if (missing)
            hidden.append(spec.id);
    }
    return keyWithout(hidden);
}

Tiles WidgetCatalog::permitted(const Tiles& tiles) const
{
    Tiles permitted;
    std::copy_if(tiles.begin(), tiles.end(), std::back_inserter(permitted),
                 [this](const WidgetTile& tile) { return find(tile.id); });
    // Tiles can only drop out here, so an equal size means that all were kept, and they are
    // returned untouched. Otherwise the gaps are closed.
    return permitted.size() == tiles.size() ? tiles : WidgetGrid::compact(permitted);
}

bool WidgetCatalog::showsPanorama(const Tiles& tiles)
{
    // The id must be put together just as in original(), or the panorama is never found.
    return WidgetGrid::find(tiles, u"base-"_s + QString::number(int(DashboardWidget::featured)));
}
