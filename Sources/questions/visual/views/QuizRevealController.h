#pragma once

#include "questions/views/QuestionPart.h"

/// How the picture of a question is uncovered bit by bit.
class QuizRevealController : public QuestionPartOf<QuizReveal>
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QuizReveal reveal READ reveal NOTIFY changed)
    Q_PROPERTY(int duration READ duration NOTIFY changed) ///< in seconds
    // These depend on the whole question.
    Q_PROPERTY(bool puzzle READ puzzle NOTIFY questionEdited)      ///< tiles are uncovered
    Q_PROPERTY(QString picture READ picture NOTIFY questionEdited) ///< id of the one that is uncovered; empty without

public:
    explicit QuizRevealController(QObject* parent = nullptr)
        : QuestionPartOf([](auto& question) { return &question.visual.reveal; }, parent)
    {
    }

    QUIZ_FIELD(bool, manual)
    QUIZ_FIELD(int, seconds)
    QUIZ_FIELD(int, presses)
    QUIZ_FIELD(bool, oneTile)

    // Of a puzzle.
    Q_PROPERTY(int tiles READ tiles WRITE setTiles NOTIFY changed) ///< along a side
    Q_PROPERTY(int side READ side NOTIFY changed)                  ///< of them that is really used
    Q_PROPERTY(QList<int> tileChoices READ tileChoices CONSTANT)
    int tiles() const { return int(data().tiles); }
    void setTiles(int tiles)
    {
        edit([tiles](QuizReveal& reveal) {
            reveal.tiles = tiles;
            reveal.presses = std::min(reveal.presses, reveal.tileCount());
        });
    }
    int side() const { return int(data().side()); }
    QList<int> tileChoices() const { return {QuizReveal::tileChoices.begin(), QuizReveal::tileChoices.end()}; }
    Q_INVOKABLE int openTiles(double progress) const { return data().sample(progress).tiles; }

    QuizReveal reveal() const { return data(); }
    int duration() const { return int(data().duration()); }
    Q_INVOKABLE int steps(bool puzzle) const { return int(data().steps(puzzle)); }
    Q_INVOKABLE int mostSteps(bool puzzle) const { return int(puzzle ? std::min<qint64>(data().tileCount(), 6) : 6); }
    /// The part of the points that is left, in percent.
    Q_INVOKABLE int pointsAt(double progress) const { return int(std::lround(data().sample(progress).percent)); }

    bool puzzle() const { return question() && question()->data().module == QuizVisualKind::puzzle; }
    QString picture() const
    {
        const auto* assets = question() ? &question()->data().visual.assets : nullptr;
        return assets && !assets->isEmpty() && !assets->first().image.isNull() ? uuidText(assets->first().image.id())
                                                                               : QString();
    }
};
