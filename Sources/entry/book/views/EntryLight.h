#pragma once

#include "VelariUI/Pictures/PassingPicture.h"

/// The green light that fills a panel once the welcome book has given way, and the window while the studio arrives.
class EntryLight : public PassingPicture
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QSizeF inset MEMBER m_inset NOTIFY insetChanged) ///< how much of the item it leaves free at each side

public:
    explicit EntryLight(QQuickItem* parent = nullptr);

    using Picture = std::shared_ptr<const QImage>;

    /// The light in a frame of this size, which lasts as long as somebody keeps it.
    static Picture picture(QSize size);

    void paint(QPainter* painter) override;

signals:
    void insetChanged();

private:
    QSizeF m_inset{0, 0};
};
