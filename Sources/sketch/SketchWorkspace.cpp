/*
 * Joins a page's document with a formula session, a camera and the drawing tools, and turns the
 * movements of a hand into edits. A stroke goes through press, drag and release: drag lets m_draft
 * grow, and release hands it to the document. Edits pass through commit, which turns away those
 * that don't belong to the current subject. During a trial the document tells the page shown apart
 * from the author's, and m_authorCamera keeps the author's view for the way back.
 */
#include "sketch/SketchWorkspace.h"

#include "chemistry/ChemistryCatalogue.h"

#include <QPointer>

using namespace Qt::StringLiterals;
using Stroke = SketchPage::Stroke;

namespace {

constexpr double thin = 2;
constexpr double thickest = 5;
constexpr double belowFrame = 38; // where a formula stands that was read from handwriting

// Whatever is neither a stroke nor a construction counts as chemistry, so a new kind of edit ends
// up there unless it gets a case of its own.
bool belongsTo(SketchWorkspace::Subject subject, const SketchHistory::Edit& edit)
{
    using Subject = SketchWorkspace::Subject;
    if (std::holds_alternative<SketchHistory::Stroke>(edit)
        || std::holds_alternative<SketchHistory::RemoveStroke>(edit))
        return subject == Subject::Drawing;
    if (std::holds_alternative<SketchHistory::Construction>(edit))
        return subject == Subject::Geometry;
    return subject == Subject::Chemistry;
}

} // namespace

SketchWorkspace::SketchWorkspace(Surroundings& surroundings, const QString& path, VudiriDuzu math, Tools tools,
                                 QObject* parent)
    : QObject(parent), m_document(path), m_formula(surroundings, std::move(math)), m_tools(tools)
{
    // The connections are made before the document is opened, so that nothing it reports is
    // missed, even if it reports at once.
    connect(&m_document, &SketchDocument::pageChanged, this, &SketchWorkspace::pageChanged);
    connect(&m_document, &SketchDocument::stateChanged, this, &SketchWorkspace::stateChanged);
    connect(&m_document, &SketchDocument::opened, this, &SketchWorkspace::begin);
    connect(&m_document, &SketchDocument::failed, this, [this](const QString& message) { tell(m_failure, message); });
    connect(&m_formula, &FormulaSession::changed, this, &SketchWorkspace::viewChanged);
    ::detach(m_document.open());
}

/// Starts with what the page holds already.
void SketchWorkspace::begin()
{
    const SketchPage& page = m_document.page();
    const bool rings = page.rings && !page.rings->rings.isEmpty();
    // Chemistry comes before geometry on a page that holds both. Content whose tools are switched
    // off is passed over, and with nothing left the subject stays Drawing.
    if (m_tools.chemistry && (page.coordination || page.structure || rings))
        m_subject = Subject::Chemistry;
    else if (m_tools.geometry && page.geometry)
        m_subject = Subject::Geometry;
    emit toolsChanged();
    emit pageChanged(); // what can be done with it depends on the subject
    fitView();
}

bool SketchWorkspace::commit(const SketchHistory::Edit& edit)
{
    // The subject asked for is the visible one, so edits of a hidden kind are refused. A stroke
    // that carries a formula needs the formula tools as well.
    const auto* stroke = std::get_if<SketchHistory::Stroke>(&edit);
    if (!belongsTo(subject(), edit) || (stroke && stroke->stroke.formula && !m_tools.formulas))
        return false;
    return m_document.commit(edit);
}

// Ways out

QString SketchWorkspace::error() const
{
    // Both texts can stand at once, the document's first. The line break is added only when
    // neither is empty.
    return m_failure + (m_failure.isEmpty() || m_error.isEmpty() ? u""_s : u"\n"_s) + m_error;
}

void SketchWorkspace::tell(QString& place, const QString& message)
{
    // The new message is stored in any case, but the signal is sent only if it differs from the
    // old one.
    if (std::exchange(place, message) != message)
        emit stateChanged();
}

void SketchWorkspace::setAsking(bool asking)
{
    if (asking == m_asking)
        return;
    m_asking = asking;
    emit stateChanged();
}

void SketchWorkspace::save()
{
    if (titled() && !m_formula.busy()) // what it reads would be lost
        ::detach(saveAndClose());
}

