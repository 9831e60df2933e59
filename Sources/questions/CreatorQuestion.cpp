/*
 * Gives a new question the contents its kind starts with, and lists what is stored of a question.
 * The constructor looks into the module, and the type of the kind found there picks one of the
 * `configure` overloads. These run when all members have their defaults from the header, and
 * change only what differs: rows to fill in, a placeholder as prompt, the answer mode or the time.
 * A question that is to be read starts blank and goes through none of this.
 */
#include "questions/CreatorQuestion.h"

using Plain = CreatorQuestionModule::Plain;

namespace {

/// So many empty rows, each with an id of its own.
template <class Row>
QList<Row> blank(qsizetype count)
{
    // The list constructs each row by itself, so a default like `newID()` runs once per row.
    // Filling it with copies of one row would repeat the id.
    return QList<Row>(count);
}

// Four lies within `choiceLimits`, 2 to 7. None is marked correct yet.
void addChoices(CreatorQuestion& question) { question.answers = blank<CreatorQuestion::Answer>(4); }

void addPictures(CreatorQuestion& question) { question.visual.assets = blank<QuizAsset>(4); }

// The order counts: `first` becomes answer 0 and `second` answer 1. Neither is marked correct.
void addStatements(CreatorQuestion& question, const QString& first, const QString& second)
{
    question.answers = blank<CreatorQuestion::Answer>(2);
    question.answers[0].text = first;
    question.answers[1].text = second;
}

// Needs the module to be set, since the placeholder comes from it.
void ask(CreatorQuestion& question) { question.setPrompt(question.module.placeholder()); }

// What a new question of each kind starts with.

void configure(CreatorQuestion& question, Plain kind)
{
    // There is no default case, so that compilers can warn of a kind that was left out. Kinds that
    // need nothing are listed for the same reason.
    switch (kind) {
    // The answer mode stays at its default `single` for all four, multipleChoice included.
    case Plain::singleChoice:
    case Plain::multipleChoice:
    case Plain::quote:
    case Plain::wordRelation: addChoices(question); break;
    case Plain::trueFalse: addStatements(question, QStringLiteral("Wahr"), QStringLiteral("Falsch")); break;
    case Plain::definitions: question.pairs = blank<QuizDefinition>(2); break;
    // One estimate as for estimateChain, but with its unit set to kilometers.
    case Plain::distance:
        question.estimates = blank<QuizEstimate>(1);
        question.estimates[0].unit = QuizUnit::kilometers;
        break;
    case Plain::estimateChain: question.estimates = blank<QuizEstimate>(1); break;
    case Plain::freeText:
    case Plain::cloze:
    case Plain::completion:
    case Plain::acronym: break;
    }
}

void configure(CreatorQuestion& question, QuizVisualKind kind)
{
    // Replaces the whole visual state, so anything put into it must come after this line.
    question.visual = QuizVisualState(kind);
    if (usesAnswers(kind))
        addChoices(question);
    // Kinds not named here or below keep the mode `single`.
    if (kind == QuizVisualKind::logo)
        question.answerMode = QuizAnswerMode::text;
    if (kind == QuizVisualKind::overlay)
        question.answerMode = QuizAnswerMode::multiple;
    // The others start with an empty prompt.
    if (kind == QuizVisualKind::flag || kind == QuizVisualKind::logo || kind == QuizVisualKind::differences
        || kind == QuizVisualKind::sequence)
        ask(question);
}

void configure(CreatorQuestion& question, QuizMediaKind kind)
{
    ask(question);
    // Only beats goes without answers. Lyrics gets its four rows as well, although its mode is
    // `text`.
    if (kind != QuizMediaKind::beats)
        addChoices(question);
    if (kind == QuizMediaKind::lyrics)
        question.answerMode = QuizAnswerMode::text;
}

void configure(CreatorQuestion& question, QuizActivityKind kind)
{
    // No kind gets a placeholder here, so the prompt stays empty for all of them.
    switch (kind) {
    case QuizActivityKind::pictures: addPictures(question); break;
    case QuizActivityKind::risk: addChoices(question); break;
    case QuizActivityKind::order:
    case QuizActivityKind::ranking:
    case QuizActivityKind::pairs:
    case QuizActivityKind::categories: question.activity = QuizActivityState::starter(kind);
    }
}

void configure(CreatorQuestion& question, QuizLogicKind kind)
{
    switch (kind) {
    // These keep the defaults, apart from the time that crossword gets below.
    case QuizLogicKind::number:
    case QuizLogicKind::range:
    case QuizLogicKind::math:
    case QuizLogicKind::crossword:
    case QuizLogicKind::lock: break;
    case QuizLogicKind::higher:
    case QuizLogicKind::anagram:
    case QuizLogicKind::cipher:
    case QuizLogicKind::search:
    case QuizLogicKind::elements: ask(question); break;
    // Built like trueFalse, with other words and likewise without a placeholder.
    case QuizLogicKind::fact: addStatements(question, QStringLiteral("Fact"), QStringLiteral("Fake")); break;
    case QuizLogicKind::analogy:
    case QuizLogicKind::sequence:
        ask(question);
        // Three rows and no answers to choose from, in keeping with the mode `text`.
        question.logic.rows = blank<QuizLogicState::Row>(3);
        question.answerMode = QuizAnswerMode::text;
        break;
    case QuizLogicKind::odd:
    case QuizLogicKind::elimination:
        ask(question);
        addChoices(question);
        addPictures(question);
        // Both start with four answers and four pictures, so the two helpers should change their
        // number together. They differ only in how many answers may be correct.
        question.answerMode = kind == QuizLogicKind::odd ? QuizAnswerMode::single : QuizAnswerMode::multiple;
        break;
    case QuizLogicKind::emoji:
        ask(question);
        addChoices(question);
        question.answerMode = QuizAnswerMode::text;
        break;
    case QuizLogicKind::puzzle:
        addChoices(question);
        question.logic.rows = blank<QuizLogicState::Row>(2);
        break;
    case QuizLogicKind::rule:
        ask(question);
        addChoices(question);
        question.pairs = blank<QuizDefinition>(2);
        break;
    }
    // Stands after the switch because these kinds are spread over several cases. They get 90
    // seconds instead of the default 30.
    if (kind == QuizLogicKind::cipher || kind == QuizLogicKind::anagram || kind == QuizLogicKind::search
        || kind == QuizLogicKind::crossword)
        question.seconds = 90;
}

void configure(CreatorQuestion& question, QuizAnimeKind kind)
{
    ask(question);
    // Independent of the test below: a kind can get pictures and answers together.
    if (kind == QuizAnimeKind::pictures)
        addPictures(question);
    // Kinds for which `estimate` holds get no answers and keep the mode `single`, which their lack
    // of rows leaves without effect here.
    if (!estimate(kind)) {
        addChoices(question);
        question.answerMode = QuizAnswerMode::text;
    }
}

void configure(CreatorQuestion& question, QuizCatalogKind kind)
{
    ask(question);
    // `scopes` must give at least one scope for each kind, as `front` of an empty list is
    // undefined.
    question.catalog.scope = scopes(kind).front();
    if (kind == QuizCatalogKind::pictures)
        addPictures(question);
    // Numeric kinds start without answers, and their mode stays at the default.
    if (!numeric(kind)) {
        addChoices(question);
        question.answerMode = QuizAnswerMode::text;
    }
}

} // namespace

