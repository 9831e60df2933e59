#pragma once

#include "learning/LearningMaterial.h"
#include "platform/Preferences.h"

#include <variant>

/// A user's own tasks, and the aids that were kept as templates for others. All of it is one value in the preferences.
struct LearningLibrary {
    static QString key() { return QStringLiteral("personal.learning.material.v1"); }
    static constexpr qsizetype maximumBytes = 512 << 10;

    static constexpr qint64 newest = 1;
    std::optional<qint64> version = newest;
    QList<LearningMaterial> exercises;
    std::map<QString, LearningAids> templates; ///< by their names

    /// No bytes are an empty library; nothing comes of a document that can't be read.
    static std::optional<LearningLibrary> read(const QByteArray& document);

    /// Stores a task, in place of the one that its author saw before; without that it is a new one.
    struct Write {
        LearningMaterial material;
        std::optional<LearningMaterial> replacing;
    };
    struct Remove {
        LearningMaterial material;
    };
    /// Stores aids under a name, in place of those that were seen there; without aids the template goes.
    struct Template {
        QString name;
        std::optional<LearningAids> replacing;
        std::optional<LearningAids> with;
    };
    using Change = std::variant<Write, Remove, Template>;

    enum class Problem {
        invalid,    ///< the task or the aids themselves say what is wrong
        unreadable, ///< what is stored stays as it is
        stale,      ///< it has changed since it was seen
        full
    };
    /// Why a change was refused, and the sentence that tells a user about it.
    struct Refusal {
        Problem problem;
        QString sentence;
    };
    /// The document with the change. One that changes nothing gives the very same bytes.
    static tl::expected<QByteArray, Refusal> applying(const Change& change, const QByteArray& document);

    /// The document after two have changed it: Preferences::Join. A task that both have written anew is there twice.
    static QByteArray joined(const QByteArray& before, const QByteArray& here, const QByteArray& there);

    friend bool operator==(const LearningLibrary& a, const LearningLibrary& b) { return records::same(a, b); }
    static const records::Description<LearningLibrary>& description();

private:
    struct Applying;
    bool valid() const;
    std::optional<QByteArray> encoded() const;
};
