#pragma once

#include "questions/classic/QuizAnswerMode.h"
#include "questions/UniqueQuizRows.h"
#include "questions/visual/QuizAsset.h"
#include "questions/visual/QuizImageEffect.h"
#include "questions/visual/QuizReveal.h"

#include <QSizeF>

#include <stop_token>

/// A place in a picture that players have to find.
struct QuizSpot {
    static constexpr qsizetype limit = 10; ///< the most of one question

    QUuid id = newID();
    QPointF center; ///< as fractions of the picture's width and height
    double radius = 0.08;

    /// The mark is an ellipse that grows with both sides of the picture.
    QSizeF markerSize(QSizeF picture) const { return picture * (2 * radius); }

    static const records::Description<QuizSpot>& description();
};

/// What a question holds for its pictures. Numbers stay as they were stored; where they are used they are brought
/// within their limits.
struct QuizVisualState {
    qint64 initiallyVisible = 1; ///< of four pictures that belong together
    QList<QuizAsset> assets;
    QuizReveal reveal;
    QuizImageEffect effect = QuizImageEffect::none;
    double intensity = 70; ///< of the effect, in percent
    double threshold = 50; ///< brightness in percent that parts an outline from its ground
    bool automaticMask = true;
    QPointF focus{0.5, 0.5}; ///< the shown part, as fractions of the picture
    double zoom = 3;
    UniqueQuizRows<QuizSpot> spots;
    qint64 collageCount = 4;
    bool fillCollage = false;
    double blend = 50;         ///< opacity of the upper of two pictures, in percent
    bool identifyBase = false; ///< only the lower of two pictures is asked for
    std::optional<QString> flagCode;
    double previewHeight = 260;

    QuizVisualState() = default;
    /// What a new question of this kind starts with.
    explicit QuizVisualState(QuizVisualKind kind);

    qint64 visibleAtStart() const { return std::clamp<qint64>(initiallyVisible, 1, 3); }
    double zoomFactor(QuizVisualKind kind) const { return zoomRange(kind).clamp(zoom); }
    qint64 displayCollageCount() const { return collageCount == 6 || collageCount == 9 ? collageCount : 4; }
    bool fillsTile(QuizVisualKind kind) const { return kind == QuizVisualKind::collage && fillCollage; }
    QuizAnswerMode overlayMode() const { return identifyBase ? QuizAnswerMode::single : QuizAnswerMode::multiple; }

    /// Adds a mark, unless there are as many as may be, and gives its id.
    std::optional<QUuid> addSpot(QPointF center);
    /// What keeps the marks from being played.
    std::optional<QString> spotProblem() const;

    /// Adds empty places until there are as many as a new question of this kind has.
    void restoreSlots(QuizVisualKind kind);
    void completeFourPictureSlots();
    void resizeCollage(qint64 count);
    bool collageReady() const;
    /// Puts a picture into a place. The marks go with the last picture.
    void replace(qsizetype index, const ProjectImage& image, const QString& name);

    /// Whether a player picked all pictures of a sequence, by their places, in the right order.
    bool inSequence(const QList<int>& picks) const;
    /// What keeps a sequence of pictures from being played: two of them are the same. Comparing takes a while; once
    /// `stopped` asks for it the answer is empty and says nothing.
    static std::optional<QString> sequenceIssue(const QList<QuizAsset>& assets, const std::stop_token& stopped = {});

    static const records::Description<QuizVisualState>& description();
};
