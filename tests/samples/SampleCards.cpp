#include "samples/SampleCards.h"

#include "board/cards/CreatorGrip.h"

using namespace Qt::StringLiterals;

namespace {

const QString prompts[] = {
    u"Welcher Fluss durchquert die meisten Länder Europas?"_s,
    u"Ordne die Städte von der Quelle zur Mündung der Elbe."_s,
    u"Wo entspringt die Donau?"_s,
    u"Wie lang ist der Rhein?"_s,
};

CreatorQuestionModule kindOf(const QString& title)
{
    const auto& kinds = CreatorQuestionModule::allCases();
    const auto found =
        std::find_if(kinds.begin(), kinds.end(), [&](const auto& kind) { return kind.title() == title; });
    return found == kinds.end() ? kinds.front() : *found;
}

QImage picture()
{
    QImage image(640, 360, QImage::Format_RGB32);
    for (int y = 0; y < image.height(); ++y)
        for (int x = 0; x < image.width(); ++x) {
            const double hills = 200 + 34 * std::sin(x / 70.0) + 16 * std::sin(x / 23.0);
            image.setPixelColor(x, y,
                                y < hills ? QColor::fromHsl(205, 120, 120 + y / 3)
                                          : QColor::fromHsl(150, 90, std::max(200 - y / 2, 10)));
        }
    return image;
}

std::optional<CreatorFloorPort> portOf(const QVariantMap& state, const QString& key, qint64 floor)
{
    const auto side = records::named<CreatorFloorSide>(state.value(key).toString().toStdString());
    return side ? std::optional(CreatorFloorPort{floor, *side}) : std::nullopt;
}

void apply(BoardCard& card, const QVariantMap& state)
{
    const auto has = [&](const char* key) { return state.contains(QLatin1String(key)); };
    const auto is = [&](const char* key) { return state.value(QLatin1String(key)).toBool(); };
    const auto number = [&](const char* key) { return state.value(QLatin1String(key)).toDouble(); };
    const qint64 id = card.state.floor.id;

    if (has("place"))
        card.place.center = state.value(u"place"_s).toPointF();
    if (has("number"))
        card.state.number = int(number("number"));
    if (has("color"))
        card.state.floor.color = CreatorFloorColor::fromStored(state.value(u"color"_s).toString()).value();
    if (has("capacity"))
        card.state.floor.rules.capacity = int(number("capacity"));
    if (is("effects"))
        card.state.floor.effects = {CreatorStageEffect::noJokers};
    if (has("world"))
        card.world = is("world");
    if (has("linked"))
        card.state.ports = {CreatorFloorSide::left, CreatorFloorSide::right};

    for (const auto& [key, flag] : {std::pair("selected", &card.state.selected),
                                    {"primed", &card.state.primed},
                                    {"keyboard", &card.state.focused},
                                    {"selecting", &card.state.selecting},
                                    {"interactive", &card.state.interactive}})
        if (has(key))
            *flag = is(key);
    card.marked = card.state.focused;
    if (has("source"))
        card.state.source = portOf(state, u"source"_s, id);
    if (has("target"))
        card.state.target = portOf(state, u"target"_s, id);
    if (has("hover"))
        card.state.hover = portOf(state, u"hover"_s, id);

    if (has("opening")) {
        card.opening = number("opening");
        card.opened = card.ready = card.opening > 0;
        const QSizeF content = has("size") ? state.value(u"size"_s).toSizeF() : QSizeF(620, 330);
        card.contentSize = card.opened ? std::optional(content) : std::nullopt;
        card.place.size = card.state.cardSize =
            CreatorLayout::tileSize + (content - CreatorLayout::tileSize) * card.opening;
    }
    if (has("member"))
        card.member =
            number("member") > 0 ? std::optional(card.state.floor.members[int(number("member")) - 1]) : std::nullopt;

    if (has("notice"))
        card.imageNotice = records::named<StudioImageNotice>(state.value(u"notice"_s).toString().toStdString());

    if (is("carried")) {
        card.order = 2;
        card.carry = {
            .overBoard = true,
            .placementValid = !is("blocked"),
            .shaken = is("shaken"),
            .collected = qsizetype(number("collected")),
            .inserting = is("inserting"),
        };
        if (has("dwell"))
            card.carry->dwell = CreatorQuestionDwell{.inserts = true, .full = state.value(u"dwell"_s) == u"full"_s};
        card.place.pose = {.lift = 1, .support = 0, .previewScale = is("inserting") ? 0.72 : 1};
        if (is("pulled"))
            card.place.pose.pull =
                CreatorGrip(card.place.center, {80, 20}, card.place.center + QPointF(60, 40), 0, 1, 1).pull;
    }
}

} // namespace

qint64 SampleCards::addQuestion(const QVariantMap& state)
{
    const qint64 id = m_session.data().nextID;
    const auto& kinds = CreatorQuestionModule::allCases();
    CreatorQuestion question(state.contains(u"kind"_s) ? kindOf(state.value(u"kind"_s).toString())
                                                       : kinds[size_t(id * 7) % kinds.size()]);
    question.setPrompt(state.value(u"prompt"_s, prompts[id % std::size(prompts)]).toString());
    if (state.value(u"picture"_s).toBool())
        question.image = picture();
    if (id % 3 == 0)
        question.setNoteText(u"Gehört zur Einheit über Flüsse."_s);
    m_session.change([&](CreatorProject& project) {
        project.questions[id] = question;
        project.nextID = id + 1;
    });
    return id;
}

CreatorCard* SampleCards::make(const QVariantMap& state)
{
    BoardCard card;
    const int questions = state.value(u"questions"_s).toInt();
    for (int i = 0; i < questions; ++i)
        card.state.floor.members.append(addQuestion(i == 1 ? QVariantMap{{u"picture"_s, true}} : QVariantMap()));
    card.state.floor.id = questions ? m_session.data().nextID : addQuestion(state);
    if (questions == 0) {
        const CreatorQuestion& question = *m_session.data().questions.at(card.state.floor.id);
        card.state.module = question.module;
        card.state.title = question.title();
    }
    m_session.change([&](CreatorProject& project) {
        project.nextID = card.state.floor.id + 1;
        project.floors.append(card.state.floor);
    });
    card.state.cardSize = CreatorLayout::tileSize;
    apply(card, state);
    return new CreatorCard(card, this);
}

void SampleCards::change(CreatorCard* card, const QVariantMap& state)
{
    BoardCard shown = card->shown();
    apply(shown, state);
    card->show(shown);
}
