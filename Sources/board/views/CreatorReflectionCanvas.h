#pragma once

#include "board/routes/CreatorReflections.h"
#include "board/views/BoardCanvas.h"

#include <QTimer>

class Surroundings;

/// Lets light run along the threads and around the cards of a board at rest.
class CreatorReflectionCanvas : public BoardCanvas
{
    Q_OBJECT
    QML_ELEMENT

public:
    explicit CreatorReflectionCanvas(QQuickItem* parent = nullptr);

protected:
    void componentComplete() override;
    void itemChange(ItemChange change, const ItemChangeData& data) override;
    QSGNode* updatePaintNode(QSGNode* old, UpdatePaintNodeData*) override;

private:
    /// Draws the light of this moment and comes back when there is more to see.
    void look();

    Surroundings* m_surroundings = nullptr;
    std::optional<CreatorReflections> m_reflections;
    CreatorReflections::Moment m_moment;
    QTimer m_again;
    QTimer m_moving; ///< runs while the window is being moved
};
