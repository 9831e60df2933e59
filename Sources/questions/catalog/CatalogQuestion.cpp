/*
 * Makes a question out of a chosen catalog item. selectCatalogItem replaces the catalog state and,
 * by the module's kind, sets either a number or accepted names. Names go through
 * setCatalogSolution, which also fits the answers to them. suggestCatalogChoices fills empty wrong
 * answers from the candidates that the title and actor kinds gather on selection. Texts count as
 * the same throughout if their keys are equal.
 */
#include "questions/catalog/CatalogQuestion.h"

namespace {

QString key(const QString& text) { return QuizCatalogState::key(text); }

/// The texts that a reader tells apart and that are not blank, with the keys of all of them.
QList<QString> distinct(const QList<QString>& texts, QSet<QString>& keys)
{
    QList<QString> kept;
    for (const QString& text : texts) {
        const QString known = key(text);
        // Keys that the caller has put in beforehand block a text just as earlier texts of the
        // list do.
        if (known.isEmpty() || keys.contains(known))
            continue;
        keys.insert(known);
        kept.append(text);
    }
    return kept;
}

QString numberOf(const std::optional<qint64>& value) { return value ? QString::number(*value) : QString(); }

void askForTitle(CreatorQuestion& question, const QuizCatalogItem& item, const QList<QuizCatalogItem>& results)
{
    // Left out by id, not by title. Another hit with the same title stays a candidate until
    // suggestCatalogChoices drops it by its key.
    for (const QuizCatalogItem& result : results)
        if (result.id != item.id)
            question.catalog.candidates.append(result.title);
    setCatalogSolution(question, QList<QString>{item.title} + item.aliases);
}

void askForActor(CreatorQuestion& question, const QuizCatalogItem& item)
{
    for (const QuizCredit& credit : item.cast) {
        // The first role that isn't blank is the one asked for. The whole cast become candidates,
        // even whoever plays it.
        if (question.catalog.role.isEmpty() && !key(credit.role).isEmpty())
            question.catalog.role = credit.role;
        question.catalog.candidates.append(credit.person);
    }
    setCatalogSolution(question, question.catalog.rolePeople());
}

} // namespace

void selectCatalogItem(CreatorQuestion& question, const QuizCatalogItem& item, QuizCatalogScope scope,
                       const QList<QuizCatalogItem>& results)
{
    const auto kind = question.module.as<QuizCatalogKind>();
    if (!kind)
        return;
    // Replaces everything, so that no candidates, role or value of an earlier item are left when
    // the cases below add theirs.
    question.catalog = {.item = item, .scope = scope, .title = item.title};
    switch (*kind) {
    case QuizCatalogKind::scene:
    case QuizCatalogKind::soundtrack:
    case QuizCatalogKind::pictures:
    case QuizCatalogKind::song:
    case QuizCatalogKind::musicVideo: askForTitle(question, item, results); break;
    case QuizCatalogKind::actor: askForActor(question, item); break;
    case QuizCatalogKind::director: setCatalogSolution(question, item.directors); break;
    case QuizCatalogKind::composer: setCatalogSolution(question, item.composers); break;
    case QuizCatalogKind::artist: setCatalogSolution(question, item.artists); break;
    case QuizCatalogKind::album: setCatalogSolution(question, item.albums); break;
    case QuizCatalogKind::screenYear:
    case QuizCatalogKind::songYear: question.catalog.value = numberOf(item.year); break;
    case QuizCatalogKind::runtime: question.catalog.value = numberOf(item.minutes); break;
    }
}

void setCatalogSolution(CreatorQuestion& question, const QList<QString>& names)
{
    QSet<QString> keys;
    const QList<QString> accepted = distinct(names, keys);
    question.solution = {.primary = accepted.value(0)};
    // Names past the limit are no alternatives, but their keys stay in keys, so they are still
    // cleared from the wrong answers below.
    for (const QString& name : accepted.mid(1, QuizTextSolution::variantLimit))
        question.solution.alternatives.append({.text = name});

    auto& answers = question.answers;
    // The right answer keeps its place; if none is marked, the first becomes it. Without accepted
    // names its text is emptied and no answer stays marked.
    auto right = std::find_if(answers.begin(), answers.end(), [](const auto& answer) { return answer.correct; });
    if (right == answers.end())
        right = answers.begin();
    for (auto answer = answers.begin(); answer != answers.end(); ++answer) {
        answer->correct = answer == right && !accepted.isEmpty();
        if (answer == right)
            answer->text = question.solution.primary;
        else if (keys.contains(key(answer->text)))
            answer->text.clear();
    }
}

void suggestCatalogChoices(CreatorQuestion& question, QRandomGenerator& random)
{
    QSet<QString> used{key(question.solution.primary)};
    for (const auto& answer : std::as_const(question.answers))
        used.insert(key(answer.text));
    for (const auto& variant : std::as_const(question.solution.alternatives))
        used.insert(key(variant.text));
    // Takes in those whom the variant limit has cut from the alternatives: they play the role too
    // and would be right.
    if (question.module == QuizCatalogKind::actor)
        for (const QString& person : question.catalog.rolePeople())
            used.insert(key(person));

    QList<QString> offered = distinct(question.catalog.candidates, used);
    std::shuffle(offered.begin(), offered.end(), random);
    // Texts already written stay. Each name is taken once, and if they run out, the remaining
    // answers stay empty.
    for (auto& answer : question.answers)
        if (!answer.correct && answer.text.isEmpty() && !offered.isEmpty())
            answer.text = offered.takeLast();
}
