/*
 * Edits the visual part of a question: its pictures, spots, strengths and flags. Changes go
 * through `edit()` with a function that alters the state, or through the question's own `edit()`
 * where more than the visual part is concerned. The getters read the present state, so they show
 * an edit once it is done. Places are indices into the assets, while spots are addressed by the
 * text of their ids.
 */
#include "questions/visual/views/QuizVisualController.h"

#include "platform/Text.h"
#include "questions/numbers/PicturePairs.h"
#include "questions/visual/QuizFlag.h"
#include "VelariUI/Typography/Typography.h"

#include <QFontMetrics>
#include <QPainter>

namespace {

constexpr qsizetype longestSequence = 30;

/// As large as it is drawn in print, on nothing.
QImage drawn(const QString& emoji)
{
    constexpr int scale = 2;
    const QFont font = VelariTypography::flagArtwork();
    // The box is measured from the start of the baseline, so its top is usually negative. With a
    // corner at (1, -20) the text is drawn at (-1, 20), which puts the box at the origin of the
    // picture.
    const QRect place = QFontMetrics(font).boundingRect(emoji);
    if (place.isEmpty())
        return {};
    QImage picture(place.size() * scale, QImage::Format_ARGB32_Premultiplied);
    picture.fill(Qt::transparent);
    QPainter painter(&picture);
    // The picture has twice as many pixels each way, while font and position stay in the units
    // that were measured.
    painter.scale(scale, scale);
    painter.setFont(font);
    painter.drawText(-place.topLeft(), emoji);
    return picture;
}

} // namespace

QuizVisualController::QuizVisualController(QObject* parent)
    : QuestionPartOf([](auto& question) { return &question.visual; }, parent),
      m_assets([](auto& question) { return &question.visual.assets; }),
      m_spots([](auto& question) { return &question.visual.spots; })
{
    // The lists of assets and spots are parts of their own and have to be handed each new
    // question.
    connect(this, &QuestionPart::questionChanged, this, [this] {
        m_assets.setQuestion(question());
        m_spots.setQuestion(question());
    });
}

void QuizVisualController::follow()
{
    QuestionPartOf::follow();
    emit filterChanged();
}

QuizVisualKind QuizVisualController::kind() const
{
    // Without a question, or with one of another module, it counts as a single picture.
    const auto kind = question() ? question()->data().module.as<QuizVisualKind>() : std::nullopt;
    return kind.value_or(QuizVisualKind::picture);
}

QList<QImage> QuizVisualController::pictures() const
{
    QList<QImage> pictures;
    for (const QuizAsset& asset : data().assets)
        if (!asset.image.isNull())
            pictures.append(asset.image.picture());
    return pictures;
}

int QuizVisualController::freeSlot() const
{
    const QList<QuizAsset>& assets = data().assets;
    // Places beyond those on show don't count as free: four for pictures that belong together, the
    // chosen number for a collage, otherwise all.
    const qsizetype shown = belongTogether()                    ? 4
                            : kind() == QuizVisualKind::collage ? data().displayCollageCount()
                                                                : assets.size();
    const auto end = assets.begin() + std::min(assets.size(), shown);
    const auto free = std::find_if(assets.begin(), end, [](const QuizAsset& asset) { return asset.image.isNull(); });
    // With the first two of four places filled this is 2. If none is free it is 0, the same as
    // when the first one is, so the result doesn't tell whether a picture is replaced.
    return free == end ? 0 : int(free - assets.begin());
}

void QuizVisualController::setIdentifyBase(bool base)
{
    edit([base](QuizVisualState& visual) { visual.identifyBase = base; });
    fitAnswerMode();
}

void QuizVisualController::setFocus(QPointF focus)
{
    constexpr ClosedRange<double> picture{0, 1};
    // A point dragged beyond the picture stays at its edge: (1.2, -0.1) becomes (1, 0).
    edit([=](QuizVisualState& visual) { visual.focus = {picture.clamp(focus.x()), picture.clamp(focus.y())}; });
}

QString QuizVisualController::spotProblem() const
{
    // Speaks up only when there are too many spots. Other problems are not passed on here.
    return data().spots.size() > QuizSpot::limit ? data().spotProblem().value_or(QString()) : QString();
}

bool QuizVisualController::belongTogether() const
{
    const CreatorQuestionModule module = question() ? question()->data().module : CreatorQuestionModule();
    return module == QuizAnimeKind::pictures || module == QuizCatalogKind::pictures;
}

QList<int> QuizVisualController::effects() const
{
    QList<int> choices;
    // The colons call the free function. Without them the name would mean this very method.
    for (const QuizImageEffect effect : ::effects(kind()))
        choices.append(int(effect));
    return choices;
}

void QuizVisualController::setZoomFactor(double factor)
{
    edit([factor](QuizVisualState& visual) { visual.zoom = factor; });
}

void QuizVisualController::setStartStrength(double strength)
{
    // The end may not be stronger than the start. Taking the start from 60 to 40 with an end of 50
    // lowers the end to 40 as well; raising the start leaves the end alone.
    edit([strength, end = endStrength()](QuizVisualState& visual) {
        visual.reveal.start = strength;
        visual.reveal.end = std::min(strength, end);
    });
}

void QuizVisualController::setEndStrength(double strength)
{
    // Held to the same rule from the other side: here the end gives way and the start stays.
    edit([end = std::min(strength, startStrength())](QuizVisualState& visual) { visual.reveal.end = end; });
}

