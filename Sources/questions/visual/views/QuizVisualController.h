#pragma once

#include "questions/visual/QuizFilter.h"
#include "questions/visual/views/QuizVisualRows.h"

/// The pictures of a question that asks about pictures, and how they are shown.
class QuizVisualController : public QuestionPartOf<QuizVisualState>
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QuizAssetRows* assets READ assets CONSTANT)
    Q_PROPERTY(QuizSpotRows* spots READ spots CONSTANT)
    Q_PROPERTY(QList<QImage> pictures READ pictures NOTIFY changed)
    /// The place that the next chosen picture is for: a free one if there is any.
    Q_PROPERTY(int freeSlot READ freeSlot NOTIFY changed)
    Q_PROPERTY(int places READ places NOTIFY changed)

    Q_PROPERTY(double progress MEMBER m_progress NOTIFY filterChanged) ///< of a reveal, from 0 to 1
    Q_PROPERTY(QuizFilter filter READ filter NOTIFY filterChanged)     ///< through which they are seen then

    Q_PROPERTY(QPointF focus READ focus WRITE setFocus NOTIFY changed) ///< of the part that is shown
    Q_PROPERTY(int collageCount READ collageCount NOTIFY changed)
    Q_PROPERTY(int visibleAtStart READ visibleAtStart NOTIFY changed) ///< of four pictures that belong together
    Q_PROPERTY(QString spotProblem READ spotProblem NOTIFY changed)   ///< there are more marks than may be

    // What its kind says. These depend on the whole question.
    Q_PROPERTY(int kind READ kindIndex NOTIFY questionEdited) ///< a QuizVisualKind
    Q_PROPERTY(bool usesAnswers READ usesAnswers NOTIFY questionEdited)
    Q_PROPERTY(bool reveals READ reveals NOTIFY questionEdited)
    Q_PROPERTY(bool usesPosition READ usesPosition NOTIFY questionEdited)
    Q_PROPERTY(bool belongTogether READ belongTogether NOTIFY questionEdited) ///< and are uncovered one by one
    Q_PROPERTY(bool fillsTiles READ fillsTiles NOTIFY questionEdited) ///< the pictures of a collage have no gaps
    Q_PROPERTY(bool marks READ marks NOTIFY questionEdited)           ///< players find places in them
    Q_PROPERTY(QList<int> effects READ effects NOTIFY questionEdited)
    Q_PROPERTY(double zoomFactor READ zoomFactor WRITE setZoomFactor NOTIFY questionEdited)
    Q_PROPERTY(double lowestStrength READ lowestStrength NOTIFY questionEdited) ///< of a reveal's effect
    Q_PROPERTY(double highestStrength READ highestStrength NOTIFY questionEdited)
    Q_PROPERTY(double startStrength READ startStrength WRITE setStartStrength NOTIFY questionEdited)
    Q_PROPERTY(double endStrength READ endStrength WRITE setEndStrength NOTIFY questionEdited)
    Q_PROPERTY(bool lacksPlaces READ lacksPlaces NOTIFY questionEdited)
    Q_PROPERTY(bool tooManyAnswers READ tooManyAnswers NOTIFY questionEdited)
    Q_PROPERTY(bool fitsAnswerMode READ fitsAnswerMode NOTIFY questionEdited) ///< to what is asked of two pictures

