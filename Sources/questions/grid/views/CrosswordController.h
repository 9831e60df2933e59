#pragma once

#include "platform/Tasks.h"
#include "platform/Worker.h"
#include "questions/grid/CrosswordBoard.h"
#include "questions/trial/views/QuestionTrialController.h"

/// A word of a crossword that a player fills in, crossed by others.
class CrosswordController : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QuestionTrialController* trial READ trial WRITE setTrial NOTIFY boardChanged)
    Q_PROPERTY(int entry MEMBER m_entry WRITE setEntry NOTIFY boardChanged) ///< its place among the words
    Q_PROPERTY(bool ready MEMBER m_ready NOTIFY boardChanged)               ///< there is a board, or there can't be one
    Q_PROPERTY(bool crossed READ crossed NOTIFY boardChanged)               ///< there is a board
    Q_PROPERTY(bool hasSpellings READ hasSpellings NOTIFY boardChanged)     ///< others than the one that fits the tiles
    Q_PROPERTY(int columns READ columns NOTIFY boardChanged)
    Q_PROPERTY(int rows READ rows NOTIFY boardChanged)
    Q_PROPERTY(int length READ length NOTIFY boardChanged) ///< of the word, whose tiles come first
    Q_PROPERTY(QList<QPoint> places READ places NOTIFY boardChanged)
    Q_PROPERTY(QStringList helpers READ helpers NOTIFY boardChanged) ///< the given letters; none where players write
    Q_PROPERTY(QStringList input READ input NOTIFY inputChanged)     ///< what has been written
    Q_PROPERTY(QString answer READ answer NOTIFY inputChanged)       ///< empty until all is written

public:
    using QObject::QObject;

    QuestionTrialController* trial() const { return m_trial; }
    void setTrial(QuestionTrialController* trial);
    void setEntry(int entry);

    bool crossed() const { return m_board.has_value(); }
    bool hasSpellings() const;
    int columns() const { return m_board ? m_board->columns : 0; }
    int rows() const { return m_board ? m_board->rows : 0; }
    int length() const { return m_board ? m_board->length : 0; }
    QList<QPoint> places() const;
    QStringList helpers() const;
    QStringList input() const { return m_input.tiles; }
    QString answer() const { return m_input.answer(); }

    /// Takes the text of a tile and gives the one to go on with, -1 where nothing has changed.
    Q_INVOKABLE int write(const QString& text, int tile);
    Q_INVOKABLE void clear();

signals:
    void boardChanged();
    void inputChanged();

private:
    void make();

    QPointer<QuestionTrialController> m_trial;
    int m_entry = 0;
    bool m_ready = false;
    std::optional<CrosswordBoard> m_board;
    CrosswordInput m_input;
    Worker m_worker;
    KeyedTask<int> m_making;
};
