/*
 * Edits the words of a word search or crossword and reports what keeps them out of a grid.
 * Problems are not stored but worked out from the question's current data whenever they are asked
 * for, so the signals have to tell when to ask again.
 */
#include "questions/grid/views/QuizGridController.h"

QuizGridEntry::QuizGridEntry(QuestionPlace<QuizGridState::Entry> place, QObject* parent)
    : QuestionPartOf(std::move(place), parent)
{
    // Listens to the whole question, as an edit to another word can change this one's problem.
    connect(this, &QuestionPart::questionChanged, this, [this] {
        if (question())
            connect(question(), &QuestionController::changed, this, &QuizGridEntry::problemChanged);
        emit problemChanged();
    });
}

QString QuizGridEntry::problem() const
{
    if (!question())
        return {};
    const CreatorQuestion& whole = question()->data();
    return whole.grid.issues(whole.module == QuizLogicKind::search).value(data().id);
}

QuizGridController::QuizGridController(QObject* parent)
    : QuestionPartOf([](auto& question) { return &question.grid; }, parent),
      m_entries([](auto& question) { return &question.grid.entries; })
{
    connect(this, &QuestionPart::questionChanged, this, [this] {
        // The rows are given the new question first, so that whoever reacts to changed() finds
        // them up to date.
        m_entries.setQuestion(question());
        emit changed();
    });
}

int QuizGridController::language() const
{
    return data().helperLanguage ? int(*data().helperLanguage) : GridLanguages::automatic;
}

void QuizGridController::setLanguage(int language)
{
    edit([&](QuizGridState& grid) {
        // Numbers other than automatic are cast straight to the enum: 0 is de, 1 is en.
        grid.helperLanguage =
            language == GridLanguages::automatic ? std::nullopt : std::optional(QuizGridState::Language(language));
    });
}

void QuizGridController::add()
{
    edit([](QuizGridState& grid) { grid.entries.append(QuizGridState::Entry()); });
}
