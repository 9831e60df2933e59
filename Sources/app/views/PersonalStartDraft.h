#pragma once

#include "dashboard/PersonalStart.h"

#include <QtQml/qqml.h>

/// A tool of the workspace as views show it.
struct WorkspaceToolEntry {
    Q_GADGET
    Q_PROPERTY(QString name MEMBER name CONSTANT) ///< tells it from the others
    Q_PROPERTY(QString title MEMBER title CONSTANT)

public:
    QString name;
    QString title;
};

/// Tools under their heading.
struct WorkspaceToolGroup {
    Q_GADGET
    Q_PROPERTY(QString heading MEMBER heading CONSTANT)
    Q_PROPERTY(QList<WorkspaceToolEntry> tools MEMBER tools CONSTANT)

public:
    QString heading;
    QList<WorkspaceToolEntry> tools;
};

/// A personal start while its user edits it. Nothing of it is stored here.
class PersonalStartDraft : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("It comes with a personal start.")
    Q_PROPERTY(QStringList shown READ shown NOTIFY changed)                  ///< names of the tools that are seen
    Q_PROPERTY(bool sketchIsMissing READ sketchIsMissing NOTIFY changed) ///< for tools that are used in it

public:
    PersonalStartDraft(PersonalStart start, DashboardKind kind, QObject* parent = nullptr);

    const PersonalStart& start() const { return m_start; }
    void setStart(const PersonalStart& start);

    QStringList shown() const;
    bool sketchIsMissing() const;

    /// The tools that a person finds with a query; all of them without one.
    Q_INVOKABLE QList<WorkspaceToolGroup> find(const QString& query) const;
    Q_INVOKABLE void show(const QStringList& tools, bool visible);
    Q_INVOKABLE void showSketch() { show({records::textOf(WorkspaceTool::sketch)}, true); }
    /// Lets the roles alone decide again.
    Q_INVOKABLE void restoreSuggestion();

signals:
    void changed();

private:
    PersonalStart m_start;
    const DashboardKind m_kind;
};
