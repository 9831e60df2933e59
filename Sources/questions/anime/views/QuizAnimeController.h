#pragma once

#include "questions/views/QuestionPart.h"

/// The show or the character that a question is about.
class QuizAnimeController : public QuestionPartOf<QuizAnimeState>
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(bool manga READ manga NOTIFY changed)
    Q_PROPERTY(QString origin READ origin NOTIFY changed)      ///< where its name comes from
    Q_PROPERTY(QString page READ page NOTIFY changed)          ///< of the chosen entry; empty when it was typed
    Q_PROPERTY(bool lacksNames READ lacksNames NOTIFY changed) ///< of the attack

    // These depend on the whole question.
    Q_PROPERTY(int kind READ kind NOTIFY questionEdited) ///< a QuizAnimeKind
    Q_PROPERTY(bool estimated READ estimated NOTIFY questionEdited)
    Q_PROPERTY(int unit READ unit NOTIFY questionEdited)         ///< an AbsoluteEstimateUnit
    Q_PROPERTY(QString source READ source NOTIFY questionEdited) ///< what the catalogue says of the value

public:
    explicit QuizAnimeController(QObject* parent = nullptr)
        : QuestionPartOf([](auto& question) { return &question.anime; }, parent)
    {
    }

    QUIZ_FIELD(QString, name)
    QUIZ_FIELD(QString, japanese)
    QUIZ_FIELD(QString, romaji)
    QUIZ_FIELD(QString, english)
    QUIZ_FIELD(QString, value)
    QUIZ_FIELD(int, tolerance)
    QUIZ_FIELD(QString, songName)
    QUIZ_FIELD(QString, artist)
    QUIZ_FIELD(int, songNumber)

    bool manga() const { return data().scope == QuizAnimeScope::manga; }
    QString origin() const;
    QString page() const;
    bool lacksNames() const { return data().attackNames().isEmpty(); }

    int kind() const { return int(animeKind()); }
    bool estimated() const { return estimate(animeKind()); }
    int unit() const;
    QString source() const;

private:
    QuizAnimeKind animeKind() const;
};

/// The kinds of questions about anime, by name.
class QuizAnimeKinds : public QObject
{
    Q_OBJECT
    QML_NAMED_ELEMENT(QuizAnimeKind)
    QML_SINGLETON

public:
    QUIZ_CASE(QuizAnimeKind, pictures)
    QUIZ_CASE(QuizAnimeKind, theme)
    QUIZ_CASE(QuizAnimeKind, attack)
    QUIZ_CASE(QuizAnimeKind, group)
};
