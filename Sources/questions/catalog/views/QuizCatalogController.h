#pragma once

#include "questions/views/QuestionPart.h"

/// The film, the series or the song that a question is about.
class QuizCatalogController : public QuestionPartOf<QuizCatalogState>
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(bool hasItem READ hasItem NOTIFY changed) ///< it was chosen from a catalogue
    Q_PROPERTY(QString note READ note NOTIFY changed)
    Q_PROPERTY(QString page READ page NOTIFY changed) ///< of the chosen entry
    Q_PROPERTY(QString pageTitle READ pageTitle NOTIFY changed)
    Q_PROPERTY(QString pageLicense READ pageLicense NOTIFY changed) ///< empty where the catalogue asks for none
    Q_PROPERTY(QStringList cast READ cast NOTIFY changed)           ///< who plays whom

    // These depend on the whole question.
    Q_PROPERTY(QList<int> scopes READ scopes NOTIFY questionEdited) ///< QuizCatalogScopes in which it can be searched
    Q_PROPERTY(bool numeric READ numeric NOTIFY questionEdited)
    Q_PROPERTY(int unit READ unit NOTIFY questionEdited) ///< of a number, an AbsoluteEstimateUnit
    Q_PROPERTY(bool asksRole READ asksRole NOTIFY questionEdited)
    Q_PROPERTY(QString roleProblem READ roleProblem NOTIFY questionEdited)
    Q_PROPERTY(QString label READ label NOTIFY questionEdited) ///< of its answer
    Q_PROPERTY(QString hint READ hint NOTIFY questionEdited)
    Q_PROPERTY(bool hasClip READ hasClip NOTIFY questionEdited)
    Q_PROPERTY(bool video READ video NOTIFY questionEdited)
    Q_PROPERTY(bool hasPictures READ hasPictures NOTIFY questionEdited)
    Q_PROPERTY(QString fileSolution READ fileSolution NOTIFY questionEdited) ///< that the clip's file offers
    Q_PROPERTY(bool titleOffered READ titleOffered NOTIFY questionEdited)    ///< as the solution, which it isn't yet
    Q_PROPERTY(bool offersChoices READ offersChoices NOTIFY questionEdited)  ///< wrong answers
    Q_PROPERTY(bool lacksChoices READ lacksChoices NOTIFY questionEdited)

public:
    explicit QuizCatalogController(QObject* parent = nullptr)
        : QuestionPartOf([](auto& question) { return &question.catalog; }, parent)
    {
    }

    QUIZ_FIELD(QString, title)
    QUIZ_FIELD(QString, role)
    QUIZ_FIELD(QString, value)
    QUIZ_FIELD(int, tolerance)

    bool hasItem() const { return data().item.has_value(); }
    QString note() const { return data().item ? data().item->note : QString(); }
    QString page() const { return data().item ? data().item->page.toString(QUrl::FullyEncoded) : QString(); }
    QString pageTitle() const;
    QString pageLicense() const;
    QStringList cast() const;
    Q_INVOKABLE void chooseCredit(int credit);

    QList<int> scopes() const;
    bool numeric() const { return ::numeric(kind()); }
    int unit() const;
    bool asksRole() const { return kind() == QuizCatalogKind::actor; }
    QString roleProblem() const;
    QString label() const;
    QString hint() const;
    bool hasClip() const { return clip(kind()).has_value(); }
    bool video() const { return clip(kind()) == QuizMediaKind::video; }
    bool hasPictures() const { return kind() == QuizCatalogKind::pictures; }
    QString fileSolution() const;
    Q_INVOKABLE void takeFileSolution();
    bool titleOffered() const;
    Q_INVOKABLE void takeTitle();
    bool offersChoices() const;
    bool lacksChoices() const;
    Q_INVOKABLE void suggestChoices();

    // What a search in a scope is called.
    Q_INVOKABLE static QString scopeTitle(int scope);
    Q_INVOKABLE static QString provider(int scope);
    Q_INVOKABLE static QString attribution(int scope);
    Q_INVOKABLE static QString license(int scope);

private:
    QuizCatalogKind kind() const;
};
