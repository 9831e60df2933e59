#pragma once

#include "notebook/NotebookWorkspace.h"

#include <QPointer>
#include <QQmlParserStatus>
#include <QtQml/qqml.h>

/// The scratch sheets of the task that is being practised, the topmost last. Each keeps its view when another comes to
/// the top.
class PracticeSketches : public QAbstractListModel, public QQmlParserStatus
{
    Q_OBJECT
    Q_INTERFACES(QQmlParserStatus)
    QML_ELEMENT
    // Given once, when it is made: another task has other sheets.
    Q_PROPERTY(NotebookWorkspace* notebook MEMBER m_notebook NOTIFY given REQUIRED) ///< where they are kept
    Q_PROPERTY(QString topic MEMBER m_topic NOTIFY given REQUIRED)                  ///< the id of what is practised
    Q_PROPERTY(QString prompt MEMBER m_prompt NOTIFY given REQUIRED)                ///< of the task

public:
    using QAbstractListModel::QAbstractListModel;

    void classBegin() override {}
    void componentComplete() override;

    Q_INVOKABLE void add();
    Q_INVOKABLE void update(const TaskSheet& sheet);
    Q_INVOKABLE void raise(const TaskSheet& sheet);
    Q_INVOKABLE void remove(const TaskSheet& sheet);
    Q_INVOKABLE void copy(const TaskSheet& sheet);

    int rowCount(const QModelIndex& parent = {}) const override { return parent.isValid() ? 0 : int(m_sheets.size()); }
    QVariant data(const QModelIndex& index, int role) const override;
    QHash<int, QByteArray> roleNames() const override { return {{Qt::UserRole, "sheet"}}; }

signals:
    void given();

private:
    SketchTask task() const { return {m_topic, m_prompt}; }
    int rowOf(const TaskSheet& sheet) const;
    void store();

    QPointer<NotebookWorkspace> m_notebook;
    QString m_topic;
    QString m_prompt;
    QList<TaskSheet> m_sheets;
};
