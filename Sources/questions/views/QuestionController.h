#pragma once

#include "platform/Shared.h"
#include "questions/CreatorQuestion.h"
#include "questions/views/QuestionFields.h"
#include "questions/views/QuestionViews.h"

#include <QtQml/qqml.h>
#include <QUrl>

/// A question as views show and change it: a copy of its own here, one of the open project in ProjectQuestion. Editors
/// and try-outs know nothing else, so they serve both.
///
/// Its own fields and those that all kinds share are properties here; every family adds a QuestionPart for its part.
class QuestionController : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    /// Counts its changes. A binding that calls a function of the question, or of a part, names it too: what the function
    /// looks at is hidden from QML.
    Q_PROPERTY(int revision MEMBER m_revision NOTIFY changed)

    // What its kind says.
    Q_PROPERTY(QString kind READ kind NOTIFY changed) ///< as people read it
    Q_PROPERTY(QString category READ category NOTIFY changed)
    Q_PROPERTY(int color READ color NOTIFY changed) ///< of VelariTheme.inks
    Q_PROPERTY(QString placeholder READ placeholder NOTIFY changed)
    Q_PROPERTY(QString editor READ editor NOTIFY changed) ///< the view in which this kind is written
    Q_PROPERTY(bool canBeTried READ canBeTried NOTIFY changed)
    Q_PROPERTY(int promptForm READ promptForm NOTIFY changed) ///< a PromptForm
    Q_PROPERTY(int promptLines READ promptLines NOTIFY changed)
    Q_PROPERTY(bool promptRequired READ promptRequired NOTIFY changed)
    Q_PROPERTY(QString solutionTitle READ solutionTitle NOTIFY changed) ///< of the answer that is typed
    Q_PROPERTY(bool allowsImage READ allowsImage NOTIFY changed)
    Q_PROPERTY(bool offersMultiple READ offersMultiple NOTIFY changed)
    Q_PROPERTY(bool fixedChoices READ fixedChoices NOTIFY changed)

    // What follows from what is written.
    Q_PROPERTY(QString title READ title NOTIFY changed)
    Q_PROPERTY(QString summary READ summary NOTIFY changed) ///< how much there is of it: "3 Lücken"
    Q_PROPERTY(bool multiple READ multiple NOTIFY changed)  ///< several answers may be right
    Q_PROPERTY(int minimumAnswers READ minimumAnswers NOTIFY changed)
    Q_PROPERTY(int maximumAnswers READ maximumAnswers NOTIFY changed)
    Q_PROPERTY(bool canAddAnswer READ canAddAnswer NOTIFY changed)
    // What an author can put right with one click.
    Q_PROPERTY(bool needsSingleAnswer READ needsSingleAnswer NOTIFY changed)
    Q_PROPERTY(bool lacksAnswers READ lacksAnswers NOTIFY changed)
    Q_PROPERTY(bool needsBinaryRepair READ needsBinaryRepair NOTIFY changed)

    Q_PROPERTY(QString prompt READ prompt WRITE setPrompt NOTIFY changed)
    Q_PROPERTY(QString noteText READ noteText WRITE setNoteText NOTIFY changed)
    Q_PROPERTY(bool hasHint READ hasHint NOTIFY changed)
    Q_PROPERTY(bool hasNote READ hasNote NOTIFY changed)
    Q_PROPERTY(bool hasImage READ hasImage NOTIFY imageChanged)
    Q_PROPERTY(QImage image READ image NOTIFY imageChanged) ///< beside the prompt