CreatorQuestion::CreatorQuestion(const CreatorQuestionModule& kind) : module(kind)
{
    // The module is set before this runs, which `ask` relies on. The inner `kind` is the value
    // held by the variant, no longer the module, so each type that the variant can hold needs an
    // overload of `configure`.
    std::visit([this](auto kind) { configure(*this, kind); }, module.kind());
}

void CreatorQuestion::setPrompt(const QString& prompt)
{
    // `remap` needs the old prompt and the new one, so m_prompt may change only afterwards. For
    // other kinds the gaps stay as they are.
    if (module == CreatorQuestionModule::cloze)
        gaps = QuizGap::remap(gaps, m_prompt, prompt);
    m_prompt = prompt;
}

void CreatorQuestion::setNoteText(const QString& note)
{
    // An empty note is kept as none at all, so the two can't be told apart later; `noteText` gives
    // an empty string for both.
    authorNote = note.isEmpty() ? std::nullopt : std::optional(note);
}

const records::Description<CreatorQuestion::Answer>& CreatorQuestion::Answer::description()
{
    // Built at the first call and shared from then on. The strings are the names in the record: a
    // member can be renamed freely, but a changed string no longer fits what was stored under the
    // old one.
    static const records::Description<Answer> fields{
        records::field<&Answer::id>("id"),
        records::field<&Answer::text>("text"),
        records::field<&Answer::correct>("correct"),
    };
    return fields;
}

const records::Description<CreatorQuestion>& CreatorQuestion::description()
{
    // A new member is stored only if it gets a line here. The prompt is bound to m_prompt
    // directly, so reading doesn't pass through `setPrompt` and the gaps are taken as stored,
    // without being moved to fit.
    static const records::Description<CreatorQuestion> fields{
        records::field<&CreatorQuestion::module>("module"),
        records::field<&CreatorQuestion::m_prompt>("prompt"),
        records::field<&CreatorQuestion::answers>("answers"),
        records::field<&CreatorQuestion::answerMode>("answerMode"),
        records::field<&CreatorQuestion::image>("image"),
        records::field<&CreatorQuestion::hint>("hint"),
        records::field<&CreatorQuestion::authorNote>("authorNote"),
        records::field<&CreatorQuestion::learningAids>("learningAids"),
        records::field<&CreatorQuestion::source>("source"),
        records::field<&CreatorQuestion::suffix>("suffix"),
        records::field<&CreatorQuestion::destination>("destination"),
        records::field<&CreatorQuestion::antonym>("antonym"),
        records::field<&CreatorQuestion::multipleWords>("multipleWords"),
        records::field<&CreatorQuestion::rules>("rules"),
        records::field<&CreatorQuestion::solution>("solution"),
        records::field<&CreatorQuestion::gaps>("gaps"),
        records::field<&CreatorQuestion::pairs>("pairs"),
        records::field<&CreatorQuestion::estimates>("estimates"),
        records::field<&CreatorQuestion::visual>("visual"),
        records::field<&CreatorQuestion::media>("media"),
        records::field<&CreatorQuestion::activity>("activity"),
        records::field<&CreatorQuestion::multiplier>("multiplier"),
        records::field<&CreatorQuestion::numbers>("numbers"),
        records::field<&CreatorQuestion::cipher>("cipher"),
        records::field<&CreatorQuestion::grid>("grid"),
        records::field<&CreatorQuestion::elements>("elements"),
        records::field<&CreatorQuestion::logic>("logic"),
        records::field<&CreatorQuestion::anime>("anime"),
        records::field<&CreatorQuestion::catalog>("catalog"),
        records::field<&CreatorQuestion::seconds>("seconds"),
    };
    return fields;
}