QCoro::Task<> SketchWorkspace::saveAndClose()
{
    const QPointer self(this);
    auto saving = m_document.save();
    const bool saved = co_await saving;
    // The workspace may be gone after the wait. A save that failed leaves the page open.
    if (self && saved)
        emit closed();
}

void SketchWorkspace::leave()
{
    if (saving())
        return;
    // A stroke that is still being drawn is committed here, before changed() is asked. Otherwise
    // the page could close without asking about it.
    release(); // the pen may still be down
    if (trying())
        endTrial();
    else if (m_document.changed())
        setAsking(true);
    else
        emit closed();
}

void SketchWorkspace::discard()
{
    m_document.discard();
    emit closed();
}

void SketchWorkspace::changeVersion()
{
    if (saving() || !parted())
        return;
    release(); // the pen may still be down
    emit pageWanted(m_document.otherVersion());
}

// Each call undoes the first of these that applies. During a trial the subject isn't dropped; the
// call goes on to leave, which ends the trial.
void SketchWorkspace::escape()
{
    if (m_space)
        setSpace(false);
    else if (!m_formula.resting())
        m_formula.reset();
    else if (m_moving)
        setMoving(false);
    else if (subject() != Subject::Drawing && !trying())
        select(Subject::Drawing);
    else
        leave();
}

// Tools

SketchWorkspace::Subject SketchWorkspace::visible(Subject subject) const
{
    const bool shown =
        (subject != Subject::Geometry || m_tools.geometry) && (subject != Subject::Chemistry || m_tools.chemistry);
    return shown ? subject : Subject::Drawing;
}

SketchWorkspace::Subject SketchWorkspace::subject() const { return visible(m_subject); }

void SketchWorkspace::select(Subject subject)
{
    m_formula.reset();
    m_draft.reset();
    m_moving = false;
    m_subject = subject;
    // Choosing chemistry again resumes a trial that setTools had paused. The author's camera is
    // kept before fitView overwrites it, so that endTrial can bring it back.
    if (subject == Subject::Chemistry && m_document.trialPaused()) {
        m_document.pauseTrial(false);
        m_authorCamera = m_camera;
        fitView();
    }
    emit toolsChanged();
    emit draftChanged();
    emit pageChanged(); // what can be done with it depends on the subject
}

void SketchWorkspace::setTools(Tools tools)
{
    m_tools = tools;
    if (!tools.formulas) {
        m_formula.suspend();
        m_marking = false;
    }
    // These differ once the new tools hide the current subject: with m_subject at Chemistry and
    // chemistry switched off, subject() gives Drawing. What belonged to the hidden subject is then
    // put away.
    if (subject() != m_subject) {
        // What was typed so far is kept aside, and askForTask proposes it again.
        if (m_editingTask)
            m_pendingInstruction = m_instruction;
        m_editingTask = false;
        m_space = false;
        m_moving = false;
        m_tool = SketchPage::Tool::pen;
        m_subject = Subject::Drawing;
        // The trial is paused, not ended, and the author's view returns in the meantime.
        if (trying()) {
            m_camera = m_authorCamera;
            m_document.pauseTrial(true);
        }
    }
    emit toolsChanged();
    emit viewChanged();
    emit pageChanged();
}

QVariantList SketchWorkspace::drawingTools()
{
    QVariantList tools;
    for (const SketchPage::Tool tool : records::allCases<SketchPage::Tool>)
        tools.append(QVariantMap{{u"name"_s, records::textOf(tool)}, {u"symbol"_s, symbol(tool)}});
    return tools;
}

void SketchWorkspace::setTool(int tool)
{
    m_formula.reset();
    // The number is a place in allCases, the order in which drawingTools lists them. tool() gives
    // the value of the enum instead, so the cases have to count up from 0 in that same order.
    m_tool = records::allCases<SketchPage::Tool>.at(std::size_t(tool));
    emit toolsChanged();
}

void SketchWorkspace::changeInk()
{
    m_ink = (m_ink + 1) % int(SketchPage::inks);
    emit toolsChanged();
}

void SketchWorkspace::setThick(bool thick)
{
    m_thick = thick;
    emit toolsChanged();
}

void SketchWorkspace::setMoving(bool moving)
{
    m_moving = moving;
    emit toolsChanged();
}

void SketchWorkspace::setSpace(bool space)
{
    // Switching on works only in chemistry; switching off works everywhere.
    m_space = space && subject() == Subject::Chemistry;
    emit toolsChanged();
}

