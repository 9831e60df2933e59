#pragma once

#include <QQuickItem>

/// The brand mark: four tiles, of which one turns away while a ribbon grows from its neighbour to it.
class TavvelMark : public QQuickItem
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(
        double progress READ progress WRITE setProgress NOTIFY progressChanged) ///< from 0, at rest, to 1, complete
    Q_PROPERTY(double whiteness READ whiteness WRITE setWhiteness NOTIFY whitenessChanged) ///< from 0, its own colour, to 1

public:
    explicit TavvelMark(QQuickItem* parent = nullptr);

    double progress() const { return m_progress; }
    void setProgress(double progress);
    double whiteness() const { return m_whiteness; }
    void setWhiteness(double whiteness);

signals:
    void progressChanged();
    void whitenessChanged();

protected:
    void geometryChange(const QRectF& now, const QRectF& before) override;

private:
    QQuickItem* m_canvas; ///< larger than the mark, whose turned tile leaves its square
    double m_progress = 0;
    double m_whiteness = 0;
};