public:
    explicit QuizVisualController(QObject* parent = nullptr);

    QUIZ_CHOICE(effect)
    QUIZ_FIELD(double, intensity)
    QUIZ_FIELD(double, threshold)
    QUIZ_FIELD(bool, automaticMask)
    QUIZ_FIELD(double, blend)
    QUIZ_FIELD(bool, fillCollage)
    QUIZ_FIELD(int, initiallyVisible)
    Q_PROPERTY(bool identifyBase READ identifyBase WRITE setIdentifyBase NOTIFY changed)
    bool identifyBase() const { return data().identifyBase; }
    void setIdentifyBase(bool base); ///< which takes another number of right answers

    QuizAssetRows* assets() { return &m_assets; }
    QuizSpotRows* spots() { return &m_spots; }
    QList<QImage> pictures() const;
    int freeSlot() const;
    int places() const { return int(data().assets.size()); }
    QuizFilter filter() const { return {kind(), data(), m_progress}; }

    QPointF focus() const { return data().focus; }
    void setFocus(QPointF focus);
    int collageCount() const { return int(data().displayCollageCount()); }
    int visibleAtStart() const { return int(data().visibleAtStart()); }
    QString spotProblem() const;

    int kindIndex() const { return int(kind()); }
    bool usesAnswers() const { return ::usesAnswers(kind()); }
    bool reveals() const { return ::reveals(kind()); }
    bool usesPosition() const { return ::usesPosition(kind()); }
    bool belongTogether() const;
    bool fillsTiles() const { return data().fillsTile(kind()); }
    bool marks() const { return kind() == QuizVisualKind::hotspot || kind() == QuizVisualKind::differences; }
    QList<int> effects() const;
    double zoomFactor() const { return data().zoomFactor(kind()); }
    void setZoomFactor(double factor);
    double lowestStrength() const { return strengthRange(kind()).lower; }
    double highestStrength() const { return strengthRange(kind()).upper; }
    double startStrength() const { return data().reveal.limited(kind()).start; }
    double endStrength() const { return data().reveal.limited(kind()).end; }
    void setStartStrength(double strength); ///< the end is never stronger
    void setEndStrength(double strength);
    bool lacksPlaces() const;
    bool tooManyAnswers() const;
    bool fitsAnswerMode() const;

    Q_INVOKABLE void restorePlaces();
    Q_INVOKABLE void completePlaces(); ///< of four pictures that belong together
    Q_INVOKABLE void resizeCollage(int count);
    Q_INVOKABLE void removePicture(int slot = 0); ///< its place stays
    Q_INVOKABLE void fitAnswerMode();
    /// Draws the flag of the country with this code and asks for it.
    Q_INVOKABLE void chooseFlag(const QString& code);

    /// Marks a place and gives its key; empty when there are as many as may be.
    Q_INVOKABLE QString addSpot(QPointF center);
    /// Gives the key of the last one that is left, if any.
    Q_INVOKABLE QString removeSpot(const QString& key);

    // The pictures of a sequence or of pairs.
    Q_INVOKABLE void addPlace();
    Q_INVOKABLE void removePlace(int slot);
    Q_INVOKABLE void movePlace(int from, int to);
    Q_INVOKABLE void swapPlaces(int first, int second);
    Q_INVOKABLE void addPair();
    Q_INVOKABLE void removePair(int pair);
    Q_INVOKABLE int placeOf(const QString& key) const; ///< -1 for none of this question

signals:
    void filterChanged();

private:
    void follow() override;
    QuizVisualKind kind() const;

    QuizAssetRows m_assets;
    QuizSpotRows m_spots;
    double m_progress = 0;
};

/// The kinds of picture questions, by name.
class QuizVisualKinds : public QObject
{
    Q_OBJECT
    QML_NAMED_ELEMENT(QuizVisualKind)
    QML_SINGLETON

public:
    QUIZ_CASE(QuizVisualKind, silhouette)
    QUIZ_CASE(QuizVisualKind, pixel)
    QUIZ_CASE(QuizVisualKind, blur)
    QUIZ_CASE(QuizVisualKind, zoom)
    QUIZ_CASE(QuizVisualKind, collage)
    QUIZ_CASE(QuizVisualKind, hotspot)
    QUIZ_CASE(QuizVisualKind, differences)
    QUIZ_CASE(QuizVisualKind, logo)
    QUIZ_CASE(QuizVisualKind, crop)
    QUIZ_CASE(QuizVisualKind, sequence)
    QUIZ_CASE(QuizVisualKind, overlay)
    QUIZ_CASE(QuizVisualKind, shadow)
    QUIZ_CASE(QuizVisualKind, macro)
    QUIZ_CASE(QuizVisualKind, flag)
    QUIZ_CASE(QuizVisualKind, puzzle)
};

/// The effects of pictures, by name.
class QuizImageEffects : public QObject
{
    Q_OBJECT
    QML_NAMED_ELEMENT(QuizImageEffect)
    QML_SINGLETON

public:
    QUIZ_CASE(QuizImageEffect, none)
    QUIZ_CASE(QuizImageEffect, blur)
    QUIZ_CASE(QuizImageEffect, pixel)
    QUIZ_CASE(QuizImageEffect, twirl)
    QUIZ_CASE(QuizImageEffect, grayscale)
    QUIZ_CASE(QuizImageEffect, invert)
    QUIZ_CASE(QuizImageEffect, sepia)

    Q_INVOKABLE static QString title(int effect) { return records::textOf(QuizImageEffect(effect)); }
};

/// The countries with a flag.
class QuizFlags : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    QML_SINGLETON

public:
    /// Those with this text in their name, or this code: each with `code`, `name` and `emoji`.
    Q_INVOKABLE static QVariantList find(const QString& text);
};