MoleculeSheet SketchWorkspace::spatial() const
{
    // A structure comes before rings. Rings that yield no carbon graph give an empty molecule.
    const SketchPage& page = m_document.shown();
    if (page.structure)
        return *page.structure;
    return page.rings ? page.rings->carbonGraph().value_or(MoleculeSheet()) : MoleculeSheet();
}

void SketchWorkspace::step(bool back)
{
    m_formula.reset();
    m_document.step(back);
    emit replaced();
    if (subject() == Subject::Chemistry)
        fitView();
}

QString SketchWorkspace::example() const
{
    const SketchPage& page = m_document.page();
    if (subject() == Subject::Geometry && (!page.geometry || page.geometry->steps.isEmpty()))
        return u"Sechseck laden"_s;
    if (subject() == Subject::Chemistry && !page.structure && (!page.rings || page.rings->rings.isEmpty()))
        return u"Beispiel laden"_s;
    return {};
}

void SketchWorkspace::loadExample()
{
    if (subject() == Subject::Geometry)
        commit(SketchHistory::Construction{GeometrySheet::example()});
    else
        commit(SketchHistory::Molecule{RingSheet::example()});
    showAnew();
}

void SketchWorkspace::showAnew()
{
    fitView();
    setMoving(false);
    emit replaced();
}

void SketchWorkspace::loadSubstance(const QString& id)
{
    const auto& substances = ChemistryCatalogue::bundled().items();
    const auto substance = std::find_if(substances.begin(), substances.end(),
                                        [name = id.toStdString()](const auto& item) { return item.id == name; });
    if (substance == substances.end())
        return;
    // The three parts of the edit are structure, rings and task. A substance with a ring size
    // fills only the rings, so no molecule or task is handed on with it.
    if (const auto corners = substance->ringSize()) {
        RingSheet rings;
        rings.add(RingGeometry::centered(*corners, {}));
        return replaceChemistry({{}, rings, {}});
    }
    if (auto structure = substance->structure())
        return replaceChemistry({std::move(structure), {}, substance->prompt()});
    setError(u"Die Stoffvorlage konnte nicht geladen werden."_s);
}

void SketchWorkspace::changeBuilding()
{
    replaceChemistry({molecular() ? std::nullopt : std::optional(MoleculeSheet()), {}, {}});
}

void SketchWorkspace::replaceChemistry(SketchHistory::Chemistry chemistry)
{
    // Asked here although commit checks the subject too: a refused call then leaves the error, the
    // camera and what was begun on the page as they are.
    if (subject() != Subject::Chemistry || trying())
        return;
    commit(std::move(chemistry));
    setError({});
    showAnew();
}

void SketchWorkspace::setMolecule(const MoleculeSheet& molecule)
{
    // The edit carries the task along with the molecule, so the page's own is handed back with it.
    // In a trial none is given.
    commit(SketchHistory::Chemistry{molecule, {}, trying() ? std::nullopt : m_document.page().task});
}

void SketchWorkspace::setComplex(const QVariant& draft)
{
    const bool kept = draft.canConvert<CoordinationDraft>();
    commit(SketchHistory::Coordination{kept ? std::optional(draft.value<CoordinationDraft>()) : std::nullopt});
}

// View

void SketchWorkspace::setViewport(QSizeF size)
{
    if (size == m_viewport)
        return;
    m_viewport = size;
    if (m_fitting)
        fitView();
    emit viewChanged();
}

void SketchWorkspace::zoomTo(double zoom)
{
    m_camera.zoomTo(zoom);
    emit viewChanged();
}

void SketchWorkspace::pinch(QPointF way, double factor, QPointF anchor)
{
    // zoomTo wants the anchor by its way from the middle of the view: in a view of 800 by 600 an
    // anchor at (500, 300) becomes (100, 0). The shift is added first, so that the zoom scales an
    // offset that already holds it.
    const QPointF middle = origin() - m_camera.offset;
    m_camera.offset += way;
    m_camera.zoomTo(factor * zoom(), anchor - middle);
    emit viewChanged();
}

