/*
 * Moves newcomers through nested steps: activity, example, first question, a narrower question,
 * and the search for topics. Each step is a field of its own, and a call that doesn't fit the
 * current ones leaves them alone. pick() and create() return an end only when the visit is
 * complete.
 */
#include "entry/FirstChoice.h"

QList<FirstRoute> FirstChoice::options() const
{
    if (context)
        return browsingTopics ? info(*context).next + alternatives(*context) : info(*context).next;
    return selected && !browsingTopics ? question(*selected).options : QList<FirstRoute>();
}

void FirstChoice::select(FirstActivity activity)
{
    // Choosing the example already shown must not wipe the answer tried in it.
    if (personalizing || (showingExample && selected == activity))
        return;
    selected = activity;
    answer.clear();
    showingExample = true;
}

void FirstChoice::tryAnswer(FirstActivity activity, const QString& text)
{
    if (selected == activity && showingExample)
        answer = text;
}

void FirstChoice::proceed(FirstActivity activity)
{
    if (selected == activity && showingExample)
        personalizing = true;
}

bool FirstChoice::goBack()
{
    // Undoes the innermost step first. From the topics opened under school it takes four steps
    // back to the list, and the fifth call gives false.
    if (browsingTopics)
        browsingTopics = false;
    else if (context)
        context.reset();
    else if (personalizing)
        personalizing = false;
    else if (showingExample)
        showingExample = false;
    else
        return false;
    return true;
}

std::optional<FirstVisitEnd> FirstChoice::pick(FirstRoute route)
{
    // While topics are open, the options still contain `other`, which opened them, so it is
    // refused separately.
    if (!personalizing || !options().contains(route) || (browsingTopics && route == FirstRoute::other))
        return std::nullopt;
    if (isFinal(route))
        return FirstVisitEnd{route};
    if (route == FirstRoute::other)
        browsingTopics = true;
    else
        context = route;
    return std::nullopt;
}

std::optional<FirstVisitEnd> FirstChoice::create(const QString& title) const
{
    const auto accepted = customTitle(title);
    const bool asked = personalizing && browsingTopics && selected == FirstActivity::practice;
    return asked && accepted ? std::optional(FirstVisitEnd{FirstRoute::custom, *accepted}) : std::nullopt;
}

FirstVisitEnd FirstChoice::skip() const
{
    if (!personalizing || !selected)
        return {};
    // pick() stores only routes with a further question as context, so the list has a first entry.
    // Skipping after school gives fractions.
    return {context ? info(*context).next.first() : question(*selected).skipped};
}
