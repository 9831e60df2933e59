#pragma once

#include "chemistry/CoordinationDraft.h"
#include "chemistry/MoleculeSheet.h"
#include "sketch/geometry/GeometrySheet.h"
#include "sketch/rings/RingSheet.h"

/// A private page for a question: what was drawn by hand, a construction, and chemistry with a task. That is either
/// rings or a molecule, and a metal complex beside them.
struct SketchPage {
    /// The stored text is the tool's name.
    enum class Tool { pen, line, circle, rectangle, hand };

    struct Stroke {
        Tool tool = Tool::pen;
        qint64 ink = 0; ///< 0 to 4
        double width = 2;
        QList<QPointF> points;
        std::optional<QString> formula;      ///< stands at the stroke's only point
        std::optional<QList<QPointF>> graph; ///< of the formula, in its own units, y upwards

        bool valid() const;
        friend bool operator==(const Stroke& a, const Stroke& b) { return records::same(a, b); }
        static const records::Description<Stroke>& description();
    };

    static constexpr qint64 inks = 5;
    static constexpr qsizetype strokeLimit = 10'000;
    static constexpr qsizetype pointLimit = 600'000; ///< more would not fit into the page's file
    static constexpr qsizetype longestTitle = 120;
    static constexpr qsizetype longestTask = 180;
    static constexpr qsizetype longestFormula = 120;

    static constexpr qint64 newest = 4;
    qint64 version = 1; ///< rises with the kinds of content, so that older studios leave alone what they don't know
    QString title = QStringLiteral("Meine Skizze");
    QList<Stroke> lines;
    std::optional<GeometrySheet> geometry;
    std::optional<RingSheet> rings;
    std::optional<MoleculeSheet> structure;
    std::optional<CoordinationDraft> coordination;
    std::optional<QString> task;

    void updateVersion() { version = versionOfContent(); }
    bool valid() const;
    bool hasRoomFor(const Stroke& stroke) const;

    /// What comes of a page that two have changed since `before`: their strokes come first and mine last, so that
    /// taking back takes mine. Nothing where both have changed the construction or the chemistry, of which a page holds
    /// one.
    static std::optional<SketchPage> joined(const SketchPage& before, const SketchPage& mine, const SketchPage& theirs);

    /// Where the page of a question is kept, beside the folder of the projects.
    static QString path(const QString& projects, const QUuid& project, qint64 question);
    /// A place as it is stored: three decimals are more than an eye sees, and keep files small.
    static QPointF rounded(QPointF place);

    friend bool operator==(const SketchPage& a, const SketchPage& b) { return records::same(a, b); }
    static const records::Description<SketchPage>& description();

private:
    qint64 versionOfContent() const;
};

template <>
struct records::Names<SketchPage::Tool> {
    using Tool = SketchPage::Tool;
    static constexpr std::pair<Tool, std::string_view> table[] = {
        {Tool::pen, "Stift"},          {Tool::line, "Linie"},       {Tool::circle, "Ellipse"},
        {Tool::rectangle, "Rechteck"}, {Tool::hand, "Verschieben"},
    };
};
QString symbol(SketchPage::Tool tool);