void SketchWorkspace::fitView()
{
    // Without a size the framing is only provisional. The flag makes setViewport call this again
    // as soon as a size arrives.
    m_fitting = m_viewport.isEmpty();
    SketchCamera::Reserve reserve;
    if (subject() == Subject::Geometry)
        reserve.left = 74;
    else if (subject() == Subject::Chemistry && !trying())
        reserve.left = 292;
    if (subject() == Subject::Chemistry && m_document.shown().structure)
        reserve.bottom = 44;
    m_camera = SketchCamera::framing(content(), m_viewport, reserve);
    emit viewChanged();
}

plane::Bounds SketchWorkspace::content() const
{
    // Drawing adds nothing here, and for empty bounds framing gives a fresh camera with zoom 1 and
    // no offset.
    plane::Bounds bounds;
    const SketchPage& page = m_document.shown();
    if (subject() == Subject::Geometry && page.geometry)
        bounds.addAll(page.geometry->framingPoints().value_or(QList<QPointF>()));
    if (subject() == Subject::Chemistry && page.structure)
        bounds.addAll(page.structure->points);
    if (subject() == Subject::Chemistry && page.rings)
        for (const RingSheet::Ring& ring : page.rings->rings)
            bounds.addAll(ring);
    return bounds;
}

QRectF SketchWorkspace::frame() const
{
    const auto& selection = m_formula.selection();
    if (!selection || !selection->area)
        return {};
    // From page to view: with the origin at (400, 300) and zoom 2, an area at (10, 20) of 50 by 30
    // becomes a frame at (420, 340) of 100 by 60.
    return {origin() + zoom() * selection->area->topLeft(), zoom() * selection->area->size()};
}

// A hand on the sheet

void SketchWorkspace::press(QPointF place)
{
    // m_pressed stays where the hand came down and is the start of strokes and marks, while
    // m_panned follows the hand as the sheet moves.
    m_pressed = place;
    m_panned = place;
    // Dragging begins with the press itself, so a tap with the pen makes a stroke too: its draft
    // holds the same point twice.
    if (loaded())
        drag(place);
}

void SketchWorkspace::drag(QPointF place)
{
    if (m_formula.phase() == FormulaSession::Phase::Selecting)
        return mark(place);
    if (const auto start = m_formula.automaticStart(); start && !m_draft) {
        // Whoever writes on is not done yet.
        m_formula.startAutomatic(*start);
        m_tool = SketchPage::Tool::pen;
        emit toolsChanged();
    }
    // While the formula session is at work, a drag neither moves the sheet nor draws.
    if (m_formula.phase() != FormulaSession::Phase::Idle)
        return;
    if (m_moving || (subject() == Subject::Drawing && m_tool == SketchPage::Tool::hand)) {
        // Only the way since the last call is added: a hand going from 100 to 103 and on to 110
        // moves the sheet by 3 and then by 7.
        m_camera.offset += place - std::exchange(m_panned, place);
        emit viewChanged();
    } else if (subject() == Subject::Drawing) {
        draw(place);
    }
}

void SketchWorkspace::mark(QPointF place)
{
    m_marking = true;
    m_formula.setSelection(FormulaSession::Selection{QRectF(toPage(m_pressed), toPage(place)).normalized()});
}

void SketchWorkspace::draw(QPointF place)
{
    // Tool, ink and width are settled with the first point and hold for the whole stroke.
    if (!m_draft)
        m_draft = Stroke{m_tool, m_ink, m_thick ? thickest : thin, {toPage(m_pressed)}};
    // The pen collects each place it passes. The other tools keep two points, the start and the
    // latest place, so their shape is replaced with each drag.
    if (m_draft->tool == SketchPage::Tool::pen)
        m_draft->points.append(toPage(place));
    else
        m_draft->points = {toPage(m_pressed), toPage(place)};
    emit draftChanged();
}

void SketchWorkspace::release()
{
    m_marking = false;
    emit viewChanged();
    if (!m_draft)
        return;
    const Stroke stroke = *std::exchange(m_draft, std::nullopt);
    // Asked before the commit, because afterwards the page may already hold the stroke and the
    // answer would be about a second one.
    const bool fits = m_document.page().hasRoomFor(stroke);
    commit(SketchHistory::Stroke{stroke});
    setError(fits ? QString() : u"Das Blatt ist voll."_s);
    emit draftChanged();
    // The lines are read after the commit, so that they include the stroke just accepted.
    m_formula.finishStroke(m_document.page().lines);
}

