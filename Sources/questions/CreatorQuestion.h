#pragma once

#include "questions/activity/QuizActivityState.h"
#include "questions/anime/QuizAnimeState.h"
#include "questions/catalog/QuizCatalogState.h"
#include "questions/classic/QuizAnswerMode.h"
#include "questions/classic/QuizDefinition.h"
#include "questions/classic/QuizEstimate.h"
#include "questions/classic/QuizGap.h"
#include "questions/classic/QuizTextRules.h"
#include "questions/CreatorQuestionModule.h"
#include "questions/elements/QuizElementsState.h"
#include "questions/grid/QuizGridState.h"
#include "questions/LearningAids.h"
#include "questions/logic/QuizCipherState.h"
#include "questions/logic/QuizLogicState.h"
#include "questions/media/QuizClipState.h"
#include "questions/numbers/QuizNumbersState.h"
#include "questions/ProjectImage.h"
#include "questions/RiskMultiplier.h"
#include "questions/visual/QuizVisualState.h"

struct QuizFlag;

/// A question of any kind. Its kind decides which of the parts are in use; all of them are stored. It has no id of its
/// own: a project keeps it under one.
class CreatorQuestion
{
public:
    struct Answer {
        QUuid id = newID();
        QString text;
        bool correct = false; ///< where elements are struck out: it has to go

        static const records::Description<Answer>& description();
    };
    struct Summary {
        qint64 count = 0;
        QString label;
    };
    static constexpr ClosedRange<qint64> choiceLimits{2, 7}; ///< how many answers can be chosen from

    CreatorQuestion() = default; ///< blank, to be read into
    /// A new question with all that its kind starts with.
    explicit CreatorQuestion(const CreatorQuestionModule& kind);

    CreatorQuestionModule module;
    QList<Answer> answers;
    QuizAnswerMode answerMode = QuizAnswerMode::single;
    ProjectImage image; ///< beside the prompt
    QString hint;
    std::optional<QString> authorNote;
    std::optional<LearningAids> learningAids;
    QString source;      ///< shown after answering
    QString suffix;      ///< the text behind the gap of a completion
    QString destination; ///< the second place of a distance; the prompt is the first
    bool antonym = false;
    bool multipleWords = false; ///< several words are right
    QuizTextRules rules;
    QuizTextSolution solution;
    QList<QuizGap> gaps;
    QList<QuizDefinition> pairs;
    QList<QuizEstimate> estimates;
    QuizVisualState visual;
    QuizClipState media;
    QuizActivityState activity;
    RiskMultiplier multiplier;
    QuizNumbersState numbers;
    QuizCipherState cipher;
    QuizGridState grid;
    QuizElementsState elements;
    QuizLogicState logic;
    QuizAnimeState anime;
    QuizCatalogState catalog;
    qint64 seconds = 30; ///< to answer

    const QString& prompt() const { return m_prompt; }
    /// The gaps of a cloze follow their words.
    void setPrompt(const QString& prompt);
    QString noteText() const { return authorNote.value_or(QString()); }
    void setNoteText(const QString& note);

    // What people read of it.
    QString title() const;
    Summary summary() const;
    std::optional<QString> playerHint() const;
    QString searchPrompt() const;
    QString definitionPrompt() const;
    bool hasImage() const; ///< anywhere, not only beside the prompt

    // Answers. An edit that the kind or the number of answers does not allow changes nothing. An answer is meant by its
    // place: documents of strangers may give an id to several.
    qint64 minimumAnswers() const { return module.isExclusion() ? 3 : 2; }
    qint64 maximumAnswers() const;
    bool canAddAnswer() const;
    bool multiple() const; ///< several may be correct
    void addAnswer();
    void removeAnswer(qsizetype place);
    void markCorrect(qsizetype place);
    void keepFirstCorrect(); ///< of several, where only one may be
    void selectAnswerMode(QuizAnswerMode mode);
    /// Gives every element that can be struck out a place for its picture.
    void completeExclusionSlots();
    /// Whether several answers may be right although its kind takes one.
    bool needsSingleAnswer() const;
    /// Whether answers to choose from have gone, which its kind can't do without.
    bool lacksAnswers() const;
    /// Whether a statement has lost one of its two answers, true and false.
    bool needsBinaryRepair() const;
    void repairBinaryChoices();

    void toggleGap(qsizetype word);
    void addEstimate();
    QuizMathMode mathMode() const;
    void selectMathMode(QuizMathMode mode);
    /// Asks for this flag, with the names of others as wrong answers.
    void chooseFlag(const QuizFlag& flag, const ProjectImage& picture);

    // Whether it can be played. The problem is in the words shown to the author.
    std::optional<QString> exclusionProblem() const;
    bool readyForMathChoice() const;
    bool validVideoSettings() const;

    /// Empties what the kind does not use, so that a package for players tells nothing it needn't. Gives whether there
    /// was anything.
    bool removeInactivePracticeFields();

    static const records::Description<CreatorQuestion>& description();

private:
    QString m_prompt;
};
