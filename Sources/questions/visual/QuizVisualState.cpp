/*
 * Keeps the pictures, marks and settings of one picture question and checks whether they can be
 * played. A new state is filled to suit its kind; later edits add places, put pictures into them
 * and set marks. An empty place is an asset whose image is null, and places are not removed here,
 * so an index stays valid through these edits. The checks return a message for the author, or
 * nothing when they find no problem.
 */
#include "questions/visual/QuizVisualState.h"

#include "questions/visual/PictureFault.h"

using namespace Qt::StringLiterals;

namespace {

// Only ever adds: a list that is already long enough keeps its length and its pictures.
void fill(QList<QuizAsset>& assets, qsizetype count)
{
    while (assets.size() < count)
        assets.append(QuizAsset());
}

// The centre must lie within the picture, but the mark around it may reach over the edge. A radius
// that is not a number fails the comparisons too.
bool placed(const QuizSpot& spot)
{
    constexpr ClosedRange<double> picture{0, 1};
    return picture.contains(spot.center.x()) && picture.contains(spot.center.y()) && spot.radius > 0
           && spot.radius <= 1;
}

} // namespace

const records::Description<QuizAsset>& QuizAsset::description()
{
    static const records::Description<QuizAsset> fields{
        records::field<&QuizAsset::id>("id"),
        records::field<&QuizAsset::image>("image"),
        records::field<&QuizAsset::name>("name"),
    };
    return fields;
}

const records::Description<QuizSpot>& QuizSpot::description()
{
    static const records::Description<QuizSpot> fields{
        records::field<&QuizSpot::id>("id"),
        records::field<&QuizSpot::center>("center"),
        records::field<&QuizSpot::radius>("radius"),
    };
    return fields;
}

const records::Description<QuizVisualState>& QuizVisualState::description()
{
    static const records::Description<QuizVisualState> fields{
        records::field<&QuizVisualState::initiallyVisible>("initiallyVisible"),
        records::field<&QuizVisualState::assets>("assets"),
        records::field<&QuizVisualState::reveal>("reveal"),
        records::field<&QuizVisualState::effect>("effect"),
        records::field<&QuizVisualState::intensity>("intensity"),
        records::field<&QuizVisualState::threshold>("threshold"),
        records::field<&QuizVisualState::automaticMask>("automaticMask"),
        records::field<&QuizVisualState::focus>("focus"),
        records::field<&QuizVisualState::zoom>("zoom"),
        records::field<&QuizVisualState::spots>("spots"),
        records::field<&QuizVisualState::collageCount>("collageCount"),
        records::field<&QuizVisualState::fillCollage>("fillCollage"),
        records::field<&QuizVisualState::blend>("blend"),
        records::field<&QuizVisualState::identifyBase>("identifyBase"),
        records::field<&QuizVisualState::flagCode>("flagCode"),
        records::field<&QuizVisualState::previewHeight>("previewHeight"),
    };
    return fields;
}

QuizVisualState::QuizVisualState(QuizVisualKind kind)
{
    using Kind = QuizVisualKind;
    fill(assets, pictureSlots(kind));
    // The general end of 1 would leave a slight blur; 0 ends with the sharp picture.
    if (kind == Kind::blur)
        reveal.end = 0;
    if (kind == Kind::macro)
        zoom = 12;
    // These kinds start with a preview of 310 instead of the usual 260.
    constexpr Kind tall[] = {Kind::picture, Kind::logo, Kind::overlay, Kind::shadow, Kind::flag};
    if (std::find(std::begin(tall), std::end(tall), kind) != std::end(tall))
        previewHeight = 310;
}

std::optional<QUuid> QuizVisualState::addSpot(QPointF center)
{
    // Counts before adding, so a full list stays untouched and the caller gets no id.
    if (spots.size() >= QuizSpot::limit)
        return std::nullopt;
    QuizSpot spot;
    spot.center = center;
    spots.append(spot);
    return spot.id;
}

std::optional<QString> QuizVisualState::spotProblem() const
{
    // Has to be asked first, since all_of below would accept an empty list.
    if (spots.isEmpty())
        return u"Markiere die gesuchten Stellen."_s;
    // Stored marks don't pass through addSpot, so there can be more than it would allow.
    if (spots.size() > QuizSpot::limit)
        return u"Entferne überzählige Markierungen. Maximal %1 sind möglich."_s.arg(QuizSpot::limit);
    if (!std::all_of(spots.begin(), spots.end(), placed))
        return u"Prüfe Position und Größe der Markierungen im Bild."_s;
    return std::nullopt;
}

void QuizVisualState::restoreSlots(QuizVisualKind kind) { fill(assets, pictureSlots(kind)); }

void QuizVisualState::completeFourPictureSlots() { fill(assets, 4); }

void QuizVisualState::resizeCollage(qint64 count)
{
    if (count != 4 && count != 6 && count != 9)
        return;
    // Makes room for nine pictures whatever the count is. Going from 9 to 4 therefore only shows
    // fewer, and the other pictures are there again when the count grows.
    restoreSlots(QuizVisualKind::collage);
    collageCount = count;
}

bool QuizVisualState::collageReady() const
{
    // A stored count of 5 is displayed as 4 and so is never ready. The comparison with the size
    // must come before none_of, which would otherwise run past the end of the list.
    return collageCount == displayCollageCount() && assets.size() >= collageCount
           && std::none_of(assets.begin(), assets.begin() + collageCount,
                           [](const auto& asset) { return asset.image.isNull(); });
}

void QuizVisualState::replace(qsizetype index, const ProjectImage& image, const QString& name)
{
    if (index < 0 || index >= assets.size())
        return;
    assets[index].image = image;
    assets[index].name = name;
    // The code belonged to the flag chosen before and no longer fits a picture put in by hand.
    flagCode.reset();
    // Putting in a null image empties a place. Marks stay as long as one place still has a
    // picture.
    if (std::all_of(assets.begin(), assets.end(), [](const auto& asset) { return asset.image.isNull(); }))
        spots.clear();
}

bool QuizVisualState::inSequence(const QList<int>& picks) const
{
    // The order of the places is the right answer. With pictures in places 0, 2 and 3, only the
    // picks 0, 2, 3 in this order match; a missing or extra pick fails.
    QList<int> places;
    for (int place = 0; place < assets.size(); ++place)
        if (!assets[place].image.isNull())
            places.append(place);
    return picks == places;
}

std::optional<QString> QuizVisualState::sequenceIssue(const QList<QuizAsset>& assets, const std::stop_token& stopped)
{
    QList<QuizAsset> filled = assets;
    // Works on a copy, without the empty places: a sequence need not fill all of them, and they
    // are no pictures to compare.
    filled.removeIf([](const QuizAsset& asset) { return asset.image.isNull(); });
    const auto fault = pictureFault(filled, stopped);
    if (!fault)
        return std::nullopt;
    // Any fault other than a repeated picture is reported as a picture that couldn't be checked.
    return fault == PictureFault::repeated ? u"Verwende unterschiedliche Bilder."_s
                                           : u"Ein Bild konnte nicht geprüft werden."_s;
}
