/*
 * Computes the spatial model of a drawn sheet in the background and switches between it, a draft
 * and fixed examples. Once QML has set the properties, componentComplete() picks the first source
 * and starts the calculation. show(), setDraft() and the finished calculation all lead to
 * update(), the one place where model and picture are set. Turning, zooming and gestures bypass it
 * and change just the camera.
 */
#include "chemistry/views/MoleculeSpaceController.h"

#include "chemistry/ChiralAxisModels.h"
#include "chemistry/CoordinationModels.h"
#include "chemistry/StereoAxes.h"

#include <QtConcurrentRun>

using namespace Qt::StringLiterals;

namespace {

// The position in this list is the example number that QML passes around. The axis models must
// stay in front: helices() and complexes() split the list at their count. With 3 of them, the
// first complex would be example 3.
const std::vector<SpatialExample>& examples()
{
    static const std::vector<SpatialExample> examples = [] {
        std::vector<SpatialExample> all = ChiralAxisModels::examples();
        all.insert(all.end(), CoordinationModels::examples().begin(), CoordinationModels::examples().end());
        return all;
    }();
    return examples;
}

/// What tells a model apart, without what it lacks.
QString titleOf(const SpatialExample& model)
{
    // Empty parts go before joining, so a model without a descriptor gets no dangling separator.
    QStringList parts = {model.name, model.descriptor};
    parts.removeAll(QString());
    return parts.join(u" · "_s);
}

// Covers the half-open range from `from` up to, but not including, `to`.
QStringList titles(std::size_t from, std::size_t to)
{
    QStringList titles;
    for (std::size_t i = from; i < to; ++i)
        titles.append(titleOf(examples()[i]));
    return titles;
}

// Carries a result from the worker back to the controller. Without a model, `problem` holds the
// reason.
struct Computed {
    std::optional<SpatialExample> model;
    QString problem;
    QStringList axes;
};

// Runs on a worker thread, so it works on the sheet alone and touches no controller. A sheet that
// fails validation never reaches the model builder.
Computed computed(const MoleculeSheet& sheet)
{
    if (const auto issue = sheet.validationIssue())
        return {std::nullopt, *issue, {}};
    auto model = displayModel(sheet);
    if (!model)
        return {std::nullopt, u"Für diese Struktur ließ sich keine eindeutige räumliche Darstellung bestätigen."_s, {}};
    // Must be read from the model before the next line moves it away.
    const QStringList axes = detectedAxes(sheet, *model);
    return {std::move(model), {}, axes};
}

} // namespace

// The draft comes first for everyone but students, who start with their own structure even if it
// is still empty.
void MoleculeSpaceController::componentComplete()
{
    if (m_student)
        show(Source::structure);
    else if (m_hasDraft)
        show(Source::draft);
    else if (hasStructure())
        show(Source::structure);
    else
        show(Source::example, 0);
    // Also runs while the draft is shown, so that the structure is ready when the user switches to
    // it.
    if (hasStructure())
        compute();
    else if (m_student)
        m_problem = u"Baue zuerst eine eigene Struktur auf dem Zeichenblatt."_s;
    // show() has signalled already, but before the problem text was set.
    emit changed();
}

/// On a thread that nobody waits for, not even when this view is closed.
void MoleculeSpaceController::compute()
{
    // The sheet is copied into the task, so the worker needs nothing from this object. After the
    // wait `this` may be used only if no stop was requested.
    m_computing.start(0, [this, sheet = m_sheet](std::stop_token stopped) -> QCoro::Task<> {
        const auto computing = QtConcurrent::run([sheet] { return computed(sheet); });
        const Computed result = co_await computing;
        if (stopped.stop_requested())
            co_return;
        m_axes = result.axes;
        m_computed = result.model;
        m_problem = result.problem;
        update();
    });
}

void MoleculeSpaceController::setDraft(const CoordinationDraft& draft)
{
    // An equal draft would otherwise rebuild the picture and signal for nothing.
    if (draft == m_draft)
        return;
    m_draft = draft;
    update();
}

QStringList MoleculeSpaceController::helices() const { return titles(0, ChiralAxisModels::examples().size()); }

QStringList MoleculeSpaceController::complexes() const
{
    return titles(ChiralAxisModels::examples().size(), examples().size());
}

void MoleculeSpaceController::show(Source source, int example)
{
    // Choosing what is already shown keeps the user's rotation; another source or example starts
    // from the standard pose.
    if (source != m_source || example != m_example)
        m_pose = start();
    m_source = source;
    m_example = example;
    update();
}

void MoleculeSpaceController::showStructure() { show(Source::structure); }

void MoleculeSpaceController::showDraft()
{
    // Resets even if the draft is already shown, where show() would keep the pose.
    m_pose = start();
    show(Source::draft);
}

void MoleculeSpaceController::showExample(int example) { show(Source::example, example); }

void MoleculeSpaceController::leaveDraft()
{
    m_draft = {};
    m_hasDraft = false;
    // While the calculation still runs there is no problem text yet, so the structure is chosen
    // and stays without a model until the result calls update().
    const bool failed = !m_problem.isEmpty(); // else it stands there, or is on its way
    hasStructure() && !failed ? showStructure() : showExample(0);
}

void MoleculeSpaceController::update()
{
    // An example number past the end of the list gives no model, and hence no picture, instead of
    // reading beyond it.
    m_model = onDraft()                            ? std::optional(m_draft.preview())
              : onStructure()                      ? m_computed
              : m_example < int(examples().size()) ? std::optional(examples()[std::size_t(m_example)])
                                                   : std::nullopt;
    m_picture = m_model ? std::optional(SpatialPicture(*m_model)) : std::nullopt;
    emit changed();
    emit turned();
}

QString MoleculeSpaceController::title() const { return m_model ? titleOf(*m_model) : QString(); }

QString MoleculeSpaceController::formula() const
{
    return m_model ? formattedFormula(m_model->formula) + u"   ·   "_s + m_model->family : QString();
}

QString MoleculeSpaceController::spoken() const
{
    return m_model ? m_model->formula + u", "_s + (onDraft() ? m_draft.siteDescription() : m_model->bondDescription())
                   : QString();
}

void MoleculeSpaceController::turn(double yaw, double pitch)
{
    m_pose = m_pose.turned(yaw, pitch);
    emit turned();
}

void MoleculeSpaceController::zoomBy(double factor)
{
    m_pose = m_pose.zoomed(factor);
    emit turned();
}

void MoleculeSpaceController::reset()
{
    m_pose = start();
    emit turned();
}

void MoleculeSpaceController::preview(const QPointF& drag, double magnification)
{
    // Replaces the last values and doesn't add to them: `drag` is the whole way since the gesture
    // began.
    m_drag = drag;
    m_magnification = magnification;
    emit turned();
}

void MoleculeSpaceController::endGesture()
{
    // The pose has to take over the gesture before preview() clears it. The other way round, the
    // model would jump back to where it was.
    m_pose = camera();
    preview({}, 1);
}
