/*
 * Shows the catalogue part of a question to its editor and changes it on request. Getters work out
 * labels, hints and offers from the current question and mostly give an empty or default value
 * when there is none. The methods that change something go through question()->edit() and need a
 * question. Offers come in pairs: fileSolution() or titleOffered() tells whether there is
 * something to take, and takeFileSolution() or takeTitle() makes it the solution.
 */
#include "questions/catalog/views/QuizCatalogController.h"

#include "questions/catalog/CatalogQuestion.h"
#include "questions/catalog/web/CatalogPlaces.h"
#include "questions/classic/AbsoluteEstimate.h"
#include "questions/media/QuizMediaSource.h"

using namespace Qt::StringLiterals;

namespace {

// roleProblem() spells this number out in its message, so the two have to change together.
constexpr qsizetype mostSolutions = 7;

QString shareAlike()
{
    return catalogAddress(CatalogPlaces::current().creativeCommons, u"/licenses/by-sa/4.0/"_s).toString();
}

} // namespace

QuizCatalogKind QuizCatalogController::kind() const
{
    // Without a question, or with one of another module, the kind falls back to scene, so the
    // callers needn't handle a missing kind.
    const auto kind = question() ? question()->data().module.as<QuizCatalogKind>() : std::nullopt;
    return kind.value_or(QuizCatalogKind::scene);
}

QString QuizCatalogController::pageTitle() const
{
    if (!data().item)
        return {};
    // The origin is read from the page of the entry itself, so it doesn't depend on the scope that
    // is set at the moment.
    const bool series = data().item->page.host() == CatalogPlaces::current().tvmaze.host();
    return data().item->title + u" · "_s + (series ? u"TVmaze"_s : u"Wikidata"_s);
}

QString QuizCatalogController::pageLicense() const
{
    // Relies on the ending that pageTitle() appends. A film with that word in its own title still
    // ends in "Wikidata" and gets no license here.
    return pageTitle().endsWith(u"TVmaze") ? shareAlike() : QString();
}

QStringList QuizCatalogController::cast() const
{
    QStringList parts;
    for (const QuizCredit& credit : data().item ? data().item->cast : QList<QuizCredit>()) {
        // The separator stands only between two names: a credit without a role is just the person.
        const bool both = !credit.role.isEmpty() && !credit.person.isEmpty();
        parts.append(credit.role + (both ? u" · "_s : QString()) + credit.person);
    }
    return parts;
}

void QuizCatalogController::chooseCredit(int credit)
{
    // Needs a chosen entry, since the cast is read from it.
    question()->edit([credit](CreatorQuestion& question) {
        const QuizCredit chosen = question.catalog.item->cast.value(credit);
        question.catalog.role = chosen.role;
        // rolePeople() reads the role set just above, so the order matters. It gives everyone who
        // plays that role: if two people share it, both are accepted. For an empty role it gives
        // nobody, hence the person is taken directly.
        setCatalogSolution(question,
                           chosen.role.isEmpty() ? QList<QString>{chosen.person} : question.catalog.rolePeople());
    });
}

QList<int> QuizCatalogController::scopes() const
{
    QList<int> scopes;
    // The leading colons reach the free function; without them the name would mean the local list.
    for (const QuizCatalogScope scope : ::scopes(kind()))
        scopes.append(int(scope));
    return scopes;
}

int QuizCatalogController::unit() const
{
    // Kinds that aren't numeric get the year as well, where it has no meaning.
    return int(kind() == QuizCatalogKind::runtime ? AbsoluteEstimate::Unit::minutes : AbsoluteEstimate::Unit::year);
}

QString QuizCatalogController::roleProblem() const
{
    if (QuizCatalogState::key(role()).isEmpty())
        return u"Trage den Namen der Figur ein."_s;
    // Seven names still pass without a message, the eighth brings it up.
    if (data().rolePeople().size() > mostSolutions)
        return u"Für diese Rolle gibt es mehr als sieben Namen. Prüfe die sieben übernommenen Lösungen."_s;
    return {};
}

