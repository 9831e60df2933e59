/*
 * Describes the answers that newcomers can give and how they lead to one another. The table behind
 * info() is a small graph: a route with `next` asks a further question, one without it ends the
 * visit, and `other` opens the remaining topics instead. The other functions read this table to
 * list and search topics, or translate a final route into what the rest of the program opens.
 */
#include "entry/FirstRoute.h"

using namespace Qt::StringLiterals;
using enum FirstRoute;

const FirstRouteInfo& info(FirstRoute route)
{
    using enum FirstActivity;
    // Rows are found by the enum's value and must stand in its order; the assertion below compares
    // only the number. The activity of a row matters as well, since alternatives() gathers its
    // topics by it.
    static const FirstRouteInfo table[] = {
        {u"Schule"_s, u"backpack.fill"_s, practice, {fractions, english, other}},
        {u"Studium"_s, u"graduationcap.fill"_s, practice, {median, percent, other}},
        {u"Ausbildung"_s, u"wrench.and.screwdriver.fill"_s, practice, {scale, percent, other}},
        {u"Für mich"_s, u"heart.fill"_s, practice, {english, percent, other}},
        {u"Sonstiges"_s, u"ellipsis.circle.fill"_s, practice},
        {u"Volksschule"_s, u"pencil.and.ruler.fill"_s, prepare, {counting, blank}},
        {u"Sekundarstufe"_s, u"books.vertical.fill"_s, prepare, {biology, blank}},
        {u"Hochschule"_s, u"building.columns.fill"_s, prepare, {statistics, blank}},
        {u"Erwachsene"_s, u"person.2.fill"_s, prepare, {discount, blank}},
        {u"Alleine"_s, u"person.fill"_s, play},
        {u"Mit Freunden"_s, u"person.2.fill"_s, play},
        {u"Mit der Klasse"_s, u"person.3.fill"_s, play},
        {u"Klassisches Quiz"_s, u"questionmark.bubble.fill"_s, create},
        {u"Brindor"_s, u"square.3.layers.3d"_s, create},
        {u"Moderiert"_s, u"mic.fill"_s, create},
        {u"Quiz World"_s, u"globe.americas.fill"_s, create},
        {u"Lernaufgabe"_s, u"pencil.and.list.clipboard"_s, create},
        {u"Eigenes Thema"_s, u"folder.badge.plus"_s, practice},
        {u"Brüche"_s, u"circle.lefthalf.filled"_s, practice},
        {u"Kopfrechnen"_s, u"plus.circle.fill"_s, practice},
        {u"Englisch"_s, u"text.bubble.fill"_s, practice},
        {u"Planeten"_s, u"globe.europe.africa.fill"_s, practice},
        {u"Statistik"_s, u"chart.bar.fill"_s, practice},
        {u"Logikrätsel"_s, u"puzzlepiece.fill"_s, practice},
        {u"Prozente"_s, u"percent"_s, practice},
        {u"Maßstab"_s, u"ruler.fill"_s, practice},
        {u"Material planen"_s, u"shippingbox.fill"_s, practice},
        {u"Rezepte anpassen"_s, u"fork.knife"_s, practice},
        {u"Geheimcodes"_s, u"lock.fill"_s, practice},
        {u"Rechnen"_s, u"plus.forwardslash.minus"_s, prepare},
        {u"Biologie"_s, u"leaf.fill"_s, prepare},
        {u"Statistik"_s, u"chart.bar.fill"_s, prepare},
        {u"Prozentrechnung"_s, u"percent"_s, prepare},
        {u"Eigene Aufgabe"_s, u"square.and.pencil"_s, prepare},
    };
    static_assert(std::size(table) == records::allCases<FirstRoute>.size());
    return table[std::size_t(route)];
}

