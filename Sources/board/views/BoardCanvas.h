#pragma once

#include "board/surface/CreatorBoardPicture.h"
#include "VelariUI/Ink/InkMaterial.h"

#include <QQuickItem>

/// What the canvases of the board have in common: they draw their part of one picture, and the colours follow the
/// appearance. They take no clicks and aren't read out.
class BoardCanvas : public QQuickItem
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("Use one of the canvases.")
    Q_PROPERTY(std::shared_ptr<const CreatorBoardPicture> picture READ picture WRITE setPicture NOTIFY pictureChanged)

public:
    using Picture = std::shared_ptr<const CreatorBoardPicture>;

    explicit BoardCanvas(QQuickItem* parent = nullptr);

    const Picture& picture() const { return m_picture; }
    void setPicture(const Picture& picture);

signals:
    void pictureChanged();

private:
    Picture m_picture;
};

/// How the board lies in the view that ink is drawn in.
InkView inkView(const CreatorBoardPicture& picture);
