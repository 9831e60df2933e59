/*
 * Offers the widgets of a board's catalogue, narrowed down by a group and a query. Whatever may
 * alter the result, be it the board, its places, the query or the group, is announced as
 * soughtChanged, and that one signal makes follow() build the rows anew. add() hands a chosen
 * widget to the board's editing, whose draft also tells which offers are present.
 */
#include "widgets/views/WidgetBrowserController.h"

#include "VelariUI/Appearance/Alpha.h"
#include "VelariUI/Layout/Tokens.h"
#include "widgets/WidgetGrid.h"

WidgetBrowserController::WidgetBrowserController(QObject* parent) : KeyedValues("offer", parent)
{
    connect(this, &WidgetBrowserController::soughtChanged, this, &WidgetBrowserController::follow);
}

void WidgetBrowserController::setBoard(WidgetBoardController* board)
{
    if (!m_board.change(board, this))
        return;
    // The board's signals are passed on as soughtChanged, so QML reads groups and topic again
    // along with the offers.
    if (board)
        for (const auto change : {&WidgetBoardController::boardChanged, &WidgetBoardController::placesChanged})
            connect(board, change, this, &WidgetBrowserController::soughtChanged);
    emit soughtChanged();
}

QStringList WidgetBrowserController::groups() const
{
    QStringList groups;
    if (m_board && m_board->catalog())
        for (const WidgetSpec::Group group : m_board->catalog()->groups())
            groups.append(WidgetCatalog::label(group));
    return groups;
}

QString WidgetBrowserController::topic() const
{
    const auto topic =
        m_board && m_board->catalog() ? m_board->catalog()->selection().firstTopic() : std::optional<LearningTopic>();
    return topic ? topic->title : QString();
}

bool WidgetBrowserController::finds(const WidgetSpec& spec) const
{
    const QString group = WidgetCatalog::label(spec.group);
    // The group's name is searched too, so a query for it finds all of its widgets even if their
    // titles lack the word.
    const QString text = spec.title + u' ' + spec.detail + u' ' + group;
    return (m_group.isEmpty() || m_group == group) && (m_query.isEmpty() || findsText(text, m_query));
}

void WidgetBrowserController::follow()
{
    QList<Row> found;
    if (m_board && m_board->catalog()) {
        // While nothing is being arranged there is no draft, and no offer counts as present.
        const QList<WidgetTile> tiles = m_board->editing()->draft().value_or(QList<WidgetTile>());
        for (const WidgetSpec& spec : m_board->catalog()->entries())
            if (finds(spec))
                found.append({spec.id,
                              {.id = spec.id,
                               .title = spec.title,
                               .symbol = spec.symbol,
                               .detail = spec.detail,
                               .group = WidgetCatalog::label(spec.group),
                               .size = QStringLiteral("%1 × %2").arg(spec.width).arg(spec.height),
                               .color = int(tint(spec.group)),
                               .present = WidgetGrid::find(tiles, spec.id) != nullptr}});
    }
    show(found);
}

QList<InkLine> WidgetBrowserController::ring(double size, double part, const QColor& color)
{
    constexpr double width = VelariStroke::sampleProgress;
    const QRectF circle = QRectF(0, 0, size, size).adjusted(width / 2, width / 2, -width / 2, -width / 2);
    QPainterPath whole, done;
    whole.addEllipse(circle);
    // Angles begin at three o'clock and grow anticlockwise, so 90 is the top and a negative sweep
    // runs clockwise. A part of 0.25 sweeps -90 and ends at three o'clock.
    done.arcMoveTo(circle, 90);
    done.arcTo(circle, 90, -360 * part);
    return {{.path = whole, .color = withAlpha(color, VelariAlpha::sampleTint), .width = width},
            {.path = done, .color = color, .width = width}};
}

void WidgetBrowserController::add(const QString& widget)
{
    WidgetEditing& editing = *m_board->editing();
    // The catalogue closes even if the widget is not found in it; then nothing is added.
    editing.setPresenting(false);
    if (const WidgetSpec* spec = m_board->catalog()->find(widget))
        editing.add(*spec);
}
