/*
 * Keeps as many copies as asked for, reusing those it has, and sets the place and picture of each.
 */
#include "VelariUI/Pictures/RepeatedPicture.h"

void RepeatedPicture::show(const PictureSource& source, int count, QPointF step)
{
    if (m_copies.size() > std::size_t(count))
        m_copies.resize(std::size_t(count));
    while (m_copies.size() < std::size_t(count)) {
        auto place = std::make_unique<QSGTransformNode>();
        // m_copies owns this node; without the line its parent would delete it too. The picture
        // below it is still deleted by its own parent.
        place->setFlag(OwnedByParent, false);
        auto* picture = new PictureNode(m_window);
        place->appendChildNode(picture);
        appendChildNode(place.get());
        m_copies.push_back({std::move(place), picture});
    }
    for (std::size_t i = 0; i < m_copies.size(); ++i) {
        QMatrix4x4 place;
        place.translate(float(double(i) * step.x()), float(double(i) * step.y()));
        if (m_copies[i].place->matrix() != place)
            m_copies[i].place->setMatrix(place);
        m_copies[i].picture->show(source);
    }
}