const FirstQuestion& question(FirstActivity activity)
{
    // Each row holds the question, its answers and the route that is taken when somebody skips it.
    // The order is that of FirstActivity.
    static const FirstQuestion table[] = {
        {u"Wofür möchtest du lernen?"_s, {school, university, training, personal}, fractions},
        {u"Für wen ist die Stunde?"_s, {primary, secondary, college, adults}, blank},
        {u"Wie möchtest du spielen?"_s, {alone, friends, classroom}, alone},
        {u"Was möchtest du gestalten?"_s, {classic, tower, moderated, world, task}, classic},
    };
    static_assert(std::size(table) == records::allCases<FirstActivity>.size());
    return table[std::size_t(activity)];
}

// `other` has no further routes in the table but isn't an end, as it opens the search. So alone is
// final, while school and `other` aren't.
bool isFinal(FirstRoute route) { return route != other && info(route).next.isEmpty(); }

QList<FirstRoute> alternatives(FirstRoute route)
{
    const QList<FirstRoute>& suggested = info(route).next;
    // Without `other` among its answers a route has no search, so there is nothing more to offer.
    if (!suggested.contains(other))
        return {};
    QList<FirstRoute> found;
    for (const FirstRoute candidate : records::allCases<FirstRoute>) {
        // Leaves out routes such as school, which belong to practice but only lead to a further
        // question.
        const bool isTopic = info(candidate).activity == FirstActivity::practice && isFinal(candidate);
        // `custom` needs a title from the newcomer and so can't be listed as a ready topic. For
        // school, fractions and english are missing too, as they are suggested already.
        if (isTopic && candidate != custom && !suggested.contains(candidate))
            found.append(candidate);
    }
    // Compares code units, so the order is the same in every locale.
    std::sort(found.begin(), found.end(), [](FirstRoute a, FirstRoute b) { return info(a).title < info(b).title; });
    return found;
}

QList<FirstRoute> topics(FirstRoute route, const QString& sought)
{
    const QString words = sought.trimmed();
    // Without words only the topics beyond the suggestions are given. A search also looks through
    // the suggestions, so a topic doesn't seem to be missing because it was already offered.
    if (words.isEmpty())
        return alternatives(route);
    QList<FirstRoute> found;
    for (const FirstRoute topic : info(route).next + alternatives(route))
        if (topic != other && findsText(info(topic).title, words))
            found.append(topic);
    return found;
}

// Gives the trimmed title, or nothing if it can't be used. Spaces around it don't count towards
// the limit: 60 characters between them pass, 61 don't.
std::optional<QString> customTitle(const QString& text)
{
    constexpr qsizetype longest = 60;
    const QString title = text.trimmed();
    // Qt's two separator characters break a line without being an ordinary newline, and a title
    // has to stay on one.
    const bool broken = title.contains(QChar::LineSeparator) || title.contains(QChar::ParagraphSeparator);
    const bool fits = !title.isEmpty() && characterCount(title) <= longest;
    return fits && !broken && !hasInvisible(title) ? std::optional(title) : std::nullopt;
}

std::optional<LearningTopic> topic(FirstRoute route)
{
    // Addition and fractions have a workspace tool of their own, so they are handled before the
    // general case.
    if (route == addition)
        return topic(WorkspaceTool::addition);
    if (route == fractions)
        return topic(WorkspaceTool::fractions);
    // The rest become personal topics under the route's title, provided that there is a starter
    // task. Without one there is no topic.
    const auto task = starter(route);
    return task ? std::optional(LearningTopic::personal(*task, info(route).title)) : std::nullopt;
}

std::optional<StudioMode> mode(FirstRoute route)
{
    switch (route) {
    case classic: return StudioMode::classic;
    case tower: return StudioMode::tower;
    case moderated: return StudioMode::moderated;
    case world: return StudioMode::world;
    // Also reached by `task`, which is offered beside these four but has no studio mode.
    default: return std::nullopt;
    }
}

QString studySubject(FirstRoute route)
{
    switch (route) {
    case english: return u"Englisch"_s;
    case space: return u"Astronomie"_s;
    case logic:
    case secretCode: return u"Logik"_s;
    case scale:
    case supplies: return u"Praxis"_s;
    case recipe: return u"Alltag"_s;
    // Takes in all routes not named above, including those that aren't topics, so callers get a
    // subject for any route.
    default: return u"Mathematik"_s;
    }
}
