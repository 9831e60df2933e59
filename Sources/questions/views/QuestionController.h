#pragma once

#include "model/views/ShownProject.h"

#include <QtQml/qqml.h>
#include <QVariant>

/// A question of the open project as its editor shows it. What is changed here goes into the project at once.
class QuestionController : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(ProjectSession* session READ session WRITE setSession NOTIFY sessionChanged)
    Q_PROPERTY(qint64 question READ question WRITE setQuestion NOTIFY questionChanged) ///< its id

    Q_PROPERTY(QString kind READ kind NOTIFY changed)
    Q_PROPERTY(QString category READ category NOTIFY changed)
    Q_PROPERTY(QString color READ color NOTIFY changed) ///< a property of VelariTheme
    Q_PROPERTY(QString prompt READ prompt WRITE setPrompt NOTIFY changed)
    Q_PROPERTY(QString placeholder READ placeholder NOTIFY changed)        ///< for the prompt
    Q_PROPERTY(QVariantList pictures READ pictures NOTIFY picturesChanged) ///< the one beside the prompt, or its set
    /// The place that the next chosen picture is for: a free one if there is any; -1 where the kind shows none.
    Q_PROPERTY(int imageSlot READ imageSlot NOTIFY changed)
    Q_PROPERTY(bool several READ takesSeveral NOTIFY changed) ///< it has a set of pictures

public:
    using QObject::QObject;

    ProjectSession* session() const { return m_project.session(); }
    void setSession(ProjectSession* session);
    qint64 question() const { return m_id; }
    void setQuestion(qint64 id);

    QString kind() const { return m_question->module.title(); }
    QString category() const { return records::textOf(m_question->module.category()); }
    QString color() const { return records::textOf(::color(m_question->module.category())); }
    QString prompt() const { return m_question->prompt(); }
    void setPrompt(const QString& prompt);
    QString placeholder() const { return m_question->module.placeholder(); }
    const QVariantList& pictures() const { return m_pictures; }
    int imageSlot() const;
    bool takesSeveral() const { return m_question->module.usesImageSlots() && m_question->visual.assets.size() > 1; }

    /// Takes away the only picture.
    Q_INVOKABLE void removePicture();

signals:
    void sessionChanged();
    void questionChanged();
    void changed();
    void picturesChanged();

private:
    void update();

    ShownProject m_project;
    qint64 m_id = 0;
    Shared<CreatorQuestion> m_question; ///< as it was last, also when it has disappeared
    QVariantList m_pictures;
};
