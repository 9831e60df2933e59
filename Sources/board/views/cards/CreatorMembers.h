#pragma once

#include "model/views/ShownProject.h"
#include "questions/CreatorQuestion.h"

#include <QAbstractListModel>
#include <QtQml/qqml.h>

/// The questions of an opened stage in their order, as its card lists them.
class CreatorMembers : public QAbstractListModel
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(ProjectSession* session READ session WRITE setSession NOTIFY sessionChanged)
    Q_PROPERTY(qint64 stage READ stage WRITE setStage NOTIFY stageChanged)
    Q_PROPERTY(int count READ count NOTIFY countChanged)

public:
    enum Role {
        question = Qt::UserRole, ///< its id
        heading,
        spokenHeading,
        title, ///< empty where the kind says it all
        kindSymbol,
        color, ///< a property of VelariTheme
        summary,
        wholeSummary,
        hasNote,
        hasImage
    };
    Q_ENUM(Role)

    using QAbstractListModel::QAbstractListModel;

    ProjectSession* session() const { return m_project.session(); }
    void setSession(ProjectSession* session);
    qint64 stage() const { return m_stage; }
    void setStage(qint64 stage);

    int count() const { return int(m_rows.size()); }
    Q_INVOKABLE int place(qint64 question) const; ///< -1 when it isn't on the stage
    Q_INVOKABLE qint64 at(int place) const { return m_rows[size_t(place)].id; }

    int rowCount(const QModelIndex& parent = {}) const override { return parent.isValid() ? 0 : count(); }
    QVariant data(const QModelIndex& index, int role) const override;
    QHash<int, QByteArray> roleNames() const override;

signals:
    void sessionChanged();
    void stageChanged();
    void countChanged();

private:
    struct Row {
        qint64 id;
        Shared<CreatorQuestion> question;
    };
    std::vector<Row> current() const;
    void update();

    ShownProject m_project;
    qint64 m_stage = 0;
    std::vector<Row> m_rows;
};
