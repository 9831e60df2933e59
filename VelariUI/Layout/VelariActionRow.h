#pragma once

#include <QQuickItem>

/// Lays its items out in a row and goes on below where the row is full. Items of a line share their middle.
class VelariActionRow : public QQuickItem
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(double spacing MEMBER m_spacing NOTIFY changed)         ///< between neighbours
    Q_PROPERTY(double lineSpacing MEMBER m_lineSpacing NOTIFY changed) ///< between lines

public:
    explicit VelariActionRow(QQuickItem* parent = nullptr);

signals:
    void changed();

protected:
    void componentComplete() override;
    void itemChange(ItemChange change, const ItemChangeData& data) override;
    void geometryChange(const QRectF& now, const QRectF& before) override;
    void updatePolish() override;

private:
    QList<QList<QQuickItem*>> lines() const;

    double m_spacing = 12;
    double m_lineSpacing = 9;
};
