/*
 * Offers an activity to the views, which name rows by the text of their ids and categories by
 * their places. Reading methods look into data(), while changes run as functions inside edit,
 * mostly handing on to QuizActivityState. When the question changes, the three row lists are
 * pointed at it first and then changed is emitted. Places count from 0 and -1 stands for none,
 * whereas the names shown count from 1.
 */
#include "questions/activity/views/ActivityController.h"

#include "platform/Text.h"
#include "VelariUI/Appearance/Theme.h"

namespace {

using Item = QuizActivityState::Item;

// An empty id equals no row's id, so an open element gives -1 just like an unknown one.
qsizetype placeOf(const QList<Item>& rows, const std::optional<QUuid>& id)
{
    const auto found = std::find_if(rows.begin(), rows.end(), [&](const Item& row) { return row.id == id; });
    return found == rows.end() ? -1 : found - rows.begin();
}

// The list is a template argument, so the lambda captures nothing and one function serves items,
// partners and groups.
template <auto Rows>
QuestionPlace<QList<Item>> rowsAt()
{
    return [](auto& question) { return &(question.activity.*Rows); };
}

/// More than a button has room for, and enough to tell one row from another.
QString beginning(const QString& text) { return firstCharacters(text, 80).simplified(); }

} // namespace

QString ActivityRow::label() const { return beginning(data().text); }

ActivityController::ActivityController(QObject* parent)
    : QuestionPartOf([](auto& question) { return &question.activity; }, parent),
      m_items(rowsAt<&QuizActivityState::items>()),
      m_partners(rowsAt<&QuizActivityState::partners>()),
      m_groups(rowsAt<&QuizActivityState::groups>())
{
    // The lists get the question before changed is emitted; views that read on that signal would
    // otherwise meet rows of the former question.
    connect(this, &QuestionPart::questionChanged, this, [this] {
        for (ActivityRows* rows : {&m_items, &m_partners, &m_groups})
            rows->setQuestion(question());
        emit changed();
    });
}

QuizActivityKind ActivityController::activityKind() const
{
    // Definitions are played as pairs.
    return question() ? question()->data().module.as<QuizActivityKind>().value_or(QuizActivityKind::pairs)
                      : QuizActivityKind::order;
}

QString ActivityController::readinessHint() const
{
    // Goes from the particular to the general: a problem with the list, then a repeated text, then
    // advice by kind.
    if (ready())
        return {};
    for (const QString& told : {problem(), repeatProblem()})
        if (!told.isEmpty())
            return told;
    switch (activityKind()) {
    case QuizActivityKind::pairs:
        // Repeats were ruled out above, so a failure here means a blank text. The general advice
        // to fill the columns then fits better than the one about connecting.
        if (!distinctTexts(data().items) || !distinctTexts(data().partners))
            break;
        return QStringLiteral("Verbinde jeden Begriff mit genau einem eigenen Gegenstück.");
    case QuizActivityKind::categories:
        return QStringLiteral("Eindeutige Namen vergeben und alle Elemente einsortieren.");
    case QuizActivityKind::order:
    case QuizActivityKind::ranking:
    case QuizActivityKind::pictures:
    case QuizActivityKind::risk: break;
    }
    return QStringLiteral("Jede Spalte mit eindeutigen Einträgen ausfüllen.");
}

QString ActivityController::nameOf(const QString& row) const
{
    const QUuid id = uuidFromText(row);
    const qsizetype item = placeOf(data().items, id), partner = placeOf(data().partners, id);
    // Items are looked up before partners. value accepts a place of -1 and gives an empty row,
    // where indexing would not be allowed.
    const QString text = item >= 0 ? data().items[item].text : data().partners.value(partner).text;
    if (!text.isEmpty())
        return text;
    if (item < 0)
        return QStringLiteral("Gegenstück %1").arg(partner + 1);
    // A blank third term is thus called „Begriff 3“.
    return (activityKind() == QuizActivityKind::pairs ? QStringLiteral("Begriff %1") : QStringLiteral("Element %1"))
        .arg(item + 1);
}

void ActivityController::append()
{
    edit([this](QuizActivityState& activity) { activity.append(activityKind()); });
}

