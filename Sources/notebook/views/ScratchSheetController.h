#pragma once

#include "notebook/StudyBook.h"
#include "VelariUI/Ink/VelariInk.h"

/// A scratch sheet as its view shows it and as a hand draws on it. What is being drawn reaches the sheet when the hand
/// lets go.
class ScratchSheetController : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(TaskSheet sheet READ sheet WRITE setSheet NOTIFY changed)
    Q_PROPERTY(QSizeF paper MEMBER m_paper NOTIFY changed) ///< how large the sheet is shown
    Q_PROPERTY(QColor ink MEMBER m_ink NOTIFY changed)
    Q_PROPERTY(int number READ number NOTIFY changed)
    Q_PROPERTY(bool drawn READ drawn NOTIFY changed) ///< there is something on it
    Q_PROPERTY(QList<InkLine> lines READ lines NOTIFY changed)
    Q_PROPERTY(QPointF anchor READ anchor NOTIFY changed) ///< as of a VelariFloatingPanel
    Q_PROPERTY(QSizeF extent READ extent NOTIFY changed)

public:
    using QObject::QObject;

    const TaskSheet& sheet() const { return m_sheet; }
    void setSheet(const TaskSheet& sheet);
    int number() const { return int(m_sheet.number); }
    bool drawn() const { return !m_sheet.lines.isEmpty(); }
    QList<InkLine> lines() const;
    QPointF anchor() const;
    QSizeF extent() const { return m_sheet.dimensions.value_or(QSizeF(286, 220)); }

    Q_INVOKABLE void press(QPointF place);
    Q_INVOKABLE void drag(QPointF place);
    Q_INVOKABLE void release(QPointF place);
    Q_INVOKABLE void takeBack(); ///< what is being drawn
    Q_INVOKABLE void undo();
    Q_INVOKABLE void lay(QPointF anchor, QSizeF extent);

signals:
    void changed();
    void edited(const TaskSheet& sheet); ///< by the user

private:
    void edit(TaskSheet sheet);

    TaskSheet m_sheet;
    QSizeF m_paper;
    QColor m_ink;
    QList<QPointF> m_stroke; ///< that is being drawn
};
