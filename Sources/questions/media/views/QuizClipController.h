#pragma once

#include "questions/media/QuizMediaSource.h"
#include "questions/views/QuestionPart.h"

/// The clip of a question.
class QuizClipController : public QuestionPartOf<QuizClipState>
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QuizMediaSource::Pointer source READ source NOTIFY changed)
    Q_PROPERTY(bool hasSource READ hasSource NOTIFY changed)
    Q_PROPERTY(QString name READ name NOTIFY changed) ///< of the chosen file
    Q_PROPERTY(double duration READ duration NOTIFY changed)
    Q_PROPERTY(double start READ start NOTIFY changed) ///< of the played part, in seconds
    Q_PROPERTY(double length READ length NOTIFY changed)
    Q_PROPERTY(QString startText READ startText NOTIFY changed) ///< as it is typed
    Q_PROPERTY(QString lengthText READ lengthText NOTIFY changed)
    Q_PROPERTY(QString end READ end NOTIFY changed)
    Q_PROPERTY(QString effects READ effects NOTIFY changed) ///< all of the sound, in one line
    Q_PROPERTY(double videoTempo READ videoTempo WRITE setVideoTempo NOTIFY changed)
    Q_PROPERTY(bool validBeats READ validBeats NOTIFY changed)
    // Of the free video that it is; empty for others.
    Q_PROPERTY(QString libraryTitle READ libraryTitle NOTIFY changed)
    Q_PROPERTY(QString libraryCreator READ libraryCreator NOTIFY changed)
    Q_PROPERTY(QString libraryPage READ libraryPage NOTIFY changed)

    // These depend on the whole question.
    Q_PROPERTY(int kind READ kind NOTIFY questionEdited)                     ///< a QuizMediaKind
    Q_PROPERTY(QString catalogTitle READ catalogTitle NOTIFY questionEdited) ///< of what the question is about
    /// What the author can have put right with one click, because nothing can be played as it is; empty if all can.
    Q_PROPERTY(QString repairOffer READ repairOffer NOTIFY questionEdited)

public:
    explicit QuizClipController(QObject* parent = nullptr)
        : QuestionPartOf([](auto& question) { return &question.media; }, parent)
    {
    }

    QUIZ_FIELD(double, tempo)
    QUIZ_FIELD(double, pitch)
    QUIZ_FIELD(bool, reversed)
    QUIZ_FIELD(int, tolerance)

    Q_PROPERTY(int beats READ beats WRITE setBeats NOTIFY changed)
    int beats() const { return int(data().beats); }
    void setBeats(int beats); ///< no count may be off by more than there are
    bool validBeats() const { return data().validBeats(); }
    Q_INVOKABLE bool acceptsBeats(const QString& count) const { return data().acceptsBeats(count); }
    Q_INVOKABLE void repairBeats();

    const QuizMediaSource::Pointer& source() const { return data().source.media(); }
    bool hasSource() const { return source() != nullptr; }
    QString name() const { return hasSource() ? source()->name : QString(); }
    double duration() const { return hasSource() ? source()->duration : 0; }
    double start() const { return data().range.start; }
    double length() const { return data().range.length; }
    QString startText() const;
    QString lengthText() const;
    QString end() const;
    QString effects() const;
    double videoTempo() const { return data().playbackTempo(true); }
    void setVideoTempo(double tempo);

    Q_INVOKABLE void setRange(double start, double length); ///< or the nearest that there is
    Q_INVOKABLE void typeStart(const QString& text);
    Q_INVOKABLE void typeLength(const QString& text);
    Q_INVOKABLE void playAll();
    Q_INVOKABLE void resetEffects();
    Q_INVOKABLE void remove();

    QString libraryTitle() const { return library().title; }
    QString libraryCreator() const { return library().creator; }
    QString libraryPage() const { return library().page.toString(QUrl::FullyEncoded); }

    int kind() const;
    QString catalogTitle() const { return question() ? question()->data().catalog.title : QString(); }
    QString repairOffer() const;
    Q_INVOKABLE void repair();

private:
    QuizOpenClip library() const { return data().libraryClip.value_or(QuizOpenClip()); }
    bool video() const { return kind() == int(QuizMediaKind::video); }
    bool validRange() const { return data().range.validFor(duration()); }
    bool validSettings() const;
};

/// The kinds of clips, by name.
class QuizMediaKinds : public QObject
{
    Q_OBJECT
    QML_NAMED_ELEMENT(QuizMediaKind)
    QML_SINGLETON

public:
    QUIZ_CASE(QuizMediaKind, audio)
    QUIZ_CASE(QuizMediaKind, video)
    QUIZ_CASE(QuizMediaKind, lyrics)
    QUIZ_CASE(QuizMediaKind, beats)
};
