#pragma once

#include "platform/Tasks.h"
#include "sketch/formula/VudiriDuzu.h"

#include <QObject>
#include <QRectF>

class Surroundings;

/// One reading of a formula: which strokes are meant, what was read, what the user makes of it, and its graph.
class FormulaSession : public QObject
{
    Q_OBJECT
    Q_PROPERTY(Phase phase READ phase NOTIFY changed)
    Q_PROPERTY(bool selected READ selected NOTIFY changed)
    Q_PROPERTY(QString text READ text WRITE setText NOTIFY changed)
    Q_PROPERTY(QString message READ message NOTIFY changed)
    Q_PROPERTY(bool uncertain READ uncertain NOTIFY changed)
    Q_PROPERTY(bool expanded READ expanded WRITE setExpanded NOTIFY changed)
    Q_PROPERTY(bool busy READ busy NOTIFY changed)
    Q_PROPERTY(bool usable READ usable NOTIFY changed)
    Q_PROPERTY(bool automatic READ automatic NOTIFY changed)
    Q_PROPERTY(bool resting READ resting NOTIFY changed)

public:
    enum class Phase {
        Idle,      ///< nothing is under way, though a pause in the writing may be awaited
        Selecting, ///< a frame is being drawn around the formula
        Reading,
        Review, ///< there is a text to be looked over
        Failed
    };
    Q_ENUM(Phase)

    /// The strokes that are meant: those in an area of the page, or all.
    struct Selection {
        std::optional<QRectF> area;

        bool includes(const SketchPage::Stroke& stroke) const;
    };

    FormulaSession(Surroundings& surroundings, VudiriDuzu math, QObject* parent = nullptr);

    Phase phase() const { return m_state.phase; }
    const std::optional<Selection>& selection() const { return m_state.selection; }
    bool selected() const { return m_state.selection.has_value(); }
    const QString& text() const { return m_state.text; }
    const QString& message() const { return m_state.message; }
    bool uncertain() const { return m_state.uncertain; } ///< some characters may be read wrongly
    bool expanded() const { return m_state.expanded; }
    bool busy() const { return m_state.busy; }
    /// From this stroke on, a pause in the writing starts a reading.
    std::optional<qsizetype> automaticStart() const { return m_state.automaticStart; }
    bool automatic() const { return m_state.automaticStart.has_value(); }
    /// Nothing is under way and nothing is awaited.
    bool resting() const { return phase() == Phase::Idle && !automaticStart(); }
    /// Whether the text can be put on the page or drawn as a graph.
    bool usable() const;

    void setSelection(std::optional<Selection> selection);
    void setText(const QString& text);
    void setExpanded(bool expanded);

    Q_INVOKABLE void reset();
    /// Has the user mark a formula, or gives back a text that was put aside.
    Q_INVOKABLE void select();
    void startAutomatic(qsizetype stroke);
    /// Tells that a stroke is complete. These are all strokes of the page.
    void finishStroke(const QList<SketchPage::Stroke>& strokes);
    /// Reads those strokes that are selected.
    void recognize(const QList<SketchPage::Stroke>& strokes);
    /// Has the user type the formula.
    Q_INVOKABLE void write();
    /// Draws the text as a graph and hands over its points.
    void graph(std::function<void(QList<QPointF>)> draw);
    /// Whether the page took the formula.
    void finishInsertion(bool accepted);
    /// Ends all, but puts the text aside for the next time.
    void suspend();

signals:
    void changed();

private:
    struct State {
        Phase phase = Phase::Idle;
        std::optional<Selection> selection;
        QString text;
        QString message;
        bool uncertain = false;
        bool expanded = false;
        bool busy = false;
        std::optional<qsizetype> automaticStart;
    };

    void fail(const QString& message);
    QCoro::Task<> read(QList<SketchPage::Stroke> strokes, std::stop_token stopped);
    QCoro::Task<> plot(std::function<void(QList<QPointF>)> draw, std::stop_token stopped);

    Surroundings& m_surroundings;
    const VudiriDuzu m_math;
    State m_state;
    QString m_putAside;
    int m_count = 0;        ///< of the tasks so far: each is another
    KeyedTask<int> m_pause; ///< waits until the writer pauses
    KeyedTask<int> m_work;  ///< the reading or the graph
};
