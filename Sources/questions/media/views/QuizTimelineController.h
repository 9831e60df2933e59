#pragma once

#include "questions/media/ClipTimeline.h"
#include "questions/media/QuizMediaPlayer.h"

#include <QtQml/qqml.h>

struct QuizMediaPlayerType {
    Q_GADGET
    QML_FOREIGN(QuizMediaPlayer)
    QML_NAMED_ELEMENT(QuizMediaPlayer)
};

/// What a timeline shows of a clip, and what a hand does on it.
class QuizTimelineController : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QuizMediaSource::Pointer source READ source WRITE setSource NOTIFY sourceChanged)
    Q_PROPERTY(double start MEMBER m_start NOTIFY changed) ///< of the played part, in seconds
    Q_PROPERTY(double length MEMBER m_length NOTIFY changed)
    Q_PROPERTY(QSizeF size MEMBER m_size NOTIFY changed) ///< of the strip

    Q_PROPERTY(QList<double> bars READ bars NOTIFY sourceChanged) ///< heights from 0 to 1
    Q_PROPERTY(double left READ left NOTIFY changed)              ///< edges of the played part
    Q_PROPERTY(double right READ right NOTIFY changed)
    Q_PROPERTY(double latestStart READ latestStart NOTIFY changed)
    Q_PROPERTY(bool hasBadge READ hasBadge NOTIFY changed)

public:
    using QObject::QObject;

    const QuizMediaSource::Pointer& source() const { return m_source; }
    void setSource(const QuizMediaSource::Pointer& source);

    const QList<double>& bars() const { return m_bars; }
    double left() const { return timeline().x(m_start); }
    double right() const { return timeline().x(m_start + m_length); }
    double latestStart() const { return m_source ? std::max(m_source->duration - m_length, 0.0) : 0; }
    bool hasBadge() const { return timeline().hasBadge({m_start, m_length}); }

    Q_INVOKABLE double x(double seconds) const { return timeline().x(seconds); }
    Q_INVOKABLE void beginDrag(QPointF place);
    Q_INVOKABLE void drag(double right); ///< so far since it began
    /// Moves the part or its end by so many seconds, for the keyboard.
    Q_INVOKABLE void nudge(double seconds, bool end);

signals:
    void sourceChanged();
    void changed();
    void moved(double start, double length); ///< the part is to be this one

private:
    ClipTimeline timeline() const { return {m_source ? m_source->duration : 0, m_size}; }
    void move(const QuizClipRange& range);

    QuizMediaSource::Pointer m_source;
    QList<double> m_bars;
    double m_start = 0;
    double m_length = 0;
    QSizeF m_size;
    QuizClipRange m_initial; ///< when the drag began
    QPointF m_grip;
};
