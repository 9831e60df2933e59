#pragma once

#include "learning/LearningMaterialDraft.h"
#include "questions/views/QuestionController.h"

#include <QQmlParserStatus>

/// A task that is being written, or only the aids of a question when one is given. The aids can be kept as templates
/// for others.
class LearningMaterialController : public QObject, public QQmlParserStatus
{
    Q_OBJECT
    Q_INTERFACES(QQmlParserStatus)
    QML_ELEMENT

    // What is written. It is looked at once, when this object is complete.
    Q_PROPERTY(LearningCollection* collection MEMBER m_collection NOTIFY changed)
    Q_PROPERTY(QuestionController* question MEMBER m_question NOTIFY changed)
    Q_PROPERTY(QUuid task MEMBER m_task) ///< one of the collection; without it a new one
    Q_PROPERTY(QString suggestedPrompt MEMBER m_suggestedPrompt)
    Q_PROPERTY(QString suggestedAnswer MEMBER m_suggestedAnswer)

    Q_PROPERTY(LearningMaterial material READ material NOTIFY changed)
    Q_PROPERTY(QString prompt READ prompt WRITE setPrompt NOTIFY changed)
    Q_PROPERTY(QString answer READ answer WRITE setAnswer NOTIFY changed)
    Q_PROPERTY(bool dirty READ dirty NOTIFY changed)
    Q_PROPERTY(bool startsAnew READ startsAnew NOTIFY changed) ///< learners begin again with what has changed
    Q_PROPERTY(bool exitRequested READ exitRequested NOTIFY changed)
    Q_PROPERTY(QString problem READ problem NOTIFY changed) ///< what keeps it from being saved; empty when nothing does
    Q_PROPERTY(QString message READ message NOTIFY changed) ///< what became of the last thing that was asked for

    Q_PROPERTY(bool templatesReadable READ templatesReadable NOTIFY changed)
    Q_PROPERTY(QStringList templates READ templates NOTIFY changed) ///< their names
    Q_PROPERTY(bool reusable READ reusable NOTIFY changed)          ///< the aids can become a template
    // A template that is to be replaced, or removed, as soon as the author has confirmed it.
    Q_PROPERTY(QString pendingTemplate READ pendingTemplate NOTIFY changed)
    Q_PROPERTY(bool pendingRemoval READ pendingRemoval NOTIFY changed)

public:
    LearningMaterialController() { begin({}); }

    QUIZ_FIELD(QString, basics)
    QUIZ_FIELD(QString, solution)
    QUIZ_FIELD(QString, probe)
    QUIZ_FIELD(QString, expected)
    QUIZ_FIELD(bool, graphic)
    QUIZ_FIELD(int, start)
    QUIZ_FIELD(int, end)
    QUIZ_FIELD(int, maximum)

    void classBegin() override {}
    void componentComplete() override;

    const LearningMaterial& material() const { return m_draft->value(); }
    QString prompt() const { return material().prompt; }
    void setPrompt(const QString& prompt);
    QString answer() const { return material().answer; }
    void setAnswer(const QString& answer);
    bool dirty() const { return m_draft->dirty(); }
    bool startsAnew() const { return dirty() && !m_draft->source().prompt.isEmpty(); }
    bool exitRequested() const { return dirty() && m_draft->exitRequested(); }
    QString problem() const;
    QString message() const { return m_message; }

    /// False when it was refused; `message` tells why.
    Q_INVOKABLE bool save();
    Q_INVOKABLE void discard() { m_draft->discard(); }

    bool templatesReadable() const { return m_collection && m_collection->library(); }
    QStringList templates() const;
    bool reusable() const;
    QString pendingTemplate() const { return m_pending ? m_pending->name : QString(); }
    bool pendingRemoval() const { return m_pending && !m_pending->with; }

    Q_INVOKABLE bool canName(const QString& name) const;
    Q_INVOKABLE void applyTemplate(const QString& name);
    /// Keeps the aids under this name, at once or when it is confirmed that they replace others.
    Q_INVOKABLE void storeTemplate(const QString& name);
    Q_INVOKABLE void removeTemplate(const QString& name);
    Q_INVOKABLE void confirmTemplate();
    Q_INVOKABLE void forgetTemplate();

signals:
    void changed();

private:
    const LearningAids& data() const { return material().aids; }
    template <class Edit>
    void edit(Edit edit)
    {
        LearningMaterial changed = material();
        edit(changed.aids);
        m_draft->setValue(changed);
    }

    void begin(const LearningMaterial& source);
    std::optional<LearningAids> templateOf(const QString& name) const;
    bool attach(const LearningAids& aids);
    void change(const LearningLibrary::Template& change);
    void say(const QString& message);

    QPointer<LearningCollection> m_collection;
    QPointer<QuestionController> m_question;
    QUuid m_task;
    QString m_suggestedPrompt, m_suggestedAnswer;

    std::unique_ptr<LearningMaterialDraft> m_draft;
    std::optional<LearningLibrary::Template> m_pending;
    QString m_message;
};
