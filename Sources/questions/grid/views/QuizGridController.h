/*
 * Offers the words of a grid question to QML: a controller for the whole, an object for each
 * word's row, and the numbers by which a language is chosen. The controller holds the rows as a
 * member, while words, language and problems are read from the question's data and changed through
 * edit(). Problems reach QML as texts, empty when there is none.
 */
#pragma once

#include "questions/views/QuestionRows.h"

/// A word of a word search or crossword.
class QuizGridEntry : public QuestionPartOf<QuizGridState::Entry>
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("Its rows are in a question.")
    Q_PROPERTY(QString word READ word WRITE setWord NOTIFY changed)
    Q_PROPERTY(QString problem READ problem NOTIFY problemChanged) ///< also with the other words

public:
    explicit QuizGridEntry(QuestionPlace<QuizGridState::Entry> place, QObject* parent = nullptr);

    QUIZ_FIELD(QString, clue)

    QString word() const { return data().solution.primary; }
    // Replaces the main spelling alone; the solution's alternatives stay as they are.
    void setWord(const QString& word)
    {
        edit([&](QuizGridState::Entry& entry) { entry.solution.primary = word; });
    }
    QString problem() const;

signals:
    // Kept apart from changed, since the problem can change while this entry's own data stays the
    // same.
    void problemChanged();
};

// Gives the template's rows a concrete class, because Q_OBJECT can't be used in a class template
// and QML needs a type to name.
class QuizGridRows : public QuestionRowsOf<QuizGridEntry, QuizGridState::Entry>
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("A QuizGridController has them.")

public:
    using QuestionRowsOf::QuestionRowsOf;
};

/// The words of a word search or crossword.
class QuizGridController : public QuestionPartOf<QuizGridState>
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(bool search READ search NOTIFY changed) ///< not a crossword
    Q_PROPERTY(QuizGridRows* entries READ entries CONSTANT)
    Q_PROPERTY(int language READ language WRITE setLanguage NOTIFY changed) ///< a GridLanguage
    Q_PROPERTY(QString boundsProblem READ boundsProblem NOTIFY changed)
    Q_PROPERTY(QString problem READ problem NOTIFY changed) ///< the first of all
    Q_PROPERTY(int mostWords READ mostWords CONSTANT)

public:
    explicit QuizGridController(QObject* parent = nullptr);

    QUIZ_FIELD(int, side)

    bool search() const { return question() && question()->data().module == QuizLogicKind::search; }
    // Points to a member, so it is the same object for as long as the controller lives. That is
    // why the property can be CONSTANT.
    QuizGridRows* entries() { return &m_entries; }
    int language() const;
    void setLanguage(int language);
    QString boundsProblem() const { return data().boundsProblem(search()).value_or(QString()); }
    QString problem() const { return data().problem(search()).value_or(QString()); }
    // Taken from wordCounts, so the limit shown in QML is the one by which QuizWordBoard::make
    // turns words away.
    int mostWords() const { return int(QuizGridState::wordCounts.upper); }

    Q_INVOKABLE void add();
    Q_INVOKABLE void remove(QuizGridEntry* entry) { m_entries.erase(entry); }

private:
    QuizGridRows m_entries;
};

/// In which language a crossword crosses its words.
class GridLanguages : public QObject
{
    Q_OBJECT
    QML_NAMED_ELEMENT(GridLanguage)
    QML_SINGLETON

public:
    // Lies outside the enum's numbers, 0 and 1, so that one int property can hold either a
    // language or this.
    static constexpr int automatic = -1; ///< that of the reader
    Q_PROPERTY(int automatic MEMBER automatic CONSTANT)
    QUIZ_CASE(QuizGridState::Language, de)
    QUIZ_CASE(QuizGridState::Language, en)
};
