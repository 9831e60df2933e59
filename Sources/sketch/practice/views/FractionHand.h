#pragma once

#include "learning/LearningSession.h"
#include "platform/Followed.h"
#include "sketch/formula/FormulaSession.h"
#include "VelariUI/Ink/VelariInk.h"

/// Reads a number or a fraction that a learner writes by hand, and proposes it as the answer. What the learner has
/// typed is never touched.
class FractionHand : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(Surroundings* surroundings READ surroundings WRITE setSurroundings NOTIFY changed)
    Q_PROPERTY(LearningSession* session READ session WRITE setSession NOTIFY changed) ///< whose answer it is
    Q_PROPERTY(bool drawing READ drawing WRITE setDrawing NOTIFY changed)             ///< the sheet is shown
    Q_PROPERTY(QList<InkLine> lines READ lines NOTIFY changed)
    Q_PROPERTY(QString status READ status NOTIFY changed)
    Q_PROPERTY(bool correctable READ correctable NOTIFY changed) ///< there is a stroke to take back

public:
    ~FractionHand() override;

    Surroundings* surroundings() const { return m_surroundings; }
    void setSurroundings(Surroundings* surroundings);
    LearningSession* session() const { return m_session; }
    void setSession(LearningSession* session);
    bool drawing() const { return m_drawing; }
    void setDrawing(bool drawing);

    QList<InkLine> lines() const;
    QString status() const;
    bool correctable() const { return !m_strokes.isEmpty() && m_points.isEmpty(); }

    Q_INVOKABLE void move(QPointF place); ///< the pen is down and has come here
    Q_INVOKABLE void lift(QPointF place);
    Q_INVOKABLE void takeBack();
    Q_INVOKABLE void clear();

    /// What a reading says as an answer; nothing for what is no plain number or fraction.
    static std::optional<QString> suggestion(QString reading);

signals:
    void changed();

private:
    void begin();
    void takeNewSheet();
    void read();
    void forget();
    void follow();

    QPointer<Surroundings> m_surroundings;
    Followed<LearningSession> m_session;
    std::unique_ptr<FormulaSession> m_reader;
    bool m_drawing = false;
    QList<SketchPage::Stroke> m_strokes;
    QList<QPointF> m_points;           ///< of the stroke that is being drawn
    std::optional<QString> m_proposal; ///< what was read, as long as it may be taken back
};
