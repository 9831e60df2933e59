#pragma once

#include "chemistry/views/MoleculeSpaceController.h"
#include "platform/Followed.h"

#include <QHash>
#include <QPainterPath>
#include <QQuickPaintedItem>

/// Draws a molecule in space.
class MoleculeScene : public QQuickPaintedItem
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(MoleculeSpaceController* space READ space WRITE setSpace NOTIFY spaceChanged)
    Q_PROPERTY(bool symbols MEMBER m_symbols NOTIFY symbolsChanged) ///< shows what each atom is

public:
    explicit MoleculeScene(QQuickItem* parent = nullptr);

    MoleculeSpaceController* space() const { return m_space; }
    void setSpace(MoleculeSpaceController* space);

    void paint(QPainter* painter) override;
    void draw(QPainter& painter, const SpatialPicture& picture, const MoleculePose& pose, const QSizeF& size);

signals:
    void spaceChanged();
    void symbolsChanged();

private:
    void drawAtom(QPainter& painter, const SpatialPicture::Shape& shape, const std::string& atom);

    Followed<MoleculeSpaceController> m_space;
    bool m_symbols = true;
    QHash<QString, QPainterPath> m_letters; ///< the outlines of symbols: letters of every size would be made anew
};
