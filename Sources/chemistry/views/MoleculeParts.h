#pragma once

#include <QAbstractListModel>
#include <QPointF>

/// A piece or a bond of a drawn molecule as a view shows it.
struct MoleculePart {
    Q_GADGET
    Q_PROPERTY(QPointF place MEMBER place CONSTANT) ///< its middle
    Q_PROPERTY(QString text MEMBER text CONSTANT)   ///< of a piece
    Q_PROPERTY(QString mark MEMBER mark CONSTANT)   ///< its configuration, if it has one
    Q_PROPERTY(QString spoken MEMBER spoken CONSTANT)
    Q_PROPERTY(bool picked MEMBER picked CONSTANT) ///< it waits for a second piece

public:
    QPointF place;
    QString text;
    QString mark;
    QString spoken;
    bool picked = false;

    friend bool operator==(const MoleculePart&, const MoleculePart&) = default;
};

/// The pieces or the bonds. A view keeps what it made for each place of the list, and the keyboard stays there.
class MoleculeParts : public QAbstractListModel
{
    Q_OBJECT

public:
    using QAbstractListModel::QAbstractListModel;

    void show(QList<MoleculePart> parts);

    int rowCount(const QModelIndex& parent = {}) const override { return parent.isValid() ? 0 : int(m_parts.size()); }
    QVariant data(const QModelIndex& index, int) const override { return QVariant::fromValue(m_parts[index.row()]); }
    QHash<int, QByteArray> roleNames() const override { return {{Qt::UserRole, "part"}}; }

private:
    QList<MoleculePart> m_parts;
};