void ActivityController::remove(const QString& item)
{
    edit([&](QuizActivityState& activity) { activity.remove(uuidFromText(item), activityKind()); });
}

void ActivityController::move(const QString& item, int to)
{
    edit([&](QuizActivityState& activity) { activity.move(uuidFromText(item), to); });
}

int ActivityController::termOf(const QString& partner) const
{
    // Links lead from term to partner, so the way back is a search through the items in their
    // order.
    const QUuid sought = uuidFromText(partner);
    for (int i = 0; i < data().items.size(); ++i) {
        const auto link = data().links.find(data().items[i].id);
        if (link != data().links.end() && link->second == sought)
            return i;
    }
    return -1;
}

void ActivityController::join(const QString& term, const QString& partner)
{
    edit([&](QuizActivityState& activity) { activity.connect(uuidFromText(term), uuidFromText(partner)); });
}

QList<InkLine> ActivityController::threads(const QList<QPointF>& terms, const QList<QPointF>& partners) const
{
    const QList<QColor> colors = VelariTheme::groupColors();
    QList<InkLine> lines;
    // Items without a point get no line, and neither do partners without one below, so the lists
    // of points may be shorter than the rows.
    for (qsizetype i = 0; i < std::min(terms.size(), data().items.size()); ++i) {
        const auto link = data().links.find(data().items[i].id);
        const qsizetype partner = link == data().links.end() ? -1 : placeOf(data().partners, link->second);
        if (partner < 0 || partner >= partners.size())
            continue;
        const QPointF from = terms[i], to = partners[partner];
        // Both control points lie halfway across, each at the height of its own end, so the curve
        // leaves and arrives horizontally. From (0, 0) to (100, 40) they are (50, 0) and (50, 40).
        const double middle = (from.x() + to.x()) / 2;
        QPainterPath path(from);
        path.cubicTo({middle, from.y()}, {middle, to.y()}, to);
        // The wide line in the base colour must come before the coloured one. It leaves a rim of
        // 1.5 on either side, which sets a thread apart from those it crosses.
        lines.append({.path = path, .color = VelariTheme::base(), .width = 5, .roundEnds = false});
        // The colour goes by the item's place and starts over when the palette is used up.
        lines.append({.path = path, .color = colors[i % colors.size()], .width = 2, .roundEnds = false});
    }
    return lines;
}

void ActivityController::addGroup()
{
    edit([](QuizActivityState& activity) { activity.addGroup(); });
}

void ActivityController::removeGroup(const QString& group)
{
    edit([id = uuidFromText(group)](QuizActivityState& activity) {
        // Items are released along with the category: one that kept the id of a removed category
        // would look open to groupOf, yet be missing from members(-1).
        for (Item& item : activity.items)
            if (item.group == id)
                item.group.reset();
        activity.groups.removeIf([&](const Item& candidate) { return candidate.id == id; });
    });
}

int ActivityController::groupOf(const QString& item) const
{
    const qsizetype place = placeOf(data().items, uuidFromText(item));
    return place < 0 ? -1 : int(placeOf(data().groups, data().items[place].group));
}

QString ActivityController::groupName(int place) const
{
    const QString name = data().groups.value(place).text;
    // The name follows the place, so a nameless category is called something else once one before
    // it is removed.
    return name.isEmpty() ? QStringLiteral("Kategorie %1").arg(place + 1) : name;
}

QString ActivityController::groupLabel(int place) const { return beginning(groupName(place)); }

void ActivityController::assign(const QString& item, int group)
{
    edit([&](QuizActivityState& activity) {
        const qsizetype place = placeOf(activity.items, uuidFromText(item));
        // An unknown item or a place past the last category changes nothing; a negative place is
        // let through, as it opens the item.
        if (place < 0 || group >= activity.groups.size())
            return;
        activity.items[place].group = group < 0 ? std::nullopt : std::optional(activity.groups[group].id);
    });
}

QList<int> ActivityController::members(int group) const
{
    // Without an id, the comparison below matches exactly the items that have no group, so open
    // ones need no loop of their own.
    const std::optional<QUuid> id = group < 0 ? std::nullopt : std::optional(data().groups.value(group).id);
    QList<int> members;
    for (int i = 0; i < data().items.size(); ++i)
        if (data().items[i].group == id)
            members.append(i);
    return members;
}
