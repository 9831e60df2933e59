#pragma once

#include <QImage>
#include <QPropertyAnimation>
#include <QQuickItem>

/// Fades from one appearance to the next, whatever stands in the window: it lays the old picture of the window over
/// the new one and lets it vanish. A window has one, above everything else.
class VelariThemeTransition : public QQuickItem
{
    Q_OBJECT
    QML_ELEMENT

public:
    explicit VelariThemeTransition(QQuickItem* parent = nullptr);

protected:
    QSGNode* updatePaintNode(QSGNode* old, UpdatePaintNodeData*) override;

private:
    void keepOldPicture();
    void fade();

    QImage m_oldPicture;
    QPropertyAnimation m_fading;
};
