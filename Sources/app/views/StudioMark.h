#pragma once

#include <QQuickItem>

/// The studio's emblem: a ring, open where a tail runs out of it, around a dot. It can be seen coming together.
class StudioMark : public QQuickItem
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(double size READ size WRITE setSize NOTIFY sizeChanged) ///< side of its square, in pixels
    Q_PROPERTY(double assembly READ assembly WRITE setAssembly NOTIFY assemblyChanged) ///< from 0, nothing, to 1, whole

public:
    explicit StudioMark(QQuickItem* parent = nullptr);

    double size() const { return implicitWidth(); }
    double assembly() const { return m_assembly; }
    void setSize(double size);
    void setAssembly(double assembly);

signals:
    void sizeChanged();
    void assemblyChanged();

protected:
    void geometryChange(const QRectF& now, const QRectF& before) override;

private:
    QQuickItem* m_canvas; ///< larger than the mark, whose tail comes from beyond its square
    double m_assembly = 1;
};
