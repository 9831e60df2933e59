#pragma once

#include <QColor>
#include <QFont>
#include <QQuickItem>

/// Draws a named symbol, "checkmark.circle" for example, as large as fits, in one colour. symbols.txt lists the names.
/// People who hear the studio get the text beside it, or the Accessible.name of the control it stands in.
class VelariIcon : public QQuickItem
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QString symbol READ symbol WRITE setSymbol NOTIFY symbolChanged) ///< its name
    Q_PROPERTY(QColor color READ color WRITE setColor NOTIFY colorChanged)      ///< the text colour unless set
    Q_PROPERTY(double size READ size WRITE setSize NOTIFY sizeChanged)          ///< side of the square, in pixels
    Q_PROPERTY(QFont font READ font WRITE setFont NOTIFY fontChanged)           ///< sets the size that goes with a text

public:
    explicit VelariIcon(QQuickItem* parent = nullptr);

    QString symbol() const { return m_symbol; }
    QColor color() const;
    double size() const { return implicitWidth(); }
    QFont font() const { return m_font; }

    void setSymbol(const QString& symbol);
    void setColor(const QColor& color);
    void setSize(double size);
    void setFont(const QFont& font);

signals:
    void symbolChanged();
    void colorChanged();
    void sizeChanged();
    void fontChanged();

protected:
    QSGNode* updatePaintNode(QSGNode* old, UpdatePaintNodeData*) override;
    void geometryChange(const QRectF& now, const QRectF& before) override;
    void itemChange(ItemChange change, const ItemChangeData& data) override;

private:
    void redraw();

    QString m_symbol;
    QColor m_color;
    QFont m_font;
    bool m_changed = true;
};
