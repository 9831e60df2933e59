#pragma once

#include "platform/Surroundings.h"
#include "platform/Tasks.h"
#include "questions/media/QuizMediaPlayer.h"
#include "questions/views/QuestionPart.h"

/// Plays the clip of a question while it is written. Each change stops it, and makes it ready anew once there are no
/// more.
class QuizClipPreview : public QuestionPart
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(Surroundings* surroundings READ surroundings WRITE setSurroundings NOTIFY surroundingsChanged REQUIRED)
    Q_PROPERTY(QuizMediaPlayer* player READ player CONSTANT)
    Q_PROPERTY(bool ready READ ready NOTIFY readyChanged) ///< what is written now can be played

public:
    using QuestionPart::QuestionPart;

    Surroundings* surroundings() const { return m_surroundings; }
    void setSurroundings(Surroundings* surroundings);
    QuizMediaPlayer* player() { return &m_player; }
    bool ready() const { return m_ready; }

signals:
    void surroundingsChanged();
    void readyChanged();

protected:
    void follow() override;

private:
    struct Clip {
        QuizMediaSource::Pointer source;
        bool video = false;
        QuizClipSettings settings;
        friend bool operator==(const Clip&, const Clip&) = default;
    };

    void setReady(bool ready);

    Surroundings* m_surroundings = nullptr;
    QuizMediaPlayer m_player;
    bool m_ready = false;
    KeyedTask<Clip> m_preparing;
};
