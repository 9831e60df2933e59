#pragma once

#include "VelariUI/Pictures/PictureNode.h"

#include <QPointF>
#include <QSGTransformNode>

#include <vector>

/// Shows one picture several times, each so far from the one before. For large surfaces that repeat themselves: they
/// need no large picture, and aren't stretched from a small one, which takes long without a graphics card.
class RepeatedPicture : public QSGTransformNode // or software drawing wouldn't know where pictures lie that come later
{
public:
    explicit RepeatedPicture(QQuickWindow& window) : m_window(window) {}

    void show(const PictureSource& source, int count, QPointF step);

private:
    struct Copy {
        std::unique_ptr<QSGTransformNode> place;
        PictureNode* picture; ///< its child
    };

    QQuickWindow& m_window;
    std::vector<Copy> m_copies;
};
