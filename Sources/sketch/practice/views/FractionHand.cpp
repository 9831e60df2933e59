/*
 * Turns handwriting into a proposed answer for the learning session. move() collects points,
 * lift() makes a stroke of them, and read() hands all strokes to the reader, whose changes arrive
 * in follow(). If the reading is a plain number or fraction, it goes into the answer and is
 * remembered in m_proposal, so that forget() can take it back without touching what the learner
 * typed. A reader is made only when surroundings and session are both set.
 */
#include "sketch/practice/views/FractionHand.h"

#include "VelariUI/Appearance/Theme.h"

#include <QRegularExpression>

using namespace Qt::StringLiterals;
using Phase = FormulaSession::Phase;

FractionHand::~FractionHand() = default;

void FractionHand::setSurroundings(Surroundings* surroundings)
{
    m_surroundings = surroundings;
    begin();
}

void FractionHand::setSession(LearningSession* session)
{
    if (!m_session.change(session, this))
        return;
    if (session) {
        connect(session, &LearningSession::answerChanged, this, &FractionHand::changed);
        connect(session, &LearningSession::taskBegun, this, &FractionHand::takeNewSheet);
    }
    begin();
}

void FractionHand::begin()
{
    m_reader.reset();
    if (m_surroundings && m_session) {
        m_reader = std::make_unique<FormulaSession>(*m_surroundings, VudiriDuzu{m_session->program()});
        connect(m_reader.get(), &FormulaSession::changed, this, &FractionHand::follow);
    }
    emit changed();
}

/// A number that was checked would be read again as a part of the next one.
void FractionHand::takeNewSheet()
{
    m_strokes.clear();
    m_points.clear();
    m_proposal.reset();
    if (m_reader)
        m_reader->reset();
    emit changed();
}

void FractionHand::setDrawing(bool drawing)
{
    if (std::exchange(m_drawing, drawing) == drawing)
        return;
    m_points.clear();
    // Switching off stops a reading in progress. Switching on reads the strokes again, but only
    // while the answer is empty, so typed text stays.
    if (m_reader && !drawing)
        m_reader->reset();
    else if (m_session && m_session->answer().isEmpty())
        read();
    emit changed();
}

QList<InkLine> FractionHand::lines() const
{
    QList<QList<QPointF>> strokes;
    for (const SketchPage::Stroke& stroke : m_strokes)
        strokes.append(stroke.points);
    // The stroke still being drawn comes last; it is empty between strokes and then skipped below.
    strokes.append(m_points);
    QList<InkLine> lines;
    for (const QList<QPointF>& points : strokes) {
        if (points.isEmpty())
            continue;
        InkLine line{.color = VelariTheme::text(), .width = 2};
        // A lone point is doubled, so that a tap gives a line of no length instead of a path
        // without any segment.
        line.path.addPolygon(points.size() > 1 ? points : QList{points[0], points[0]});
        lines.append(line);
    }
    return lines;
}

void FractionHand::move(QPointF place)
{
    // The first point of a stroke withdraws the old proposal, as the number is about to change.
    if (m_points.isEmpty())
        forget();
    m_points.append(place);
    emit changed();
}

void FractionHand::lift(QPointF place)
{
    if (m_points.isEmpty())
        return;
    m_points.append(place);
    // The exchange also empties m_points, which is how the next move() knows that a new stroke
    // begins.
    m_strokes.append({.tool = SketchPage::Tool::pen, .width = 3, .points = std::exchange(m_points, {})});
    read();
}

void FractionHand::takeBack()
{
    if (!m_strokes.isEmpty())
        m_strokes.removeLast();
    read();
}

void FractionHand::clear()
{
    m_strokes.clear();
    read();
}

/// Takes a proposal back that the learner has left as it was.
void FractionHand::forget()
{
    if (m_reader)
        m_reader->reset();
    // Without a proposal the comparison fails and the answer stays. It also stays when the learner
    // has made "3/4" of a proposed "3/5".
    const auto proposal = std::exchange(m_proposal, std::nullopt);
    if (m_session && proposal == m_session->answer())
        m_session->setAnswer({});
}

void FractionHand::read()
{
    // Has to come first: with the old proposal gone, an answer that isn't empty is the learner's
    // own, and nothing is read over it.
    forget();
    if (m_reader && !m_strokes.isEmpty() && m_session->answer().isEmpty()) {
        m_reader->startAutomatic(0);
        // The reader was just reset, so it gets all strokes and not only the latest.
        m_reader->finishStroke(m_strokes);
    }
    emit changed();
}

void FractionHand::follow()
{
    // Only a certain reading is proposed, only once, and only into an empty answer; text typed
    // while the reader worked is kept.
    if (m_drawing && !m_proposal && m_reader->phase() == Phase::Review && !m_reader->uncertain()
        && m_session->answer().isEmpty()) {
        // Set before the answer, so that status() already finds the two equal when the change of
        // answer is announced.
        m_proposal = suggestion(m_reader->text());
        if (m_proposal)
            m_session->setAnswer(*m_proposal);
    }
    emit changed();
}

std::optional<QString> FractionHand::suggestion(QString reading)
{
    // The whole reading has to match: "(-3)/(4)" becomes "-3/4" and "2,5" stays as it is, while
    // "x+1" or a negative denominator gives nothing.
    static const QRegularExpression fraction(u"\\A\\((-?[0-9]+)\\)/\\(([0-9]+)\\)\\z"_s);
    static const QRegularExpression number(u"\\A-?[0-9]+(?:[/.,][0-9]+)?\\z"_s);
    reading.replace(QChar(0x2212), u'-'); // the minus of formulas
    if (const auto match = fraction.match(reading); match.hasMatch())
        return match.captured(1) + u'/' + match.captured(2);
    return number.match(reading).hasMatch() ? std::optional(reading) : std::nullopt;
}

QString FractionHand::status() const
{
    if (m_strokes.isEmpty())
        return u"Antwort mit Maus oder Stift schreiben"_s;
    // Having no reader counts as failed and returns below, so the later uses of m_reader are
    // reached only with one.
    const Phase phase = m_reader ? m_reader->phase() : Phase::Failed;
    if (phase == Phase::Failed || (phase == Phase::Review && !suggestion(m_reader->text())))
        return u"Unklar. Bitte eintippen."_s;
    if (phase == Phase::Reading || (phase == Phase::Idle && m_reader->automatic()))
        return u"Wird erkannt …"_s;
    if (m_proposal && m_proposal == m_session->answer())
        return u"Erkannt. Bitte kontrollieren."_s;
    // Reached among others when the learner has changed the proposal, or typed an answer before
    // anything was proposed.
    return u"Im Textfeld korrigierbar"_s;
}
