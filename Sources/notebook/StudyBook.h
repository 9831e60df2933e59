#pragma once

#include "platform/RecordTypes.h"
#include "platform/Shared.h"

#include <QSet>
#include <QSizeF>

#include <map>

/// A task that somebody practises, as its scratch sheets know it.
struct SketchTask {
    QString topic;  ///< the id of what is practised
    QString prompt; ///< as it was read

    friend bool operator==(const SketchTask&, const SketchTask&) = default;
    friend auto operator<=>(const SketchTask& a, const SketchTask& b)
    {
        return std::pair(a.topic, a.prompt) <=> std::pair(b.topic, b.prompt);
    }
    static const records::Description<SketchTask>& description();
};

/// A small sheet of scratch paper that lies over a task or over notes.
struct TaskSheet {
    Q_GADGET

public:
    QUuid id = newID();
    qint64 number = 1;
    std::optional<QPointF> placement; ///< in parts of the free space; nothing until it was moved
    std::optional<QSizeF> dimensions; ///< nothing until it was used
    QList<QList<QPointF>> lines;      ///< in parts of the paper's width and height

    friend bool operator==(const TaskSheet& a, const TaskSheet& b) { return records::same(a, b); }
    static const records::Description<TaskSheet>& description();
};

/// Everybody's sheets by their task. A document lists them as a task, its sheets, the next task and so on.
struct TaskSheets {
    std::map<SketchTask, QList<TaskSheet>> tasks;
};

/// The private notes of an account: folders, each for a subject, with pages. Copies share all that they have in common.
struct StudyBook {
    static constexpr qsizetype longestName = 120; ///< of folders and pages

    /// What a page is for. The stored text is also its title.
    enum class Kind { text, drawing, combined };

    struct Note {
        QUuid id = newID();
        QString title = QStringLiteral("Neue Notiz");
        QString text;
        std::optional<QUuid> project; ///< a quiz that the page belongs to
        std::optional<Kind> kind;
        std::optional<TaskSheet> sketch; ///< lies over the text

        Kind format() const { return kind.value_or(Kind::combined); }

        static const records::Description<Note>& description();
    };

    struct Folder {
        QUuid id = newID();
        QString name;
        std::optional<QString> color; ///< as CreatorFloorColor stores it
        QList<Shared<Note>> pages;

        /// Of those pages that hold this text, or of all when the folder's name does. Nothing when none does.
        std::optional<QList<int>> visiblePages(const QString& query) const;

        static const records::Description<Folder>& description();
    };

    static constexpr qint64 newest = 1;
    qint64 version = newest;
    QList<Shared<Folder>> folders;
    std::optional<Shared<TaskSheets>> taskSheets;

    bool valid() const;

    /// The folders and pages that are left when somebody looks for this text.
    QSet<QUuid> found(const QString& query) const;

    QList<TaskSheet> sheets(const SketchTask& task) const;
    /// Keeps those on which something was drawn.
    void setSheets(const SketchTask& task, const QList<TaskSheet>& sheets);
    /// Puts a copy of a sheet on a new page at the end of a folder. Nothing comes of an empty one.
    std::optional<QUuid> copySheet(const TaskSheet& sheet, const SketchTask& task, int folder);

    /// Who wrote the other version of a book: a studio, or something that may have brought back an older one.
    enum class Writer { studio, unknown };
    using Moves = std::map<QUuid, QUuid>; ///< pages that go on under another id
    /// What comes of a book that two have changed since `before`. Nothing removes folders and pages, so what one of
    /// them lacks comes from the other. A page that both have changed is there twice: theirs stays, and mine moves to a
    /// new one. So two who write on one page part once, and not with every save.
    static StudyBook merged(const StudyBook& before, const StudyBook& mine, const StudyBook& theirs,
                            Writer writer = Writer::studio, Moves* moves = nullptr);

    /// Where it is kept, beside the folder of the projects.
    static QString path(const QString& projects);

    friend bool operator==(const StudyBook& a, const StudyBook& b) { return records::same(a, b); }
    static const records::Description<StudyBook>& description();
};

template <>
struct records::Names<StudyBook::Kind> {
    using Kind = StudyBook::Kind;
    static constexpr std::pair<Kind, std::string_view> table[] = {
        {Kind::text, "Textnotiz"},
        {Kind::drawing, "Zeichenblatt"},
        {Kind::combined, "Text und Skizze"},
    };
};
QString symbol(StudyBook::Kind kind);

/// Whether a reader would take two names of folders or pages for one. Capitals make no difference.
bool sameName(const QString& a, const QString& b);

/// A size is a list of two numbers, width then height.
template <>
struct records::Codec<QSizeF> {
    static void read(const Value& value, QSizeF& into, Reader& reader);
    static void write(const QSizeF& value, Writer& writer) { writer.write(std::array{value.width(), value.height()}); }
    static bool same(const QSizeF& a, const QSizeF& b) { return a.width() == b.width() && a.height() == b.height(); }
};

template <>
struct records::Codec<TaskSheets> {
    static void read(const Value& value, TaskSheets& into, Reader& reader);
    static void write(const TaskSheets& value, Writer& writer);
    static bool same(const TaskSheets& a, const TaskSheets& b);
};
