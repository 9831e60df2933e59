#pragma once

#include "platform/Followed.h"
#include "platform/Tasks.h"
#include "questions/catalog/web/QuizThemePreview.h"
#include "questions/views/QuestionController.h"

/// Finds the songs of the show that a question is about, tells which of them can be heard, and takes one with its sound
/// into the question. A clip of the author's own is never lost to one.
class QuizSongPicker : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QuestionController* question READ question WRITE setQuestion NOTIFY changed)
    Q_PROPERTY(bool ending READ ending WRITE setEnding NOTIFY changed) ///< songs of this kind are wanted

    Q_PROPERTY(bool hasShow READ hasShow NOTIFY changed)
    Q_PROPERTY(bool searching READ searching NOTIFY changed)
    Q_PROPERTY(bool failed READ failed NOTIFY changed)
    Q_PROPERTY(QStringList songs READ songs NOTIFY changed) ///< with what is known of their sound
    Q_PROPERTY(int chosen READ chosen NOTIFY changed)       ///< place of the question's song; -1 for none of them
    Q_PROPERTY(QString chosenTitle READ chosenTitle NOTIFY changed)
    Q_PROPERTY(bool typed READ typed NOTIFY changed)      ///< the author writes the song
    Q_PROPERTY(QString stored READ stored NOTIFY changed) ///< a song that isn't on the list
    Q_PROPERTY(bool loading READ loading NOTIFY changed)  ///< the sound of the chosen one
    Q_PROPERTY(QString source READ source NOTIFY changed) ///< where the question's sound came from, if not the author
    Q_PROPERTY(QString sourceHost READ sourceHost NOTIFY changed)
    Q_PROPERTY(bool ownClip READ ownClip NOTIFY changed) ///< the author's own sounds
    Q_PROPERTY(bool loadable READ loadable NOTIFY changed)
    Q_PROPERTY(QString status READ status NOTIFY changed) ///< of the chosen one's sound

public:
    using QObject::QObject;

    QuestionController* question() const { return m_question; }
    void setQuestion(QuestionController* question);
    bool ending() const { return anime().ending; }
    void setEnding(bool ending);

    bool hasShow() const { return anime().hit.has_value(); }
    bool searching() const { return m_searching; }
    bool failed() const { return m_failed; }
    QStringList songs() const;
    int chosen() const;
    QString chosenTitle() const;
    bool typed() const { return !anime().songID; }
    QString stored() const;
    bool loading() const { return m_loading.key().has_value(); }
    QString source() const;
    QString sourceHost() const;
    bool ownClip() const { return hasClip() && !anime().previewSource; }
    bool loadable() const { return chosen() >= 0 && m_previews.contains(choices()[chosen()].id); }
    QString status() const { return chosen() < 0 ? QString() : statusOf(choices()[chosen()]); }

    Q_INVOKABLE void searchAgain();
    Q_INVOKABLE void choose(int song); ///< -1 lets the author write it
    Q_INVOKABLE void cancel();

signals:
    void changed();

private:
    const QuizAnimeState& anime() const;
    bool hasClip() const { return m_question && m_question->data().media.source.media(); }
    QList<QuizAnimeSong> choices() const;
    QString statusOf(const QuizAnimeSong& song) const;

    void follow();
    QCoro::Task<> find(qint64 show, std::stop_token stopped);
    void probe();
    QCoro::Task<> probe(QList<QuizAnimeSong> songs, std::stop_token stopped);
    QCoro::Task<> load(QuizAnimeSong song, QuizThemePreview preview, std::stop_token stopped);

    Followed<QuestionController> m_question;
    std::optional<qint64> m_show; ///< whose songs are listed
    QList<QuizAnimeSong> m_songs;
    bool m_searching = false;
    bool m_failed = false;
    QMap<QString, QuizThemePreview> m_previews; ///< by song
    QSet<QString> m_silent;                     ///< songs that turned out not to be heard
    KeyedTask<qint64> m_finding;
    KeyedTask<QStringList> m_probing;
    KeyedTask<QString> m_loading;
};