public:
    using QObject::QObject;

    const CreatorQuestion& data() const { return *m_question; }

    /// The one door for changes. The edit gets a copy, which is taken whole, unless the edit gives false or has changed
    /// nothing. Tells whether it was.
    template <class Edit>
    bool edit(Edit&& edit)
    {
        Shared<CreatorQuestion> copy = m_question;
        if constexpr (std::is_same_v<decltype(edit(copy.edit())), bool>) {
            if (!edit(copy.edit()))
                return false;
        } else {
            edit(copy.edit());
        }
        if (records::Codec<CreatorQuestion>::same(*copy, *m_question))
            return false;
        store(std::move(copy));
        return true;
    }
    /// Shows a copy of this question from now on.
    void show(Shared<CreatorQuestion> question);

    QUIZ_CHOICE(answerMode)
    QUIZ_FIELD(QString, hint)
    QUIZ_FIELD(QString, source)
    QUIZ_FIELD(QString, suffix)
    QUIZ_FIELD(QString, destination)
    QUIZ_FIELD(bool, antonym)
    QUIZ_FIELD(bool, multipleWords)
    QUIZ_FIELD(int, seconds)

    QString kind() const { return data().module.title(); }
    QString category() const { return records::textOf(data().module.category()); }
    int color() const { return int(::color(data().module.category())); }
    QString placeholder() const { return data().module.placeholder(); }
    QString editor() const { return editorOf(data().module); }
    bool canBeTried() const { return !trialFormOf(data()).view.isEmpty(); }
    int promptForm() const { return promptFieldOf(data().module).form; }
    int promptLines() const { return promptFieldOf(data().module).lines; }
    bool promptRequired() const { return promptFieldOf(data().module).required; }
    QString solutionTitle() const;
    bool allowsImage() const { return data().module.allowsPromptImage(); }
    bool offersMultiple() const { return data().module.offersMultiple(); }
    bool fixedChoices() const { return data().module.fixedChoices(); }

    QString title() const { return data().title(); }
    QString summary() const;
    bool multiple() const { return data().multiple(); }
    int minimumAnswers() const { return int(data().minimumAnswers()); }
    int maximumAnswers() const { return int(data().maximumAnswers()); }
    bool canAddAnswer() const { return data().canAddAnswer(); }
    bool needsSingleAnswer() const { return data().needsSingleAnswer(); }
    bool lacksAnswers() const { return data().lacksAnswers(); }
    bool needsBinaryRepair() const { return data().needsBinaryRepair(); }

    QString prompt() const { return data().prompt(); }
    void setPrompt(const QString& prompt);
    QString noteText() const { return data().noteText(); }
    void setNoteText(const QString& note);
    bool hasHint() const { return !data().hint.isEmpty(); }
    bool hasNote() const { return !data().noteText().isEmpty(); }
    bool hasImage() const { return !data().image.isNull(); }
    QImage image() const { return data().image.picture(); }
    Q_INVOKABLE void removeImage();
    /// Files were dropped on a place for pictures. False when they don't lie on this computer.
    Q_INVOKABLE bool dropImages(int slot, const QList<QUrl>& files);

    Q_INVOKABLE void addAnswer();
    Q_INVOKABLE void fillAnswers(); ///< as many empty ones as there must be
    Q_INVOKABLE void selectAnswerMode(int mode);
    Q_INVOKABLE void selectMultipleWords(bool multiple); ///< of words that mean the same, one or several are right
    Q_INVOKABLE void repairBinaryChoices();

signals:
    /// It is another question now. Parts of it follow this signal: bindings hear of `changed` before any other listener
    /// does, and would find them as they were.
    void replaced();
    void changed();
    void imageChanged();
    /// The author wants to choose pictures, or has dropped these files, for the places from this one on.
    void imagesWanted(int slot);
    void imagesDropped(int slot, const QList<QUrl>& files);

protected:
    virtual void store(Shared<CreatorQuestion> question) { show(std::move(question)); }

private:
    Shared<CreatorQuestion> m_question;
    int m_revision = 0;
};

/// How a prompt is written, by name.
class PromptForms : public QObject
{
    Q_OBJECT
    QML_NAMED_ELEMENT(PromptForm)
    QML_SINGLETON

public:
    QUIZ_CASE(PromptField, text)
    QUIZ_CASE(PromptField, quote)
    QUIZ_CASE(PromptField, places)
    QUIZ_CASE(PromptField, step)
};
