#pragma once

#include "platform/Surroundings.h"
#include "platform/Tasks.h"
#include "questions/visual/QuizReveal.h"

#include <QtQml/qqml.h>

/// Uncovers a picture bit by bit, as players see it: by itself, or press by press.
///
///     QuizRevealPlayback { id: playback; surroundings: Surroundings; reveal: edited.reveal; picture: edited.pictureID
///     } … filter: edited.filterAt(playback.progress)
class QuizRevealPlayback : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(Surroundings* surroundings READ surroundings WRITE setSurroundings NOTIFY surroundingsChanged REQUIRED)
    Q_PROPERTY(QuizReveal reveal READ reveal WRITE setReveal NOTIFY revealChanged)
    Q_PROPERTY(bool puzzle READ puzzle WRITE setPuzzle NOTIFY revealChanged)        ///< uncovers tiles
    Q_PROPERTY(QString picture READ picture WRITE setPicture NOTIFY pictureChanged) ///< its id; none stands still

    Q_PROPERTY(double progress READ progress WRITE scrub NOTIFY progressChanged) ///< from 0 to 1
    Q_PROPERTY(QList<int> order READ order NOTIFY orderChanged) ///< in which a puzzle's tiles are uncovered
    Q_PROPERTY(bool running READ running NOTIFY runningChanged)

public:
    using QObject::QObject;

    Surroundings* surroundings() const { return m_surroundings; }
    void setSurroundings(Surroundings* surroundings);
    const QuizReveal& reveal() const { return m_reveal; }
    void setReveal(const QuizReveal& reveal);
    bool puzzle() const { return m_puzzle; }
    void setPuzzle(bool puzzle);
    const QString& picture() const { return m_picture; }
    void setPicture(const QString& picture);

    double progress() const { return m_progress; }
    const QList<int>& order() const { return m_order; }
    bool running() const { return m_running; }

    /// Uncovers the next part, or plays on and pauses. What was uncovered begins anew.
    Q_INVOKABLE void press();
    /// Goes on where it is uncovered by time, up to its end.
    Q_INVOKABLE void play();
    Q_INVOKABLE void pause() { setRunning(false); }
    Q_INVOKABLE void reset();
    /// Goes to a place, where it stays.
    void scrub(double progress);

signals:
    void surroundingsChanged();
    void revealChanged();
    void pictureChanged();
    void progressChanged();
    void orderChanged();
    void runningChanged();

private:
    void setRunning(bool running);
    void setProgress(double progress);
    QCoro::Task<> run(std::stop_token stopped);

    Surroundings* m_surroundings = nullptr;
    QuizReveal m_reveal;
    bool m_puzzle = false;
    QString m_picture;
    double m_progress = 0;
    QList<int> m_order;
    bool m_running = false;
    KeyedTask<bool> m_playing;
};
