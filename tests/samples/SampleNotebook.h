#pragma once

#include "notebook/NotebookWorkspace.h"

#include <QQmlParserStatus>
#include <QTemporaryDir>
#include <QtQml/qqml.h>

/// An open notebook.
class SampleNotebook : public QObject, public QQmlParserStatus
{
    Q_OBJECT
    Q_INTERFACES(QQmlParserStatus)
    QML_ELEMENT
    Q_PROPERTY(QString content MEMBER m_content) ///< "empty", "notes", or "year" with what somebody writes in one
    Q_PROPERTY(bool desk MEMBER m_desk)          ///< it is a study desk
    Q_PROPERTY(QString topic MEMBER m_topic)     ///< that a newcomer chose to write on at the desk
    Q_PROPERTY(NotebookWorkspace* notebook READ notebook NOTIFY opened)

public:
    using QObject::QObject;

    NotebookWorkspace* notebook() const { return m_notebook.get(); }
    QString projects() const { return m_folder.filePath(QStringLiteral("Projects")); }
    static StudyBook book(const QString& content);

    void classBegin() override {}
    void componentComplete() override;

signals:
    void opened();

private:
    QString m_content = QStringLiteral("notes");
    bool m_desk = false;
    QString m_topic;
    QTemporaryDir m_folder;
    std::unique_ptr<NotebookWorkspace> m_notebook;
};
