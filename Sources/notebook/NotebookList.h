#pragma once

#include "notebook/StudyBook.h"
#include "platform/KeyedList.h"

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

/// The folders of a notebook, each followed by its pages. A page may have the id of a folder.
class NotebookList : public KeyedValues<std::pair<bool, QUuid>, NotebookRow>
{
public:
    NotebookList() : KeyedValues("row") {}

    void show(const QList<NotebookRow>& rows)
    {
        QList<Row> keyed;
        for (const NotebookRow& row : rows)
            keyed.append({{row.folder, row.id}, row});
        KeyedValues::show(keyed);
    }
};
