#pragma once

#include "sketch/rings/RingWork.h"
#include "sketch/views/SketchLayer.h"
#include "VelariUI/Ink/VelariInk.h"

/// The rings on a page, as they are seen and worked on.
class RingController : public SketchLayer
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(bool shown READ shown NOTIFY changed)  ///< a molecule takes the place of rings
    Q_PROPERTY(QString tool READ tool NOTIFY changed) ///< "ring", "bond" or "erase"
    Q_PROPERTY(int count READ count NOTIFY changed)   ///< corners of the ring, or lines of the bond
    Q_PROPERTY(QString status READ status NOTIFY changed)
    Q_PROPERTY(bool failed READ failed NOTIFY changed)
    Q_PROPERTY(bool correct READ correct NOTIFY changed)

    Q_PROPERTY(qsizetype rings READ rings NOTIFY changed)
    Q_PROPERTY(QList<InkLine> areas READ areas NOTIFY changed)
    Q_PROPERTY(QList<InkLine> lines READ lines NOTIFY changed)

public:
    using SketchLayer::SketchLayer;

    bool active() const override;
    bool shown() const { return workspace() && !workspace()->document().page().structure; }
    QString tool() const;
    int count() const { return m_work.tool().count; }
    QString status() const { return m_work.status(); }
    bool failed() const { return m_work.failed(); }
    bool correct() const { return m_work.correct(); }

    qsizetype rings() const { return m_work.sheet().rings.size(); }
    QList<InkLine> areas() const;
    QList<InkLine> lines() const;

    Q_INVOKABLE void chooseRing(int corners) { choose({RingTool::Kind::ring, corners}); }
    Q_INVOKABLE void chooseBond(int order) { choose({RingTool::Kind::bond, order}); }
    Q_INVOKABLE void chooseEraser() { choose({RingTool::Kind::erase, 0}); }

    // Places are in the view. Those that controls cover, as the frame of the palette does, are no places for rings.
    Q_INVOKABLE void hover(QPointF place, QRectF palette);
    Q_INVOKABLE void leave();
    Q_INVOKABLE void click(QPointF place, QRectF palette);
    Q_INVOKABLE void carry(int corners, QPointF place, QRectF palette);
    Q_INVOKABLE void putDown(QPointF place, QRectF palette);

    Q_INVOKABLE void step(int by);
    Q_INVOKABLE void enter();
    Q_INVOKABLE void check();

signals:
    void taken(); ///< a tool, for the sheet

protected:
    void follow() override;
    void drop() override { m_work.drop(); }
    void restart() override;
    void rescale() override { leave(); }

private:
    void choose(const RingTool& tool);
    void keep(RingWork::Made made);
    /// Nothing where no ring can be put.
    std::optional<QPointF> freePlace(QPointF place, const QRectF& palette) const;
    QPointF middle() const;

    RingWork m_work;
};
