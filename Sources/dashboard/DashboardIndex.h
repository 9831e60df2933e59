#pragma once

#include "model/StudioMode.h"
#include "platform/EditorTrace.h"

#include <QDateTime>
#include <QUrl>

/// A saved project as the dashboard shows it.
struct DashboardProject {
    Q_GADGET
    Q_PROPERTY(QUuid id MEMBER id)
    Q_PROPERTY(QString title MEMBER title)
    Q_PROPERTY(QString modeName READ modeName)
    Q_PROPERTY(QString detail READ detail)
    Q_PROPERTY(int questions MEMBER questions)
    Q_PROPERTY(QDateTime modified MEMBER modified)
    Q_PROPERTY(QUrl image MEMBER image)
    Q_PROPERTY(QUrl fallbackImage MEMBER fallbackImage)
    Q_PROPERTY(QUrl customCover MEMBER customCover)

public:
    QUuid id; ///< also the name of its folder
    QString title;
    bool hasName = false; ///< without one the title says so
    StudioMode mode = StudioMode::classic;
    int questions = 0;
    int stages = 0; ///< those with at least one question
    QDateTime modified;
    QUrl image;         ///< the picture to show
    QUrl fallbackImage; ///< for an image that can't be read
    QUrl customCover;   ///< the project's own picture, whether it is shown or not; empty without one

    QString modeName() const;
    /// How much there is in it, in one line.
    QString detail() const;
    /// The title in lists where another project may have the same.
    QString rosterTitle(bool duplicate) const;

    friend bool operator==(const DashboardProject&, const DashboardProject&) = default;
};

/// All projects of an account.
struct DashboardIndex {
    QList<DashboardProject> projects;                ///< the one changed last comes first
    std::map<EditorTrace::Status, int> readFailures; ///< how many could not be read, and why
    int newer = 0;                                   ///< how many of them a later release has written

    int unreadable() const;
    /// One status for the whole of it.
    EditorTrace::Status readStatus() const;

    friend bool operator==(const DashboardIndex&, const DashboardIndex&) = default;
};
