/*
 * Leads one formula from handwriting to checked text and on to its graph, keeping the progress in
 * a single State that reset() replaces as a whole. Strokes arrive through recognize(), called
 * directly or after a pause in the writing, are filtered by the selection and go to m_math; the
 * answer becomes the text for review. Reading and plotting share m_work and the busy flag, so only
 * one runs at a time. Coroutines check their stop token after each wait, before they touch the
 * state again.
 */
#include "sketch/formula/FormulaSession.h"

#include "platform/Plane.h"
#include "platform/Surroundings.h"

using namespace Qt::StringLiterals;

namespace {

constexpr double writingPause = 0.85; // seconds

} // namespace

FormulaSession::FormulaSession(Surroundings& surroundings, VudiriDuzu math, QObject* parent)
    : QObject(parent), m_surroundings(surroundings), m_math(std::move(math))
{
}

bool FormulaSession::Selection::includes(const SketchPage::Stroke& stroke) const
{
    // A stroke whose formula member is set never counts, so a formula already on the page isn't
    // read again.
    const bool handwriting = stroke.tool == SketchPage::Tool::pen || stroke.tool == SketchPage::Tool::line;
    const auto inside = [this](QPointF point) {
        // Points on the border count as inside. QRectF::contains would refuse an area without
        // width or height; these comparisons don't.
        return point.x() >= area->left() && point.x() <= area->right() && point.y() >= area->top()
               && point.y() <= area->bottom();
    };
    return handwriting && !stroke.formula && (!area || std::all_of(stroke.points.begin(), stroke.points.end(), inside));
}

bool FormulaSession::usable() const
{
    const QString& text = m_state.text;
    // A question mark stands where nothing was read, so the user must replace each one before the
    // text counts as usable.
    return !m_state.busy && !text.trimmed().isEmpty() && !text.contains(u'?')
           && characterCount(text) <= SketchPage::longestFormula;
}

void FormulaSession::setSelection(std::optional<Selection> selection)
{
    m_state.selection = std::move(selection);
    emit changed();
}

void FormulaSession::setText(const QString& text)
{
    // Ends the echo when a bound field writes back the text it was just notified of.
    if (text == m_state.text)
        return;
    m_state.text = text;
    emit changed();
}

void FormulaSession::setExpanded(bool expanded)
{
    if (expanded == m_state.expanded)
        return;
    m_state.expanded = expanded;
    emit changed();
}

void FormulaSession::reset()
{
    // Cancelled before the state is cleared, so that a late answer doesn't land in the fresh
    // state. m_putAside lies outside State and survives.
    m_pause.cancel();
    m_work.cancel();
    m_state = {};
    emit changed();
}

void FormulaSession::select()
{
    reset();
    // Must follow reset(), which clears the text. The exchange empties m_putAside, so a text is
    // given back once; without one the user starts by marking.
    m_state.text = std::exchange(m_putAside, {});
    m_state.phase = m_state.text.isEmpty() ? Phase::Selecting : Phase::Review;
    emit changed();
}

void FormulaSession::startAutomatic(qsizetype stroke)
{
    reset();
    m_state.automaticStart = stroke;
    emit changed();
}

void FormulaSession::finishStroke(const QList<SketchPage::Stroke>& strokes)
{
    // The start is an index into the page's strokes. With a start of 5, five strokes mean nothing
    // new yet; with seven, the last two are read.
    if (!m_state.automaticStart || *m_state.automaticStart >= strokes.size())
        return;
    const auto wait = [this, written = strokes.mid(*m_state.automaticStart)](std::stop_token stopped) -> QCoro::Task<> {
        const QFuture<void> pause = m_surroundings.after(writingPause);
        co_await pause;
        if (stopped.stop_requested())
            co_return;
        plane::Bounds bounds;
        for (const SketchPage::Stroke& stroke : written)
            bounds.addAll(stroke.points);
        // One point of margin gives a level stroke an area with height: from (10, 40) to (30, 40)
        // it becomes 9 to 31 by 39 to 41.
        m_state.selection = Selection{bounds.rect().adjusted(-1, -1, 1, 1)};
        recognize(written);
    };
    m_pause.start(++m_count, wait);
}

