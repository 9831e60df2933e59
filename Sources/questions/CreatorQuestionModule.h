#pragma once

#include "questions/activity/QuizActivityKind.h"
#include "questions/anime/QuizAnimeKind.h"
#include "questions/catalog/QuizCatalogKind.h"
#include "questions/logic/QuizLogicKind.h"
#include "questions/media/QuizMediaKind.h"
#include "questions/QuizCategory.h"
#include "questions/visual/QuizVisualKind.h"
#include "Records/Records.h"

#include <concepts>
#include <optional>
#include <variant>
#include <vector>

/// The kind of a question: one of the plain kinds, or a kind of one of the families. It decides which part of
/// the question is in use, how the question is edited and how it is answered.
///
///     if (question.module == QuizLogicKind::odd) …
///     if (const auto kind = question.module.as<QuizMediaKind>()) …
class CreatorQuestionModule
{
public:
    enum Plain {
        singleChoice,
        multipleChoice,
        trueFalse,
        freeText,
        cloze,
        completion,
        acronym,
        quote,
        wordRelation,
        definitions,
        distance,
        estimateChain
    };
    using Kind = std::variant<Plain, QuizVisualKind, QuizMediaKind, QuizActivityKind, QuizLogicKind, QuizAnimeKind,
                              QuizCatalogKind>;

    CreatorQuestionModule() = default;
    template <class K>
    requires std::constructible_from<Kind, K>
    constexpr CreatorQuestionModule(K kind) : m_kind(kind) {}

    /// The kind within this family, or nothing for a question of another one.
    template <class Family>
    constexpr std::optional<Family> as() const
    {
        const Family* kind = std::get_if<Family>(&m_kind);
        return kind ? std::optional(*kind) : std::nullopt;
    }
    const Kind& kind() const { return m_kind; }

    auto operator<=>(const CreatorQuestionModule&) const = default;

    /// The kinds that are offered for new questions. A number lock is not among them: it is chosen within a
    /// calculation.
    static const std::vector<CreatorQuestionModule>& allCases();

    const QString& title() const;
    const QString& symbol() const;
    const QString& detail() const;
    const QString& placeholder() const;

    QuizCategory category() const;
    std::optional<QuizMediaKind> clipKind() const; ///< of the clip that the question carries
    bool isExclusion() const;                      ///< players strike out what does not belong
    bool isMath() const;                           ///< a calculation, also one that opens a lock
    bool usesImageSlots() const;                   ///< it has a set of pictures in place of one beside the prompt
    bool allowsPromptImage() const;
    bool wideEditor() const;
    bool offersMultiple() const;    ///< the author may ask for several answers
    bool hasStandardPrompt() const; ///< the editor shows the prompt field that most kinds share
    bool basicChoice() const;
    bool fixedChoices() const; ///< the texts of the answers are given
    bool requiresTextInput() const;

private:
    Kind m_kind = singleChoice;
};

/// Written as an object with one member named after the plain kind or the family.
template <>
struct records::Codec<CreatorQuestionModule> {
    static void read(const Value& value, CreatorQuestionModule& into, Reader& reader);
    static void write(const CreatorQuestionModule& value, Writer& writer);
    static bool same(const CreatorQuestionModule& a, const CreatorQuestionModule& b) { return a == b; }
};
