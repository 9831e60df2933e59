/*
 * Builds the lists from which the kind of a new question is picked, and searches them. Both are
 * filled once, in the constructor, and stay constant. A category goes to the views as its name and
 * comes back as that, so `find` must compare by the same `nameOf` that filled the list.
 */
#include "questions/views/QuestionKinds.h"

#include "platform/Text.h"

namespace {

template <class Enum>
QString nameOf(Enum value)
{
    return QString::fromUtf8(records::nameOf(value));
}

QString symbolOf(QuizCategory category)
{
    switch (category) {
    case QuizCategory::text: return QStringLiteral("textformat");
    case QuizCategory::visual: return QStringLiteral("photo");
    case QuizCategory::media: return QStringLiteral("play.rectangle");
    case QuizCategory::activity: return QStringLiteral("hand.tap");
    case QuizCategory::logic: return QStringLiteral("puzzlepiece");
    case QuizCategory::anime: return QStringLiteral("sparkles");
    case QuizCategory::screen: return QStringLiteral("film");
    case QuizCategory::music: return QStringLiteral("music.note");
    }
    return {};
}

QList<QuestionCategory> allCategories()
{
    QList<QuestionCategory> all;
    for (const QuizCategory category : records::allCases<QuizCategory>)
        all.push_back({nameOf(category), symbolOf(category), int(color(category))});
    return all;
}

QList<QuestionKind> allKinds()
{
    QList<QuestionKind> all;
    for (const CreatorQuestionModule& module : CreatorQuestionModule::allCases())
        all.push_back({module});
    return all;
}

} // namespace

QuestionKinds::QuestionKinds() : categories(allCategories()), all(allKinds()) {}

QList<QuestionKind> QuestionKinds::find(const QString& category, const QString& sought) const
{
    QList<QuestionKind> found;
    for (const QuestionKind& kind : all)
        if (nameOf(kind.module.category()) == category
            && findsText(QStringLiteral("%1 %2").arg(kind.title(), kind.detail()), sought))
            found.push_back(kind);
    // Being stable, this keeps the order of `all` within both groups. Only as many characters of
    // the title are searched as were sought: its first 3 for a text of 3.
    std::stable_partition(found.begin(), found.end(), [&](const QuestionKind& kind) {
        return findsText(kind.title().left(sought.size()), sought);
    });
    return found;
}
