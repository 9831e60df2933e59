#pragma once

#include "sketch/formula/FormulaSession.h"
#include "sketch/page/SketchDocument.h"
#include "sketch/page/SketchInk.h"
#include "sketch/SketchCamera.h"

#include <QVariant>

/// Leads through a private page: which kind of content the user works on, with which tool, what is seen of it, and the
/// ways out.
class SketchWorkspace : public QObject
{
    Q_OBJECT
    Q_PROPERTY(FormulaSession* formula READ formula CONSTANT)
    Q_PROPERTY(bool loaded READ loaded NOTIFY stateChanged)
    Q_PROPERTY(bool saving READ saving NOTIFY stateChanged)
    Q_PROPERTY(QString error READ error NOTIFY stateChanged)
    Q_PROPERTY(bool parted READ parted NOTIFY stateChanged) ///< others have written a version of their own
    Q_PROPERTY(bool asking READ asking WRITE setAsking NOTIFY stateChanged) ///< whether changes may be dropped

    Q_PROPERTY(SketchInk strokes READ strokes NOTIFY pageChanged)
    Q_PROPERTY(SketchInk draft READ draft NOTIFY draftChanged) ///< the stroke that is being drawn
    Q_PROPERTY(bool written READ written NOTIFY pageChanged)   ///< there are strokes
    Q_PROPERTY(QString title READ title WRITE setTitle NOTIFY pageChanged)
    Q_PROPERTY(int longestTitle MEMBER longestTitle CONSTANT)
    Q_PROPERTY(bool titled READ titled NOTIFY pageChanged) ///< the page can be saved under its title
    Q_PROPERTY(QString task READ task NOTIFY pageChanged)
    Q_PROPERTY(bool canUndo READ canUndo NOTIFY pageChanged)
    Q_PROPERTY(bool canRedo READ canRedo NOTIFY pageChanged)
    Q_PROPERTY(QString example READ example NOTIFY pageChanged) ///< what can be put on a page that has none yet
    Q_PROPERTY(bool testable READ testable NOTIFY pageChanged)  ///< a student could build this

    Q_PROPERTY(bool molecular READ molecular NOTIFY pageChanged) ///< its chemistry is a molecule, no rings
    Q_PROPERTY(MoleculeSheet molecule READ molecule NOTIFY pageChanged)
    Q_PROPERTY(MoleculeSheet model READ model NOTIFY pageChanged)     ///< the author's, for a student to build
    Q_PROPERTY(MoleculeSheet spatial READ spatial NOTIFY pageChanged) ///< what can be seen in space; rings are carbon
    Q_PROPERTY(bool hasComplex READ hasComplex NOTIFY pageChanged)
    Q_PROPERTY(CoordinationDraft metalComplex READ metalComplex NOTIFY pageChanged)

    Q_PROPERTY(Subject subject READ subject WRITE select NOTIFY toolsChanged)
    Q_PROPERTY(bool geometryShown READ geometryShown NOTIFY toolsChanged)
    Q_PROPERTY(bool chemistryShown READ chemistryShown NOTIFY toolsChanged)
    Q_PROPERTY(bool formulasShown READ formulasShown NOTIFY toolsChanged)
    Q_PROPERTY(QVariantList drawingTools READ drawingTools CONSTANT) ///< each with its name and its symbol
    Q_PROPERTY(int tool READ tool WRITE setTool NOTIFY toolsChanged) ///< its place among them
    Q_PROPERTY(int ink READ ink NOTIFY toolsChanged)
    Q_PROPERTY(bool thick READ thick WRITE setThick NOTIFY toolsChanged)
    Q_PROPERTY(bool moving READ moving WRITE setMoving NOTIFY toolsChanged) ///< every drag moves the sheet
    Q_PROPERTY(bool space READ space WRITE setSpace NOTIFY toolsChanged)    ///< the view in space lies over the page
    Q_PROPERTY(bool trying READ trying NOTIFY toolsChanged)
    Q_PROPERTY(bool editingTask READ editingTask NOTIFY toolsChanged)
    Q_PROPERTY(QString instruction READ instruction WRITE setInstruction NOTIFY toolsChanged)
    Q_PROPERTY(bool instructionFits READ instructionFits NOTIFY toolsChanged)

