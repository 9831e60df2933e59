#pragma once

#include <QQuickItem>

/// Lays out the answers of a question in columns of one width, fewer where they would be narrower than `leastWidth`. A
/// last row that isn't full stands in the middle.
class QuizAnswerGrid : public QQuickItem
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(int columns MEMBER m_columns NOTIFY changed)
    Q_PROPERTY(double leastWidth MEMBER m_leastWidth NOTIFY changed) ///< of a column
    Q_PROPERTY(double rowSpacing MEMBER m_rowSpacing NOTIFY changed)

public:
    static constexpr double columnSpacing = 9;

    explicit QuizAnswerGrid(QQuickItem* parent = nullptr);

    /// The places of so many items; `height` tells how high one is.
    static QList<QRectF> frames(double width, int columns, double rowSpacing, int count,
                                const std::function<double(int item, double width)>& height);

signals:
    void changed();

protected:
    void componentComplete() override;
    void itemChange(ItemChange change, const ItemChangeData& data) override;
    void geometryChange(const QRectF& now, const QRectF& before) override;
    void updatePolish() override;

private:
    int m_columns = 1;
    double m_leastWidth = 0;
    double m_rowSpacing = 9;
};
