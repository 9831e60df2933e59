/*
 * Holds the state behind a spatial view that QML fills in and then steers. Source and example
 * number select a model, from which the picture is derived. What alters the model is told through
 * changed(), what alters only the camera through turned(), so a rotation needs no new picture. The
 * resting pose and the running gesture are kept apart and are joined whenever the camera is asked
 * for.
 */
#pragma once

#include "chemistry/CoordinationDraft.h"
#include "chemistry/SpatialPicture.h"
#include "platform/Tasks.h"

#include <QQmlParserStatus>
#include <QtQml/qqml.h>

/// What the view in space shows: the molecule that was drawn, a metal complex that is being built, or an example.
class MoleculeSpaceController : public QObject, public QQmlParserStatus
{
    Q_OBJECT
    Q_INTERFACES(QQmlParserStatus)
    QML_ELEMENT
    Q_PROPERTY(MoleculeSheet sheet MEMBER m_sheet) ///< set once, as are those below
    Q_PROPERTY(bool student MEMBER m_student NOTIFY changed)
    Q_PROPERTY(CoordinationDraft draft READ draft WRITE setDraft NOTIFY changed)
    Q_PROPERTY(bool hasDraft MEMBER m_hasDraft NOTIFY changed) ///< the page has one

    Q_PROPERTY(bool hasStructure READ hasStructure NOTIFY changed)
    Q_PROPERTY(bool onDraft READ onDraft NOTIFY changed)
    Q_PROPERTY(bool onStructure READ onStructure NOTIFY changed)
    Q_PROPERTY(int example READ example NOTIFY changed)       ///< -1 while none is shown
    Q_PROPERTY(QStringList helices READ helices CONSTANT)     ///< the first examples
    Q_PROPERTY(QStringList complexes READ complexes CONSTANT) ///< those after them

    Q_PROPERTY(bool shown READ shown NOTIFY changed) ///< there is a model
    Q_PROPERTY(QString title READ title NOTIFY changed)
    Q_PROPERTY(QString formula READ formula NOTIFY changed)
    Q_PROPERTY(QString spoken READ spoken NOTIFY changed)
    Q_PROPERTY(QStringList axes READ axes NOTIFY changed)
    Q_PROPERTY(QString problem READ problem NOTIFY changed) ///< why there is no model
    Q_PROPERTY(double zoom READ zoom NOTIFY turned)

public:
    using QObject::QObject;

    const CoordinationDraft& draft() const { return m_draft; }
    void setDraft(const CoordinationDraft& draft);
    // Tells whether something was drawn, not whether a model could be computed from it.
    bool hasStructure() const { return !m_sheet.pieces.empty(); }
    bool onDraft() const { return m_source == Source::draft; }
    bool onStructure() const { return m_source == Source::structure; }
    int example() const { return m_source == Source::example ? m_example : -1; }
    QStringList helices() const;
    QStringList complexes() const;
    bool shown() const { return m_model.has_value(); }
    QString title() const;
    QString formula() const;
    QString spoken() const;
    // The axes belong to the drawn structure. They are kept while a draft or an example is shown,
    // but not handed out.
    QStringList axes() const { return onStructure() ? m_axes : QStringList(); }
    const QString& problem() const { return m_problem; }
    double zoom() const { return camera().zoom; }
    const std::optional<SpatialPicture>& picture() const { return m_picture; }
    // Worked out anew at each call, so that a running gesture leaves the resting pose untouched.
    MoleculePose camera() const { return m_pose.preview(m_drag, m_magnification); }

    Q_INVOKABLE void showStructure();
    Q_INVOKABLE void showDraft();
    Q_INVOKABLE void showExample(int example);
    /// After the draft has been taken away.
    Q_INVOKABLE void leaveDraft();

    Q_INVOKABLE void turn(double yaw, double pitch);
    Q_INVOKABLE void zoomBy(double factor);
    Q_INVOKABLE void reset();
    /// Shows how a gesture leaves the model, until it ends.
    Q_INVOKABLE void preview(const QPointF& drag, double magnification);
    Q_INVOKABLE void endGesture();

signals:
    // Source, model, picture or texts may be different now.
    void changed();
    // The camera may be different now. update() sends it too, after changed().
    void turned();

private:
    enum class Source { structure, draft, example };

    // Nothing can be done yet, as the properties are set only after this call.
    void classBegin() override {}
    void componentComplete() override;
    void compute();
    // The default of -1 is for the sources that have no example number.
    void show(Source source, int example = -1);
    void update();

    // Read when the component is complete; the calculation starts only then.
    MoleculeSheet m_sheet;
    bool m_student = false;
    bool m_hasDraft = false;
    CoordinationDraft m_draft;
    Source m_source = Source::structure;
    int m_example = -1;
    // The model of the drawn structure, kept while another source is shown, so that going back
    // needs no new calculation. Empty until the first result and after a failed one.
    std::optional<SpatialExample> m_computed;
    QStringList m_axes;
    // Concerns the drawn structure and outlives a change of source; leaveDraft() relies on that to
    // see whether the structure failed.
    QString m_problem;
    // A copy of what the current source offers. Change it only in update(), or the picture no
    // longer fits it.
    std::optional<SpatialExample> m_model;
    std::optional<SpatialPicture> m_picture;
    // The pose without the running gesture.
    MoleculePose m_pose = start();
    QPointF m_drag;
    // A factor, so 1 means no change.
    double m_magnification = 1;
    KeyedTask<int> m_computing;

    // A slightly turned view, used at the start, after a reset and whenever another model is
    // chosen.
    static MoleculePose start() { return MoleculePose().turned(-0.36, 0.3); }
};
