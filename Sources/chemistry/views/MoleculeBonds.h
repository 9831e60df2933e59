#pragma once

#include "chemistry/views/MoleculeController.h"
#include "platform/Followed.h"

#include <QQuickPaintedItem>

/// Draws the bonds of a molecule. It lies over the part of its layer in which there are some, so that a small molecule
/// in a large window takes little memory.
class MoleculeBonds : public QQuickPaintedItem
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(MoleculeController* molecule READ molecule WRITE setMolecule NOTIFY moleculeChanged)

public:
    explicit MoleculeBonds(QQuickItem* parent = nullptr);

    MoleculeController* molecule() const { return m_molecule; }
    void setMolecule(MoleculeController* molecule);

    void paint(QPainter* painter) override;

signals:
    void moleculeChanged();

private:
    void lieOverBonds();

    Followed<MoleculeController> m_molecule;
};