bool QuizVisualController::lacksPlaces() const
{
    // A collage also lacks places when the stored number differs from the one on show, even if
    // there are enough assets.
    if (kind() == QuizVisualKind::collage)
        return places() < collageCount() || data().collageCount != collageCount();
    return places() < (kind() == QuizVisualKind::differences || kind() == QuizVisualKind::overlay ? 2 : 1);
}

bool QuizVisualController::tooManyAnswers() const
{
    return question() && question()->data().answers.size() > question()->data().maximumAnswers();
}

bool QuizVisualController::fitsAnswerMode() const
{
    // Without a question there is nothing to put right.
    return !question() || question()->data().answerMode == data().overlayMode();
}

void QuizVisualController::restorePlaces()
{
    edit([kind = kind()](QuizVisualState& visual) {
        if (kind == QuizVisualKind::collage)
            visual.resizeCollage(visual.displayCollageCount());
        else
            visual.restoreSlots(kind);
    });
}

void QuizVisualController::completePlaces()
{
    edit([](QuizVisualState& visual) { visual.completeFourPictureSlots(); });
}

void QuizVisualController::resizeCollage(int count)
{
    edit([count](QuizVisualState& visual) { visual.resizeCollage(count); });
}

void QuizVisualController::removePicture(int slot)
{
    edit([slot](QuizVisualState& visual) { visual.replace(slot, {}, {}); });
}

void QuizVisualController::fitAnswerMode()
{
    // The answer mode belongs to the whole question, out of reach of an edit of the visual part.
    question()->edit([](CreatorQuestion& question) { question.selectAnswerMode(question.visual.overlayMode()); });
}

void QuizVisualController::chooseFlag(const QString& code)
{
    const QList<QuizFlag>& flags = QuizFlag::all();
    const auto flag = std::find_if(flags.begin(), flags.end(), [&](const QuizFlag& each) { return each.code == code; });
    // An unknown code, or a flag the font has no box for, gives a null picture, and the question
    // stays as it is.
    const QImage picture = flag == flags.end() ? QImage() : drawn(flag->emoji);
    if (!picture.isNull())
        question()->edit([&](CreatorQuestion& question) { question.chooseFlag(*flag, picture); });
}

QString QuizVisualController::addSpot(QPointF center)
{
    // Stays empty if the state takes no further spot, and the caller gets an empty key.
    std::optional<QUuid> id;
    edit([&](QuizVisualState& visual) { id = visual.addSpot(center); });
    return id ? uuidText(*id) : QString();
}

QString QuizVisualController::removeSpot(const QString& key)
{
    edit([&key](QuizVisualState& visual) {
        visual.spots.removeIf([&key](const QuizSpot& spot) { return uuidText(spot.id) == key; });
    });
    // Read after the removal: the key of the last spot that remains, or an empty one.
    return data().spots.isEmpty() ? QString() : uuidText(data().spots.last().id);
}

void QuizVisualController::addPlace()
{
    // The limit is checked inside the edit, on the very state that is changed.
    edit([](QuizVisualState& visual) {
        if (visual.assets.size() < longestSequence)
            visual.assets.append(QuizAsset());
    });
}

void QuizVisualController::removePlace(int slot)
{
    edit([slot](QuizVisualState& visual) {
        // Two places always remain, since fewer have no order.
        if (visual.assets.size() > 2)
            visual.assets.removeAt(slot);
    });
}

void QuizVisualController::movePlace(int from, int to)
{
    edit([=](QuizVisualState& visual) { visual.assets.move(from, to); });
}

void QuizVisualController::swapPlaces(int first, int second)
{
    edit([=](QuizVisualState& visual) { visual.assets.swapItemsAt(first, second); });
}

void QuizVisualController::addPair()
{
    // A pair is two neighbours in the list, so places are added in twos to keep the later pairs
    // aligned.
    edit([](QuizVisualState& visual) {
        if (visual.assets.size() < 2 * PicturePairs::most)
            visual.assets.resize(visual.assets.size() + 2);
    });
}

void QuizVisualController::removePair(int pair)
{
    edit([pair](QuizVisualState& visual) {
        // Pair 2 takes up places 4 and 5. Both go at once, or every pair behind them would be torn
        // apart.
        if (visual.assets.size() > 2 * PicturePairs::least)
            visual.assets.remove(2 * pair, 2);
    });
}

int QuizVisualController::placeOf(const QString& key) const
{
    const QList<QuizAsset>& assets = data().assets;
    const auto found =
        std::find_if(assets.begin(), assets.end(), [&](const QuizAsset& asset) { return uuidText(asset.id) == key; });
    // Unlike `freeSlot()`, this tells a miss from the first place: -1 means that no asset has the
    // key.
    return found == assets.end() ? -1 : int(found - assets.begin());
}

QVariantList QuizFlags::find(const QString& text)
{
    QVariantList found;
    // An empty text finds every flag. Otherwise a match in the name or in any part of the code is
    // enough.
    for (const QuizFlag& flag : QuizFlag::all())
        if (text.isEmpty() || findsText(flag.name, text) || flag.code.contains(text, Qt::CaseInsensitive))
            found.append(QVariantMap{{QStringLiteral("code"), flag.code},
                                     {QStringLiteral("name"), flag.name},
                                     {QStringLiteral("emoji"), flag.emoji}});
    return found;
}