void FormulaSession::recognize(const QList<SketchPage::Stroke>& strokes)
{
    if (!m_state.selection || m_state.busy)
        return;
    QList<SketchPage::Stroke> meant;
    std::copy_if(strokes.begin(), strokes.end(), std::back_inserter(meant),
                 [this](const auto& stroke) { return m_state.selection->includes(stroke); });
    if (meant.isEmpty())
        return fail(u"Umschließe die ganze Formel."_s);
    // Checked here to give a message of its own; ink() would refuse 97 strokes too, but that would
    // end as "nothing recognised".
    if (meant.size() > VudiriDuzu::strokeLimit)
        return fail(u"Bitte nur eine kurze Formel markieren."_s);

    // Set before the start: a single dot has no extent and fails without any waiting, and its
    // outcome must not be overwritten by these lines.
    m_state.phase = Phase::Reading;
    m_state.busy = true;
    m_state.message.clear();
    m_work.start(++m_count, [this, meant](std::stop_token stopped) { return read(meant, std::move(stopped)); });
    emit changed();
}

QCoro::Task<> FormulaSession::read(QList<SketchPage::Stroke> strokes, std::stop_token stopped)
{
    auto reading = m_math.read(std::move(strokes), stopped);
    const auto formula = co_await reading;
    if (stopped.stop_requested())
        co_return;
    // Cleared for both outcomes, because fail() leaves busy as it is.
    m_state.busy = false;
    if (!formula || formula->suggestion.isEmpty()) {
        fail(u"Keine Formel erkannt. Markiere eine einzelne Zeile oder gib sie ein."_s);
        co_return;
    }
    m_state.text = formula->suggestion;
    m_state.uncertain = !formula->uncertain.isEmpty();
    m_state.phase = Phase::Review;
    emit changed();
}

void FormulaSession::write()
{
    m_state.phase = Phase::Review;
    emit changed();
}

void FormulaSession::graph(std::function<void(QList<QPointF>)> draw)
{
    // The phase stays as it is during a plot; busy alone shows that one is running.
    if (m_state.busy)
        return;
    m_state.busy = true;
    m_state.message.clear();
    m_work.start(++m_count, [this, draw](std::stop_token stopped) { return plot(draw, std::move(stopped)); });
    emit changed();
}

QCoro::Task<> FormulaSession::plot(std::function<void(QList<QPointF>)> draw, std::stop_token stopped)
{
    // The expression is passed by value, so typing on while the plot runs doesn't alter the graph.
    auto plotting = m_math.plot(m_state.text, stopped);
    const auto points = co_await plotting;
    if (stopped.stop_requested())
        co_return;
    m_state.busy = false;
    if (!points)
        m_state.message = u"Für einen Graphen gib ein Polynom in x bis Grad 8 ein, etwa x² + 1."_s;
    emit changed();
    // Comes last, so that draw meets a session that is no longer busy and has announced it.
    // Without points it isn't called.
    if (points)
        draw(*points);
}

void FormulaSession::finishInsertion(bool accepted)
{
    if (accepted)
        return reset();
    // Text and phase stay, so the user can try again without another reading.
    m_state.message = u"Einfügen fehlgeschlagen. Prüfe, ob das Blatt voll ist."_s;
    emit changed();
}

void FormulaSession::suspend()
{
    // An empty text doesn't replace one put aside earlier, so suspending twice loses nothing. This
    // has to happen before reset() clears the text.
    if (!m_state.text.isEmpty())
        m_putAside = m_state.text;
    reset();
}

void FormulaSession::fail(const QString& message)
{
    m_state.message = message;
    m_state.phase = Phase::Failed;
    emit changed();
}
