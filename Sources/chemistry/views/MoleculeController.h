#pragma once

#include "chemistry/MoleculeEditor.h"
#include "chemistry/views/MoleculeParts.h"

#include <QtQml/qqml.h>
#include <QVariantList>

/// A piece that can be placed.
struct MoleculeOffer {
    Q_GADGET
    Q_PROPERTY(QString piece MEMBER piece CONSTANT)
    Q_PROPERTY(QString title MEMBER title CONSTANT)

public:
    QString piece;
    QString title;
};

/// A drawn molecule as a layer of a page shows it and changes it. The page hands it the molecule, and is told of edits.
class MoleculeController : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(MoleculeSheet sheet READ sheet WRITE setSheet NOTIFY changed)
    /// What a student is to draw. Without it, whoever draws is the author.
    Q_PROPERTY(MoleculeSheet target READ target WRITE setTarget RESET resetTarget NOTIFY changed)
    Q_PROPERTY(double zoom READ zoom WRITE setZoom NOTIFY changed)
    Q_PROPERTY(QPointF origin READ origin WRITE setOrigin NOTIFY changed) ///< where the sheet's lies in the layer

    Q_PROPERTY(QAbstractItemModel* pieces READ pieces CONSTANT)
    Q_PROPERTY(QAbstractItemModel* bonds READ bonds CONSTANT)

    Q_PROPERTY(QString guidance READ guidance NOTIFY changed) ///< what happened, or what can be done
    Q_PROPERTY(bool notified READ notified NOTIFY changed)    ///< something happened
    Q_PROPERTY(bool correct READ correct NOTIFY changed)      ///< it was checked and is right
    Q_PROPERTY(bool student READ student NOTIFY changed)
    Q_PROPERTY(bool polymer READ polymer NOTIFY changed)

    // The chosen tool, as the palette shows it.
    Q_PROPERTY(bool selecting READ selecting NOTIFY changed)
    Q_PROPERTY(bool erasing READ erasing NOTIFY changed)
    Q_PROPERTY(QString placing READ placing NOTIFY changed) ///< the piece, as it is written
    Q_PROPERTY(int bond READ bond NOTIFY changed)           ///< the order of the bonds it sets; 0 for none
    Q_PROPERTY(QString marking READ marking NOTIFY changed) ///< what it tells about space; empty for other tools
    Q_PROPERTY(bool stocked READ stocked NOTIFY changed)    ///< there are pieces to place

public:
    explicit MoleculeController(QObject* parent = nullptr);

    const MoleculeSheet& sheet() const { return m_editor.sheet(); }
    void setSheet(const MoleculeSheet& sheet);
    MoleculeSheet target() const { return m_editor.target().value_or(MoleculeSheet()); }
    void setTarget(const MoleculeSheet& target);
    void resetTarget();
    double zoom() const { return m_zoom; }
    void setZoom(double zoom);
    QPointF origin() const { return m_origin; }
    void setOrigin(const QPointF& origin);
    QAbstractItemModel* pieces() { return &m_pieces; }
    QAbstractItemModel* bonds() { return &m_bonds; }
    QString guidance() const { return m_editor.guidance(); }
    bool notified() const { return m_editor.status().message.has_value(); }
    bool correct() const { return m_editor.status().correct; }
    bool student() const { return m_editor.target().has_value(); }
    bool polymer() const { return sheet().polymer; }
    bool selecting() const { return m_editor.tool().as<MoleculeTool::Select>(); }
    bool erasing() const { return m_editor.tool().as<MoleculeTool::Erase>(); }
    QString placing() const;
    int bond() const;
    QString marking() const;
    bool stocked() const { return !student() || !m_editor.inventory().empty(); }

    Q_INVOKABLE void select() { choose({}); }
    Q_INVOKABLE void place(const QString& piece) { choose({MoleculeTool::Place{piece.toStdString()}}); }
    Q_INVOKABLE void connectBy(int order) { choose({MoleculeTool::Connect{order}}); }
    Q_INVOKABLE void label(const QString& letter);
    Q_INVOKABLE void wedge(bool toward) { choose({MoleculeTool::Wedge{toward}}); }
    Q_INVOKABLE void planar() { choose({MoleculeTool::Planar()}); }
    Q_INVOKABLE void erase() { choose({MoleculeTool::Erase()}); }

    /// The pieces that can be placed, without isotopes.
    Q_INVOKABLE QVariantList offers() const;
    /// The elements of which isotopes can be placed.
    Q_INVOKABLE QStringList isotopes() const;
    Q_INVOKABLE QVariantList isotopesOf(const QString& element) const;

    Q_INVOKABLE void tapFree(const QPointF& point);
    Q_INVOKABLE void tapPiece(int piece);
    Q_INVOKABLE void tapBond(int bond);
    /// Shows a piece so far from its place, until it is dropped there.
    Q_INVOKABLE void drag(int piece, const QPointF& distance);
    Q_INVOKABLE void drop();
    Q_INVOKABLE void changePolymer();
    Q_INVOKABLE void grade();

    // For hands on the keyboard.

    /// Where the next piece has room, beside the last one and in that part of the layer if it can be.
    Q_INVOKABLE QPointF freePlace(const QRectF& seen) const;
    /// The piece that lies next in a direction; -1 where there is none.
    Q_INVOKABLE int nextPiece(int piece, const QPointF& direction) const;

    QPointF placeOf(int piece) const; ///< in the layer

signals:
    void changed();
    void edited(const MoleculeSheet& sheet); ///< by the user
    void answered(const QString& message);   ///< what the user did, though perhaps in the words of the last time

private:
    void choose(MoleculeTool tool);
    template <class Action>
    void edit(Action action);
    void update();
    QVariantList offersWhere(const std::function<bool(const std::string&)>& fits) const;

    MoleculeEditor m_editor;
    MoleculeParts m_pieces;
    MoleculeParts m_bonds;
    double m_zoom = 1;
    QPointF m_origin;
    int m_dragged = -1;
    QPointF m_distance;
};
