#pragma once

#include "board/views/cards/CreatorCard.h"

#include <QAbstractListModel>

/// The cards in view, as a list for the views that show them. A card whose floor goes out of view is kept for the next
/// one that comes in, so that moving over a large board makes no new views.
class BoardCards : public QAbstractListModel
{
    Q_OBJECT
    QML_ANONYMOUS

public:
    enum Role { cardRole = Qt::UserRole, inViewRole };

    using QAbstractListModel::QAbstractListModel;

    /// Shows these and no others. While the board is moved, those that come into view take no more than a part of the
    /// frame, and the rest comes with the next one; but not the one that is to have the keyboard. Gives whether all are
    /// there.
    bool show(const std::vector<BoardCard>& cards);
    /// Makes a card ahead, for the next floor that comes into view, of all that there are. Gives whether it did; a few
    /// are enough.
    bool prepare(qsizetype floors);

    /// None while it is out of view.
    Q_INVOKABLE CreatorCard* card(qint64 floor) const;

    int rowCount(const QModelIndex& parent = {}) const override { return parent.isValid() ? 0 : int(m_rows.size()); }
    QVariant data(const QModelIndex& index, int role) const override;
    QHash<int, QByteArray> roleNames() const override { return {{cardRole, "card"}, {inViewRole, "inView"}}; }

signals:
    void made(CreatorCard* card);

private:
    struct Row {
        CreatorCard* card;
        bool inView;
    };
    std::vector<int> leave(const std::vector<BoardCard>& cards);
    void bring(const BoardCard& card, std::vector<int>& free);
    void make(const BoardCard& card, bool inView);
    void setInView(int row, bool inView);
    bool isNearestPort(const CreatorCard& card, CreatorFloorSide side, QPointF way) const;

    std::vector<Row> m_rows;
    QHash<qint64, int> m_places; ///< of the cards in view, by floor
};