    Q_PROPERTY(QSizeF viewport READ viewport WRITE setViewport NOTIFY viewChanged)
    Q_PROPERTY(QPointF origin READ origin NOTIFY viewChanged) ///< where the page's lies in the view
    Q_PROPERTY(double zoom READ zoom NOTIFY viewChanged)
    Q_PROPERTY(QRectF frame READ frame NOTIFY viewChanged)   ///< around the formula, in the view; empty without one
    Q_PROPERTY(bool marking READ marking NOTIFY viewChanged) ///< that frame is being drawn

public:
    enum class Subject { Drawing, Geometry, Chemistry };
    Q_ENUM(Subject)

    /// What the user's own choice of tools leaves visible.
    struct Tools {
        bool geometry = true;
        bool chemistry = true;
        bool formulas = true;
    };

    static constexpr int longestTitle = SketchPage::longestTitle;

    /// Begins to read the page at once.
    SketchWorkspace(Surroundings& surroundings, const QString& path, VudiriDuzu math, Tools tools,
                    QObject* parent = nullptr);

    FormulaSession* formula() { return &m_formula; }
    const SketchDocument& document() const { return m_document; }
    bool loaded() const { return m_document.loaded(); }
    bool saving() const { return m_document.saving(); }
    QString error() const;
    bool parted() const { return !m_document.otherVersion().isEmpty(); }
    bool asking() const { return m_asking; }
    void setAsking(bool asking);

    /// A student doesn't see what the author has drawn.
    SketchInk strokes() const { return {trying() ? QList<SketchPage::Stroke>() : m_document.page().lines}; }
    SketchInk draft() const { return {m_draft ? QList{*m_draft} : QList<SketchPage::Stroke>()}; }
    bool written() const { return !m_document.page().lines.isEmpty(); }
    QString title() const { return m_document.page().title; }
    void setTitle(const QString& title) { m_document.setTitle(title); }
    bool titled() const { return !title().trimmed().isEmpty(); }
    QString task() const { return m_document.page().task.value_or(QString()); }
    bool canUndo() const { return m_document.history().canUndo(); }
    bool canRedo() const { return m_document.history().canRedo(); }
    QString example() const;
    bool testable() const;
    bool molecular() const { return m_document.page().structure.has_value(); }
    MoleculeSheet molecule() const { return m_document.shown().structure.value_or(MoleculeSheet()); }
    MoleculeSheet spatial() const;
    bool hasComplex() const { return m_document.shown().coordination.has_value(); }
    CoordinationDraft metalComplex() const { return m_document.shown().coordination.value_or(CoordinationDraft()); }
    MoleculeSheet model() const { return m_document.page().structure.value_or(MoleculeSheet()); }

    Subject subject() const;
    bool geometryShown() const { return m_tools.geometry; }
    bool chemistryShown() const { return m_tools.chemistry; }
    bool formulasShown() const { return m_tools.formulas; }
    void setTools(Tools tools);
    static QVariantList drawingTools();
    int tool() const { return int(m_tool); }
    void setTool(int tool);
    int ink() const { return m_ink; }
    bool thick() const { return m_thick; }
    void setThick(bool thick);
    bool moving() const { return m_moving; }
    void setMoving(bool moving);
    bool space() const { return m_space; }
    void setSpace(bool space);
    bool trying() const { return m_document.trying(); }
    bool editingTask() const { return m_editingTask; }
    QString instruction() const { return m_instruction; }
    void setInstruction(const QString& instruction);
    bool instructionFits() const;

    QSizeF viewport() const { return m_viewport; }
    void setViewport(QSizeF size);
    QPointF origin() const { return m_camera.origin(m_viewport); }
    double zoom() const { return m_camera.zoom; }
    QRectF frame() const;
    bool marking() const { return m_marking; }

