#pragma once

#include "platform/Surroundings.h"
#include "platform/Tasks.h"
#include "questions/media/QuizClipRange.h"
#include "questions/media/QuizMediaSource.h"

#include <QtQml/qqml.h>

/// Counts the beats of a clip, as soon as nobody has changed its part for a moment.
class QuizBeatEstimate : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(Surroundings* surroundings MEMBER m_surroundings NOTIFY clipChanged REQUIRED)
    Q_PROPERTY(QuizMediaSource::Pointer source MEMBER m_source NOTIFY clipChanged)
    Q_PROPERTY(double start MEMBER m_start NOTIFY clipChanged) ///< of the played part, in seconds
    Q_PROPERTY(double length MEMBER m_length NOTIFY clipChanged)

    Q_PROPERTY(bool counting READ counting NOTIFY changed)
    Q_PROPERTY(int beats READ beats NOTIFY changed) ///< 0 where there is no steady pulse

public:
    explicit QuizBeatEstimate(QObject* parent = nullptr);

    bool counting() const { return !m_beats; }
    int beats() const { return int(m_beats.value_or(0)); }

signals:
    void clipChanged();
    void changed();

private:
    struct Clip {
        QuizMediaSource::Pointer source;
        QuizClipRange range;
        friend bool operator==(const Clip&, const Clip&) = default;
    };

    void count();

    Surroundings* m_surroundings = nullptr;
    QuizMediaSource::Pointer m_source;
    double m_start = 0;
    double m_length = 0;
    std::optional<qint64> m_beats;
    KeyedTask<Clip> m_counting;
};
