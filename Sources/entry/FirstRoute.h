#pragma once

#include "entry/FirstActivity.h"
#include "model/StudioMode.h"

/// Every answer that newcomers can give after their first activity. An answer opens further ones or ends the
/// questions; what it then leads to stands here too.
enum class FirstRoute {
    school,
    university,
    training,
    personal,
    other, ///< opens the search for a topic
    primary,
    secondary,
    college,
    adults,
    alone,
    friends,
    classroom,
    classic,
    tower,
    moderated,
    world,
    task,
    custom, ///< a topic that newcomers name themselves
    fractions,
    addition,
    english,
    space,
    median,
    logic,
    percent,
    scale,
    supplies,
    recipe,
    secretCode,
    counting,
    biology,
    statistics,
    discount,
    blank
};

template <>
struct records::Names<FirstRoute> {
    static constexpr std::pair<FirstRoute, std::string_view> table[] = {
        {FirstRoute::school, "school"},
        {FirstRoute::university, "university"},
        {FirstRoute::training, "training"},
        {FirstRoute::personal, "personal"},
        {FirstRoute::other, "other"},
        {FirstRoute::primary, "primary"},
        {FirstRoute::secondary, "secondary"},
        {FirstRoute::college, "college"},
        {FirstRoute::adults, "adults"},
        {FirstRoute::alone, "alone"},
        {FirstRoute::friends, "friends"},
        {FirstRoute::classroom, "classroom"},
        {FirstRoute::classic, "classic"},
        {FirstRoute::tower, "tower"},
        {FirstRoute::moderated, "moderated"},
        {FirstRoute::world, "world"},
        {FirstRoute::task, "task"},
        {FirstRoute::custom, "custom"},
        {FirstRoute::fractions, "fractions"},
        {FirstRoute::addition, "addition"},
        {FirstRoute::english, "english"},
        {FirstRoute::space, "space"},
        {FirstRoute::median, "median"},
        {FirstRoute::logic, "logic"},
        {FirstRoute::percent, "percent"},
        {FirstRoute::scale, "scale"},
        {FirstRoute::supplies, "supplies"},
        {FirstRoute::recipe, "recipe"},
        {FirstRoute::secretCode, "secretCode"},
        {FirstRoute::counting, "counting"},
        {FirstRoute::biology, "biology"},
        {FirstRoute::statistics, "statistics"},
        {FirstRoute::discount, "discount"},
        {FirstRoute::blank, "blank"},
    };
};

struct FirstRouteInfo {
    QString title;
    QString icon; ///< the name of a system symbol
    FirstActivity activity;
    QList<FirstRoute> next = {}; ///< the answers of the question that it opens
};
const FirstRouteInfo& info(FirstRoute route);

/// The question that an activity begins with.
struct FirstQuestion {
    QString text;
    QList<FirstRoute> options;
    FirstRoute skipped; ///< where one gets without an answer
};
const FirstQuestion& question(FirstActivity activity);

/// Whether a visit can end with this answer. An own topic needs a title besides.
bool isFinal(FirstRoute route);
/// Topics beside those that an answer suggests, by title; nothing where there is no "Sonstiges".
QList<FirstRoute> alternatives(FirstRoute route);
/// The topics that a search finds after such an answer. Without words these are the alternatives, for one has just seen
/// what the answer suggests.
QList<FirstRoute> topics(FirstRoute route, const QString& sought);
/// The title of an own topic as it is kept, or nothing when it is none.
std::optional<QString> customTitle(const QString& text);

/// A task to begin with. It is the same one, with the same id, every time.
std::optional<LearningMaterial> starter(FirstRoute route);
struct FirstLesson {
    QString prompt;
    QString answer;
};
std::optional<FirstLesson> lesson(FirstRoute route);

std::optional<LearningTopic> topic(FirstRoute route);
std::optional<StudioMode> mode(FirstRoute route);
QString studySubject(FirstRoute route);
/// What the first page of the notebook suggests to write.
QString writingPrompt(FirstRoute route);
