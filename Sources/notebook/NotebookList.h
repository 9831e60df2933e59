#pragma once

#include "notebook/StudyBook.h"

#include <QAbstractListModel>

/// A folder or one of its pages, as the list of the notebook shows it.
struct NotebookRow {
    Q_GADGET
    Q_PROPERTY(QUuid id MEMBER id CONSTANT)
    Q_PROPERTY(bool folder MEMBER folder CONSTANT)
    Q_PROPERTY(QString title MEMBER title CONSTANT)
    Q_PROPERTY(QString symbol MEMBER symbol CONSTANT)
    Q_PROPERTY(QString color MEMBER color CONSTANT) ///< of a folder, as CreatorFloorColor stores it; empty without one
    Q_PROPERTY(bool selected MEMBER selected CONSTANT)

public:
    QUuid id;
    bool folder = false;
    QString title;
    QString symbol;
    QString color;
    bool selected = false;

    bool operator==(const NotebookRow&) const = default;
};

/// The folders of a notebook, each followed by its pages. Whoever is still there keeps its view, and with that the
/// keyboard.
class NotebookList : public QAbstractListModel
{
    Q_OBJECT

public:
    using QAbstractListModel::QAbstractListModel;

    void show(const QList<NotebookRow>& rows);

    int rowCount(const QModelIndex& parent = {}) const override { return parent.isValid() ? 0 : int(m_rows.size()); }
    QVariant data(const QModelIndex& index, int role) const override;
    QHash<int, QByteArray> roleNames() const override { return {{Qt::UserRole, "row"}}; }

private:
    void removeFrom(int row, int count);

    QList<NotebookRow> m_rows;
};