void SketchWorkspace::takeBack()
{
    // The draft is dropped before release is called, which then finds none and commits nothing.
    if (std::exchange(m_draft, std::nullopt)) {
        emit draftChanged();
        m_formula.finishStroke(m_document.page().lines); // what was written before is still to be read
    }
    release();
}

// Formulas

void SketchWorkspace::toggleFormula()
{
    if (m_formula.resting())
        m_formula.select();
    else
        m_formula.reset();
}

// A selection without an area stands for all strokes, and frame() is empty for it.
void SketchWorkspace::selectAllStrokes() { m_formula.setSelection(FormulaSession::Selection{}); }

void SketchWorkspace::insertFormula() { insert(std::nullopt); }

void SketchWorkspace::insertGraph()
{
    m_formula.graph([this](QList<QPointF> points) { insert(std::move(points)); });
}

void SketchWorkspace::insert(std::optional<QList<QPointF>> graph)
{
    const auto& selection = m_formula.selection();
    const auto area = selection ? selection->area : std::nullopt;
    // The middle of the view lies at minus the offset in points of the screen: with an offset of
    // (60, 0) and zoom 2 it is (-30, 0) on the page.
    QPointF place = -m_camera.offset / zoom(); // the middle of the view
    if (area)
        place = {area->center().x(), area->bottom() + belowFrame};
    if (graph)
        place = SketchGraph::center(area, place);
    // A formula is a stroke with a single point, the place where it stands.
    const Stroke stroke{SketchPage::Tool::pen, m_ink,           thin, {SketchPage::rounded(place)},
                        m_formula.text(),      std::move(graph)};
    // The session hears whether the page has taken the formula, since commit may refuse it.
    m_formula.finishInsertion(commit(SketchHistory::Stroke{stroke}));
}

// A student's trial

bool SketchWorkspace::testable() const
{
    const SketchPage& page = m_document.page();
    if (subject() != Subject::Chemistry)
        return false;
    // If there is a structure, it alone decides; rings are asked only without one.
    return page.structure ? page.structure->readyForTrial() : page.rings && page.rings->readyForTrial();
}

QString SketchWorkspace::proposedTask() const
{
    const SketchPage& page = m_document.page();
    // Text put aside by setTools comes first, then the catalogue's instruction for a structure,
    // then the page's own task. The last resort is a text for the example rings, or nothing.
    if (m_pendingInstruction)
        return *m_pendingInstruction;
    if (page.structure)
        return ChemistryCatalogue::bundled().instruction(*page.structure, page.task);
    if (page.task)
        return *page.task;
    return page.rings == RingSheet::example() ? u"Verbinde zwei Sechsringe über eine gemeinsame Kante."_s : QString();
}

void SketchWorkspace::askForTask()
{
    m_instruction = proposedTask();
    // Cleared only after proposedTask has read it, so that it is proposed just once.
    m_pendingInstruction.reset();
    m_editingTask = true;
    emit toolsChanged();
}

void SketchWorkspace::closeTask()
{
    m_editingTask = false;
    emit toolsChanged();
}

void SketchWorkspace::setInstruction(const QString& instruction)
{
    if (instruction == m_instruction)
        return;
    m_instruction = instruction;
    emit toolsChanged();
}

bool SketchWorkspace::instructionFits() const
{
    // Blanks alone are no task, yet blanks around a text count towards its length here, before
    // startTrial trims them.
    return !m_instruction.trimmed().isEmpty() && characterCount(m_instruction) <= SketchPage::longestTask;
}

void SketchWorkspace::startTrial()
{
    m_editingTask = false;
    // The question is closed in either case. Without a task that fits, no trial begins.
    if (subject() != Subject::Chemistry || !instructionFits())
        return emit toolsChanged();
    m_document.setTask(m_instruction.trimmed());
    m_document.startTrial();
    // The author's camera is put aside, and the trial begins with a fresh one: zoom 1, the page's
    // origin in the middle.
    m_authorCamera = std::exchange(m_camera, {});
    m_moving = false;
    emit toolsChanged();
    emit viewChanged();
    emit replaced();
}

void SketchWorkspace::endTrial()
{
    m_document.endTrial();
    m_camera = m_authorCamera;
    m_moving = false;
    // The signals come last, because views answer them by asking the getters, which read the
    // document and the camera as they are by then.
    emit toolsChanged();
    emit viewChanged();
    emit replaced();
}
