/*
 * Builds the texts that stand for a question in lists and in play: its title, a short count of its
 * content, the hint and the prompts. The title starts from shownPrompt and takes a special form
 * for some kinds, while the summary goes to the summaryOf overload of the module's family. Those
 * overloads count what the kind is made of and fall back on answered, which counts spellings or
 * choices. Nothing here changes the question.
 */
#include "questions/CreatorQuestion.h"

using namespace Qt::StringLiterals;
using Module = CreatorQuestionModule;

// What people read of a question.

namespace {

const QString separator = u" · "_s;

QString joined(const QStringList& texts)
{
    // Works on a copy. Empty parts are dropped so that no separator stands alone: "A", "" and "B"
    // give "A · B".
    QStringList filled = texts;
    filled.removeAll(QString());
    return filled.join(separator);
}

/// The prompt, or what stands for it where players would read a standard one.
QString shownPrompt(const CreatorQuestion& question)
{
    const QString prompt = question.prompt().trimmed();
    const Module& kind = question.module;
    // Other kinds return an empty prompt as it is, and title then finds a text for it.
    const bool replaced = kind.hasStandardPrompt() || kind == QuizLogicKind::rule || kind == QuizLogicKind::higher
                          || kind == QuizLogicKind::elements;
    return prompt.isEmpty() && replaced ? kind.placeholder() : prompt;
}

QString orNew(const QString& title) { return title.isEmpty() ? u"Neue Frage"_s : title; }

QString definitionTitle(const CreatorQuestion& question, const QString& prompt)
{
    QStringList terms;
    for (const QuizDefinition& pair : question.pairs)
        terms.append(pair.term);
    // Without a prompt the terms make up the title; if they are all blank too, a fixed text is
    // used.
    const QString title = prompt.isEmpty() ? joined(terms) : prompt;
    return title.isEmpty() ? u"Definition zuordnen"_s : title;
}

using Summary = CreatorQuestion::Summary;

// Only a count of exactly 1 takes the singular, so 0 reads "0 Lücken".
Summary counted(qint64 count, const QString& one, const QString& many) { return {count, count == 1 ? one : many}; }

Summary spellings(const CreatorQuestion& question)
{
    // The primary solution counts as one spelling beside the alternatives: two alternatives make
    // three.
    return counted(question.solution.alternatives.size() + 1, u"Schreibweise"_s, u"Schreibweisen"_s);
}

Summary choices(const CreatorQuestion& question) { return {question.answers.size(), u"Antwortmöglichkeiten"_s}; }

Summary answered(const CreatorQuestion& question)
{
    return question.answerMode == QuizAnswerMode::text ? spellings(question) : choices(question);
}

Summary summaryOf(const CreatorQuestion& question, Module::Plain kind)
{
    // The cases are listed without a default, so a compiler can warn when a new kind is not
    // handled. Those that break are counted by their answers.
    switch (kind) {
    case Module::freeText:
    case Module::completion:
    case Module::acronym: return spellings(question);
    case Module::cloze: return counted(question.gaps.size(), u"Lücke"_s, u"Lücken"_s);
    case Module::definitions: return counted(question.pairs.size(), u"Paar"_s, u"Paare"_s);
    case Module::distance: return {1, u"Distanz"_s};
    case Module::estimateChain: return counted(question.estimates.size(), u"Schätzfrage"_s, u"Schätzfragen"_s);
    case Module::singleChoice:
    case Module::multipleChoice:
    case Module::trueFalse:
    case Module::quote:
    case Module::wordRelation: break;
    }
    return answered(question);
}

Summary summaryOf(const CreatorQuestion& question, QuizVisualKind kind)
{
    // This usesAnswers takes the visual kind alone. Of the kinds it turns down, a sequence counts
    // its pictures and the others their marked spots.
    if (usesAnswers(kind))
        return answered(question);
    return kind == QuizVisualKind::sequence
               ? counted(question.visual.assets.size(), u"Bild"_s, u"Bilder"_s)
               : counted(question.visual.spots.size(), u"Markierung"_s, u"Markierungen"_s);
}

Summary summaryOf(const CreatorQuestion& question, QuizMediaKind kind)
{
    return kind == QuizMediaKind::beats ? Summary{question.media.beats, u"Beats"_s} : answered(question);
}

Summary summaryOf(const CreatorQuestion& question, QuizActivityKind kind)
{
    switch (kind) {
    // Two pictures in a row of slots make a pair, so six give 3; a single one left over is not
    // counted.
    case QuizActivityKind::pictures: return counted(question.visual.assets.size() / 2, u"Bildpaar"_s, u"Bildpaare"_s);
    case QuizActivityKind::risk: return choices(question);
    case QuizActivityKind::pairs: return counted(question.activity.items.size(), u"Paar"_s, u"Paare"_s);
    case QuizActivityKind::order:
    case QuizActivityKind::ranking:
    case QuizActivityKind::categories: break;
    }
    return counted(question.activity.items.size(), u"Element"_s, u"Elemente"_s);
}

Summary summaryOf(const CreatorQuestion& question, QuizLogicKind kind)
{
    switch (kind) {
    case QuizLogicKind::number:
    case QuizLogicKind::range: return {1, u"Zielwert"_s};
    case QuizLogicKind::higher:
        return counted(question.numbers.items.size(), u"Vergleichswert"_s, u"Vergleichswerte"_s);
    case QuizLogicKind::anagram:
    // Counts the characters of the solution, not of the prompt.
    case QuizLogicKind::cipher: return {characterCount(question.solution.primary), u"Zeichen"_s};
    case QuizLogicKind::odd:
    case QuizLogicKind::elimination: return {question.answers.size(), u"Elemente"_s};
    case QuizLogicKind::sequence: return counted(question.logic.rows.size(), u"Folgenglied"_s, u"Folgenglieder"_s);
    case QuizLogicKind::math:
    case QuizLogicKind::lock:
        // A calculation with choices counts its answers; in the other modes the name of the mode
        // is shown with a 1.
        return question.mathMode() == QuizMathMode::single ? choices(question) : Summary{1, title(question.mathMode())};
    case QuizLogicKind::crossword:
    case QuizLogicKind::search: return counted(question.grid.entries.size(), u"Wort"_s, u"Wörter"_s);
    case QuizLogicKind::elements: return counted(question.elements.count(), u"Element"_s, u"Elemente"_s);
    case QuizLogicKind::fact:
    case QuizLogicKind::analogy:
    case QuizLogicKind::emoji:
    case QuizLogicKind::puzzle:
    case QuizLogicKind::rule: break;
    }
    return answered(question);
}

Summary summaryOf(const CreatorQuestion& question, QuizAnimeKind kind)
{
    return estimate(kind) ? Summary{1, u"Schätzwert"_s} : answered(question);
}

Summary summaryOf(const CreatorQuestion& question, QuizCatalogKind kind)
{
    return numeric(kind) ? Summary{1, u"Schätzwert"_s} : answered(question);
}

} // namespace

