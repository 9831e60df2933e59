#pragma once

#include "chemistry/MoleculeSheet.h"
#include "chemistry/MoleculeTool.h"

#include <QRectF>

/// A molecule while a hand draws it: what a click or a drag does with the chosen tool, and what is said about it.
/// Students draw towards a target, and get only the pieces that it still takes.
class MoleculeEditor
{
public:
    struct Status {
        bool correct = false; ///< it was checked and is right
        std::optional<QString> message;
        friend bool operator==(const Status&, const Status&) = default;
    };

    static constexpr double spacing = 44; ///< on the screen, within which two pieces can't be told apart

    const MoleculeSheet& sheet() const { return m_sheet; }
    const std::optional<MoleculeSheet>& target() const { return m_target; }
    const MoleculeTool& tool() const { return m_tool; }
    const std::optional<int>& first() const { return m_first; } ///< the piece that waits for a second one
    const Status& status() const { return m_status; }
    /// The status, or else what can be done next.
    QString guidance() const;
    /// The labels that can be placed; for students one for each piece that is missing.
    std::vector<std::string> inventory() const;

    void setSheet(MoleculeSheet sheet);
    void setTarget(std::optional<MoleculeSheet> target);
    void choose(MoleculeTool tool);

    // Points are those of the sheet; the zoom says how large it is on the screen.
    void tapFree(const QPointF& point, double zoom);
    void tapPiece(int piece);
    void tapBond(int a, int b);
    void drop(int piece, const QPointF& point, double zoom);

    // For hands on the keyboard, which don't see a free place.

    /// Room for one more piece, best beside the last one and in the part of the sheet that is seen.
    QPointF freePoint(double zoom, const QRectF& seen) const;
    /// The piece that lies next in a direction; -1 where there is none.
    int nextPiece(int piece, const QPointF& direction) const;

    void changePolymer();
    void grade();

private:
    void say(const QString& message, bool correct = false) { m_status = {correct, message}; }
    bool occupied(const QPointF& point, double zoom, std::optional<int> except = std::nullopt) const;
    std::optional<int> pickPair(int piece);
    void write(MoleculeSheet edited);
    void writeStereo(MoleculeSheet edited);

    MoleculeSheet m_sheet;
    std::optional<MoleculeSheet> m_target;
    MoleculeTool m_tool;
    std::optional<int> m_first;
    Status m_status;
};