QString QuizCatalogController::label() const
{
    switch (kind()) {
    case QuizCatalogKind::actor: return u"Schauspieler oder Schauspielerin"_s;
    case QuizCatalogKind::director: return u"Regie"_s;
    case QuizCatalogKind::composer: return u"Komposition"_s;
    case QuizCatalogKind::artist: return u"Interpret oder Band"_s;
    case QuizCatalogKind::album: return u"Album"_s;
    case QuizCatalogKind::scene:
    case QuizCatalogKind::soundtrack:
    case QuizCatalogKind::pictures:
    case QuizCatalogKind::screenYear:
    case QuizCatalogKind::runtime:
    case QuizCatalogKind::song:
    case QuizCatalogKind::musicVideo:
    case QuizCatalogKind::songYear: break;
    }
    // Film and Song join directly to "Filmtitel" and "Songtitel", but "Serie" needs an n in
    // between, so series have a word of their own.
    return data().scope == QuizCatalogScope::series ? u"Serientitel"_s : records::textOf(data().scope) + u"titel"_s;
}

QString QuizCatalogController::hint() const
{
    // Numeric kinds keep their answer in the catalogue value, the others in the solution. The
    // catalogue is said to lack it only when an entry was chosen and something other than its
    // title is asked for.
    const QString solution = numeric() ? value() : question() ? question()->data().solution.primary : QString();
    return hasItem() && !asksTitle(kind()) && solution.isEmpty()
               ? u"Im Katalog fehlt diese Angabe. Trage die Lösung selbst ein."_s
               : u"Titel auswählen oder eingeben"_s;
}

QString QuizCatalogController::fileSolution() const
{
    const auto source = question() ? question()->data().media.source.media() : nullptr;
    // A soundtrack question asks for the film or series, which the title of a music file need not
    // name.
    if (!source || !hasClip() || kind() == QuizCatalogKind::soundtrack)
        return {};
    const QString offered = kind() == QuizCatalogKind::artist ? source->artist : source->title;
    // Empty means that there is nothing to offer: the file names nothing, or the solution is
    // already the same.
    return offered == question()->data().solution.primary ? QString() : offered;
}

void QuizCatalogController::takeFileSolution()
{
    // The solution is worked out in the capture, before the edit begins. Call this only while
    // fileSolution() isn't empty, as the edit reads the loaded file without asking whether there
    // is one.
    question()->edit([solution = fileSolution()](CreatorQuestion& question) {
        // The title is taken over even when the artist is the solution, so the question also knows
        // which song it plays.
        if (const QString title = question.media.source.media()->title; !title.isEmpty())
            question.catalog.title = title;
        setCatalogSolution(question, {solution});
    });
}

bool QuizCatalogController::titleOffered() const
{
    // Compares the exact text and not the key, so a title that differs only in case is still
    // offered.
    return question() && asksTitle(kind()) && !title().isEmpty() && title() != question()->data().solution.primary;
}

void QuizCatalogController::takeTitle()
{
    question()->edit([](CreatorQuestion& question) { setCatalogSolution(question, {question.catalog.title}); });
}

bool QuizCatalogController::offersChoices() const
{
    return question() && !numeric() && question()->data().answerMode == QuizAnswerMode::single
           && !data().candidates.isEmpty();
}

bool QuizCatalogController::lacksChoices() const
{
    // Wrong answers are worth suggesting once a right one is marked and a text is still empty.
    // With "A" marked as right, "B" and two empty ones this is true; with no answer marked it is
    // false.
    const auto answers = question() ? question()->data().answers : QList<CreatorQuestion::Answer>();
    return std::any_of(answers.begin(), answers.end(), [](const auto& answer) { return answer.correct; })
           && std::any_of(answers.begin(), answers.end(), [](const auto& answer) { return answer.text.isEmpty(); });
}

void QuizCatalogController::suggestChoices()
{
    question()->edit([](CreatorQuestion& question) { suggestCatalogChoices(question); });
}

QString QuizCatalogController::scopeTitle(int scope) { return records::textOf(QuizCatalogScope(scope)); }

QString QuizCatalogController::provider(int scope) { return ::provider(QuizCatalogScope(scope)); }

QString QuizCatalogController::attribution(int scope)
{
    // Has to name the same catalogue as provider() does for the scope: TVmaze for series, Wikidata
    // for the rest.
    return QuizCatalogScope(scope) == QuizCatalogScope::series ? u"Seriendaten: TVmaze · CC BY-SA 4.0"_s
                                                               : u"Wikidata · CC0"_s;
}

QString QuizCatalogController::license(int scope)
{
    return QuizCatalogScope(scope) == QuizCatalogScope::series
               ? shareAlike()
               : catalogAddress(CatalogPlaces::current().wikidata, u"/wiki/Wikidata:Data_access"_s).toString();
}