QString CreatorQuestion::title() const
{
    const QString prompt = shownPrompt(*this);
    // A kind that asks for the title is left out, so that the heading does not give it away. The
    // role is added for actor only, and joined drops it if it is empty.
    if (const auto kind = module.as<QuizCatalogKind>(); kind && !asksTitle(*kind) && !catalog.title.isEmpty())
        return joined({prompt, catalog.title, kind == QuizCatalogKind::actor ? catalog.role : QString()});
    // Modules of other families are treated like a single choice here and end at the plain prompt
    // below.
    switch (module.as<Module::Plain>().value_or(Module::singleChoice)) {
    case Module::completion: {
        // Punctuation follows the gap directly, other text after a space: "." gives "Das ist ___."
        // and "hier" gives "Das ist ___ hier".
        const bool joins = !suffix.isEmpty() && suffix.front().isPunct();
        return prompt + u" ___"_s + (joins ? u""_s : u" "_s) + suffix;
    }
    // An empty prompt gets the title for new questions without quotation marks around it.
    case Module::quote: return prompt.isEmpty() ? orNew(prompt) : u"„"_s + prompt + u"“"_s;
    case Module::wordRelation:
        return prompt.isEmpty() ? orNew(prompt) : (antonym ? u"Antonym: "_s : u"Synonym: "_s) + prompt;
    case Module::definitions: return definitionTitle(*this, prompt);
    case Module::distance:
        // Both places must be blank for the fixed title; one of them is enough for the form with
        // the dash.
        return prompt.isEmpty() && destination.isEmpty() ? u"Zwei Orte"_s : prompt + u" – "_s + destination;
    case Module::estimateChain:
        // The first estimate names the whole chain, even if later ones are filled and it is not.
        return estimates.isEmpty() || estimates.front().prompt.isEmpty() ? u"Schätzkette"_s : estimates.front().prompt;
    case Module::singleChoice:
    case Module::multipleChoice:
    case Module::trueFalse:
    case Module::freeText:
    case Module::cloze:
    case Module::acronym: break;
    }
    return orNew(prompt);
}

Summary CreatorQuestion::summary() const
{
    // The overload is chosen by the type of the alternative, so each family in Module::Kind needs
    // its own summaryOf.
    return std::visit([this](auto kind) { return summaryOf(*this, kind); }, module.kind());
}

std::optional<QString> CreatorQuestion::playerHint() const
{
    // A hint of nothing but spaces counts as none, and any other is returned trimmed.
    const QString text = hint.trimmed();
    return text.isEmpty() ? std::nullopt : std::optional(text);
}

QString CreatorQuestion::searchPrompt() const
{
    const QString text = m_prompt.trimmed();
    return text.isEmpty() ? info(QuizLogicKind::search).placeholder : text;
}

QString CreatorQuestion::definitionPrompt() const
{
    // Trimming is only for the test: a filled prompt is returned as typed, unlike in searchPrompt.
    return m_prompt.trimmed().isEmpty() ? u"Definitionen zuordnen"_s : m_prompt;
}

bool CreatorQuestion::hasImage() const
{
    // Has to come first, since elements reports no picture even if one is set.
    if (module == QuizLogicKind::elements)
        return false;
    if (!image.isNull())
        return true;
    // Slots may still hold pictures after an exclusion was switched to texts, and those must not
    // count. An image beside the prompt has already been counted above.
    if (module.isExclusion() && !logic.images)
        return false;
    return std::any_of(visual.assets.begin(), visual.assets.end(),
                       [](const QuizAsset& asset) { return !asset.image.isNull(); });
}
