/*
 * Places child items in centred rows and reports the height they need. Changes to properties,
 * children or width only request a polish, so several of them lead to one layout pass.
 * updatePolish() then picks the number of columns, lets frames() compute the places, and applies
 * them. frames() touches no item itself; it learns heights through a callback.
 */
#include "questions/classic/views/QuizAnswerGrid.h"

QuizAnswerGrid::QuizAnswerGrid(QQuickItem* parent) : QQuickItem(parent)
{
    connect(this, &QuizAnswerGrid::changed, this, &QQuickItem::polish);
}

// Needs at least one column: with 0 it would divide by zero and the loop would never advance.
QList<QRectF> QuizAnswerGrid::frames(double width, int columns, double rowSpacing, int count,
                                     const std::function<double(int item, double width)>& height)
{
    // A width of 309 with 3 columns leaves (309 - 2 * 9) / 3 = 97 for each.
    const double column = std::max(0.0, (width - (columns - 1) * columnSpacing) / columns);
    const double step = column + columnSpacing;
    QList<QRectF> frames;
    double y = 0;
    for (int first = 0; first < count; first += columns) {
        const int inRow = std::min(columns, count - first);
        // Half the width of the empty columns goes to the left. With columns of 97 and a step of
        // 106, one item in a row of three starts at 106 * 2 / 2 = 106, two start at 53.
        const double shift = step * (columns - inRow) / 2;
        double tallest = 0;
        for (int i = 0; i < inRow; ++i) {
            frames.append(QRectF(shift + step * i, y, column, height(first + i, column)));
            tallest = std::max(tallest, frames.back().height());
        }
        y += tallest + rowSpacing;
    }
    return frames;
}

void QuizAnswerGrid::componentComplete()
{
    QQuickItem::componentComplete();
    updatePolish(); // a size to begin with for the layout around it
}

void QuizAnswerGrid::itemChange(ItemChange change, const ItemChangeData& data)
{
    if (change == ItemChildAddedChange) {
        connect(data.item, &QQuickItem::implicitHeightChanged, this, &QQuickItem::polish);
        connect(data.item, &QQuickItem::visibleChanged, this, &QQuickItem::polish);
        polish();
    }
    if (change == ItemChildRemovedChange) {
        // A removed child may live on elsewhere and must no longer trigger a layout here.
        data.item->disconnect(this);
        polish();
    }
    QQuickItem::itemChange(change, data);
}

void QuizAnswerGrid::geometryChange(const QRectF& now, const QRectF& before)
{
    QQuickItem::geometryChange(now, before);
    // The height is left out because it doesn't enter the layout, and setImplicitHeight() in
    // updatePolish() can change it.
    if (now.width() != before.width())
        polish();
}

void QuizAnswerGrid::updatePolish()
{
    // Those of a Repeater stand in its order, whichever came first. The Repeater itself takes no place.
    QList<QQuickItem*> items;
    for (QQuickItem* item : childItems())
        if (item->isVisible() && !item->inherits("QQuickRepeater"))
            items.append(item);
    // The last column needs no spacing after it, so one is added to the width. For 309 and a least
    // width of 100 this is 318 / 109, so 2 columns fit. The lower limit of 1.0 keeps the divisor
    // positive.
    const int fitting = int((width() + columnSpacing) / std::max(m_leastWidth + columnSpacing, 1.0));
    // One column remains even where the least width doesn't fit.
    const int columns = std::clamp(fitting, 1, std::max(m_columns, 1));
    const auto frames =
        QuizAnswerGrid::frames(width(), columns, m_rowSpacing, int(items.size()), [&](int i, double width) {
            items[i]->setWidth(width); // its height may follow
            return items[i]->implicitHeight();
        });
    // Taken from the frames, so the spacing after the last row isn't counted.
    double bottom = 0;
    for (qsizetype i = 0; i < items.size(); ++i) {
        items[i]->setPosition(frames[i].topLeft());
        items[i]->setHeight(frames[i].height());
        bottom = std::max(bottom, frames[i].bottom());
    }
    setImplicitHeight(bottom);
}
