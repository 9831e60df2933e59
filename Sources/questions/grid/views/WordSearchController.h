#pragma once

#include "platform/Tasks.h"
#include "platform/Worker.h"
#include "questions/grid/QuizWordBoard.h"
#include "questions/trial/views/QuestionTrialController.h"

/// A word search being played: a line of letters is chosen by its ends, and is a hidden word or not.
class WordSearchController : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QuestionTrialController* trial READ trial WRITE setTrial NOTIFY boardChanged)
    Q_PROPERTY(QString prompt READ prompt NOTIFY boardChanged)
    Q_PROPERTY(bool ready READ ready NOTIFY boardChanged)
    Q_PROPERTY(bool failed MEMBER m_failed NOTIFY boardChanged) ///< the words don't fit
    Q_PROPERTY(int side READ side NOTIFY boardChanged)
    Q_PROPERTY(QStringList letters READ letters NOTIFY boardChanged) ///< row after row
    Q_PROPERTY(QStringList words READ words NOTIFY boardChanged)
    Q_PROPERTY(QStringList found MEMBER m_found NOTIFY changed)
    Q_PROPERTY(int start MEMBER m_start NOTIFY changed) ///< the letter at one end, -1 until it has been chosen
    Q_PROPERTY(QString status READ status NOTIFY changed)
    Q_PROPERTY(bool complete READ complete NOTIFY changed) ///< every word has been found
    Q_PROPERTY(int feedback READ feedback NOTIFY changed)  ///< a WordSearchFeedback

public:
    enum class Feedback { none, crooked, noWord, known, found };

    using QObject::QObject;

    QuestionTrialController* trial() const { return m_trial; }
    void setTrial(QuestionTrialController* trial);

    QString prompt() const { return m_trial ? m_trial->trial().question().searchPrompt() : QString(); }
    bool ready() const { return m_board.has_value(); }
    int side() const { return m_board ? int(m_board->side) : 0; }
    QStringList letters() const { return m_board ? m_board->cells : QStringList(); }
    QStringList words() const { return m_board ? m_board->words : QStringList(); }
    QString status() const;
    bool complete() const { return m_board && m_found.size() == m_board->words.size(); }
    int feedback() const { return int(m_feedback); }

    /// The letters from one to another; none where they lie on no line.
    Q_INVOKABLE QList<int> line(int from, int to) const { return m_board ? m_board->line(from, to) : QList<int>(); }
    Q_INVOKABLE bool marked(int letter) const { return m_marked.contains(letter); }
    Q_INVOKABLE void choose(int letter); ///< one end, then the other
    Q_INVOKABLE void clear();            ///< gives up the end that has been chosen
    Q_INVOKABLE void check(int from, int to);

signals:
    void boardChanged();
    void changed();

private:
    void make();

    QPointer<QuestionTrialController> m_trial;
    std::optional<QuizWordBoard> m_board;
    bool m_failed = false;
    QStringList m_found;
    QSet<int> m_marked;
    int m_start = -1;
    Feedback m_feedback = Feedback::none;
    Worker m_worker;
    KeyedTask<QUuid> m_making;
};

/// What became of the last line, by name.
class WordSearchFeedback : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    QML_SINGLETON

public:
    QUIZ_CASE(WordSearchController::Feedback, crooked)
    QUIZ_CASE(WordSearchController::Feedback, noWord)
    QUIZ_CASE(WordSearchController::Feedback, found)
};