    /// The one way in which content changes. It has to belong to the subject.
    bool commit(const SketchHistory::Edit& edit);

    // The ways out.
    Q_INVOKABLE void save();
    Q_INVOKABLE void leave();
    Q_INVOKABLE void discard();
    /// Goes to the other version. What isn't saved is there again on the way back.
    Q_INVOKABLE void changeVersion();
    /// One step back: out of what is open, then out of the subject, then out of the page.
    Q_INVOKABLE void escape();

    Q_INVOKABLE void select(Subject subject);
    Q_INVOKABLE void changeInk();
    Q_INVOKABLE void step(bool back);
    Q_INVOKABLE void loadExample();
    /// Puts a substance of the catalogue on the page, in place of all chemistry that it holds.
    Q_INVOKABLE void loadSubstance(const QString& id);
    /// Goes from rings to an empty molecule, or back.
    Q_INVOKABLE void changeBuilding();
    Q_INVOKABLE void setMolecule(const MoleculeSheet& molecule);
    /// A CoordinationDraft; anything else takes the complex away.
    Q_INVOKABLE void setComplex(const QVariant& draft);
    Q_INVOKABLE void zoomTo(double zoom);
    /// Two fingers that move and spread on the view.
    Q_INVOKABLE void pinch(QPointF way, double factor, QPointF anchor);
    Q_INVOKABLE void fitView();

    // A hand on the sheet, in points of the view.
    Q_INVOKABLE void press(QPointF place);
    Q_INVOKABLE void drag(QPointF place);
    Q_INVOKABLE void release();
    Q_INVOKABLE void takeBack(); ///< as if it had never been pressed

    // A formula from handwriting.
    Q_INVOKABLE void toggleFormula();
    Q_INVOKABLE void selectAllStrokes();
    Q_INVOKABLE void recognize() { m_formula.recognize(m_document.page().lines); }
    Q_INVOKABLE void recognizeAfterPause() { m_formula.startAutomatic(m_document.page().lines.size()); }
    Q_INVOKABLE void insertFormula();
    Q_INVOKABLE void insertGraph();

    // A student's trial.
    Q_INVOKABLE void askForTask();
    Q_INVOKABLE void closeTask();
    Q_INVOKABLE void startTrial();

signals:
    void stateChanged();
    void pageChanged();
    void toolsChanged();
    void viewChanged();
    void draftChanged();
    void replaced(); ///< the content as a whole: what was begun on it is void
    void closed();   ///< the user has left
    /// In place of this one.
    void pageWanted(const QString& path);

private:
    QPointF toPage(QPointF place) const { return SketchPage::rounded(m_camera.toPage(place, m_viewport)); }
    Subject visible(Subject subject) const;
    void begin();
    void setError(const QString& error) { tell(m_error, error); }
    void tell(QString& place, const QString& message);
    QCoro::Task<> saveAndClose();
    void mark(QPointF place);
    void draw(QPointF place);
    void insert(std::optional<QList<QPointF>> graph);
    void replaceChemistry(SketchHistory::Chemistry chemistry);
    void showAnew();
    void endTrial();
    QString proposedTask() const;
    plane::Bounds content() const;

    SketchDocument m_document;
    FormulaSession m_formula;
    Tools m_tools;
    QString m_failure; ///< of the document; stays until a later errand succeeds
    QString m_error;   ///< of the last action
    bool m_asking = false;

    Subject m_subject = Subject::Drawing;
    SketchPage::Tool m_tool = SketchPage::Tool::pen;
    int m_ink = 0;
    bool m_thick = false;
    bool m_moving = false;
    bool m_space = false;

    SketchCamera m_camera;
    SketchCamera m_authorCamera; ///< to go back to after a trial
    QSizeF m_viewport;
    bool m_fitting = false; ///< as soon as the view has a size

    QPointF m_pressed;
    QPointF m_panned;
    bool m_marking = false;
    std::optional<SketchPage::Stroke> m_draft;

    bool m_editingTask = false;
    QString m_instruction;
    std::optional<QString> m_pendingInstruction; ///< what was typed when the question for it had to go
};
