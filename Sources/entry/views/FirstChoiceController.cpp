/*
 * Leads through the questions of a first visit for QML and keeps the moving example in step with
 * them. Actions that alter the choice work on a copy of m_choice and hand it to take(), which
 * stores it, tells the views and ends in follow(). That computes m_frame from the clock, and has
 * to be called repeatedly while a switch runs. The of() functions turn activities, examples and
 * routes into values that views can show.
 */
#include "entry/views/FirstChoiceController.h"

#include "entry/StudioEntryPolicy.h"
#include "VelariUI/SurroundingsType.h"

#include <QQmlEngine>

using namespace Qt::StringLiterals;

FirstActivityEntry FirstActivityEntry::of(FirstActivity activity)
{
    return {records::textOf(activity), info(activity).icon, info(activity).accent};
}

FirstExampleEntry FirstExampleEntry::of(FirstActivity activity, const QString& answer)
{
    const FirstExample& example = FirstExample::of(activity);
    // An empty answer means that none was tried yet. Once there is one, feedback takes the place
    // of the description and no answers are offered.
    const bool answered = !answer.isEmpty();
    QStringList told;
    for (const FirstExample::Lines& lines : answered ? feedback(activity, answer) : example.description)
        told.append(lines.join(u'\n'));
    return {.activity = int(activity),
            .title = u"Beispiel · "_s + example.title,
            .symbol = info(activity).icon,
            .accent = info(activity).accent,
            .question = example.question.join(u'\n'),
            .answers = answered ? QStringList() : example.answers,
            .told = told,
            .answered = answered};
}

FirstRouteEntry FirstRouteEntry::of(FirstRoute route)
{
    return {int(route), records::textOf(route), info(route).title, info(route).icon};
}

QList<FirstRouteEntry> FirstRouteEntry::of(const QList<FirstRoute>& routes)
{
    QList<FirstRouteEntry> entries;
    for (const FirstRoute route : routes)
        entries.append(of(route));
    return entries;
}

Surroundings& FirstChoiceController::surroundings() const
{
    return *SurroundingsType::create(qmlEngine(this), nullptr);
}

// A place in this list comes back to select() as the number of a FirstActivity, so its order must
// match the values of the enum.
QList<FirstActivityEntry> FirstChoiceController::activities()
{
    QList<FirstActivityEntry> entries;
    for (const FirstActivity activity : records::allCases<FirstActivity>)
        entries.append(FirstActivityEntry::of(activity));
    return entries;
}

FirstStep FirstChoiceController::step() const
{
    if (!m_choice.selected)
        return {};
    const FirstActivity activity = *m_choice.selected;
    FirstStep step{.name = m_choice.context ? info(*m_choice.context).title : records::textOf(activity),
                   .searching = m_choice.browsingTopics};
    if (step.searching)
        step.question = u"Weitere Themen"_s;
    else if (!m_choice.context)
        step.question = question(activity).text;
    else
        step.question =
            activity == FirstActivity::practice ? u"Was möchtest du üben?"_s : u"Womit möchtest du anfangen?"_s;
    if (activity == FirstActivity::play)
        step.note = u"Alle spielen an diesem Gerät."_s;

    QList<FirstRoute> options = m_choice.context ? info(*m_choice.context).next : question(activity).options;
    // The task is offered apart from the options. At least one other option must remain, because
    // first() below needs one.
    if (options.removeOne(FirstRoute::task))
        step.task = FirstRouteEntry::of(FirstRoute::task);
    step.options = FirstRouteEntry::of(options);
    step.focus = int(m_focus && options.contains(*m_focus) ? *m_focus : options.first());
    return step;
}

FirstExampleEntry FirstChoiceController::example() const
{
    if (!m_choice.selected)
        return {};
    // As long as the frame shows the former example, it keeps its own answer, though m_choice has
    // moved on.
    if (m_switch && m_frame.item != *m_choice.selected)
        return FirstExampleEntry::of(m_frame.item, m_switch->previousAnswer);
    return FirstExampleEntry::of(*m_choice.selected, m_choice.answer);
}

void FirstChoiceController::follow()
{
    const Surroundings& around = surroundings();
    const double elapsed = m_switch ? around.uptime() - m_switch->start : 0;
    // When its time is up, or the policy wants no motion, the switch is dropped and the frame
    // rests on the chosen activity.
    if (elapsed >= ExampleSwitch::duration || StudioEntryPolicy::direct(around.reducedMotion(), around.screenReader()))
        m_switch.reset();
    const FirstActivity seen = m_choice.selected.value_or(FirstActivity::practice);
    m_frame = m_switch ? m_switch->frame(elapsed, seen) : ExampleSwitch::Frame{seen, 1, 0};
    emit exampleChanged();
}

// Every new choice is stored here. The focus comes from the old choice, so it is set before that
// is replaced; follow() comes last, since its frame depends on the new one.
void FirstChoiceController::take(const FirstChoice& choice)
{
    if (choice == m_choice)
        return;
    // What one comes back from gets the keyboard.
    m_focus = m_choice.browsingTopics && !choice.browsingTopics ? std::optional(FirstRoute::other) : m_choice.context;
    if (!choice.showingExample || choice.personalizing)
        m_switch.reset();
    const FirstStep before = step();
    m_choice = choice;
    emit changed();
    if (step() != before)
        emit stepChanged();
    follow();
}

void FirstChoiceController::select(int activity)
{
    const auto chosen = FirstActivity(activity);
    FirstChoice next = m_choice;
    next.select(chosen);
    if (next == m_choice)
        return;
    // The switch begins before take(), while m_choice still holds the former activity and its
    // answer. follow() then computes the first frame from it.
    if (m_choice.showingExample)
        m_switch = ExampleSwitch::begin(m_switch, surroundings().uptime(), *m_choice.selected, m_choice.answer, chosen);
    take(next);
}

void FirstChoiceController::tryAnswer(const QString& answer)
{
    FirstChoice next = m_choice;
    // During a switch the activity on screen can differ from the chosen one, so the one on screen
    // is passed along with the answer.
    next.tryAnswer(m_frame.item, answer);
    take(next);
}

void FirstChoiceController::proceed()
{
    FirstChoice next = m_choice;
    next.proceed(m_frame.item);
    take(next);
}

void FirstChoiceController::pick(int route)
{
    FirstChoice next = m_choice;
    const auto end = next.pick(FirstRoute(route));
    // The new choice is stored first, so that whoever hears finished already finds it in place.
    take(next);
    if (end)
        emit finished(*end);
}

void FirstChoiceController::goBack()
{
    FirstChoice next = m_choice;
    if (next.goBack())
        take(next);
    else
        emit left();
}

QList<FirstRouteEntry> FirstChoiceController::topics(const QString& sought) const
{
    return m_choice.context ? FirstRouteEntry::of(::topics(*m_choice.context, sought)) : QList<FirstRouteEntry>();
}

void FirstChoiceController::create(const QString& title)
{
    // This leaves m_choice as it is and only reports the end. A title for which canCreate() is
    // false does nothing.
    if (const auto end = m_choice.create(title))
        emit finished(*end);
}
