/*
 * Checks an assignment that is kept for work offline, judges answers and keeps the learner's
 * progress. validate() ties the assignment to the copy it should be, then checks expiry, attempts,
 * choice order and each question. Progress holds the verdicts by question and a history of runs,
 * and append() changes both together so that they agree. sameMaterial() compares a fresh copy with
 * a kept one, leaving progress aside. The descriptions at the end name the fields of the stored
 * records.
 */
#include "offline/OfflineAssignment.h"

#include "platform/ClosedRange.h"
#include "questions/media/OfflineQuizMedia.h"

#include <QtNumeric>

using records::field;
using Error = OfflineAssignmentError;
using Question = OfflineAssignment::Question;
using Progress = OfflineAssignment::Progress;

namespace {

// Both ends are allowed. The limits hold for the points of right and of wrong answers alike, which
// may be negative.
constexpr ClosedRange<qint64> pointLimits{-10'000, 10'000};
constexpr ClosedRange<std::size_t> choiceLimits{2, 30};

/// Another way to write the same id would make a second key of it.
bool isKey(const QString& text)
{
    const QUuid id = uuidFromText(text);
    return !id.isNull() && OfflineAssignment::key(id) == text;
}

// Order and repeats are lost, so where repeats matter the callers compare the sizes too.
QSet<QString> setOf(const QStringList& texts) { return {texts.begin(), texts.end()}; }

QSet<QString> keysOf(const std::map<QString, QString>& choices)
{
    QSet<QString> keys;
    for (const auto& [key, text] : choices)
        keys.insert(key);
    return keys;
}

/// A question in a form of its own, as far as it can be checked here. What it asks lies under "public", and what is
/// right under "key".
struct StructuredQuestion {
    QStringList media;
    static const records::Description<StructuredQuestion>& description()
    {
        static const records::Description<StructuredQuestion> fields{field<&StructuredQuestion::media>("media")};
        return fields;
    }
};

OfflineResult<QStringList> structuredMedia(const QString& structured)
{
    const auto parsed = records::parse(structured.toStdString());
    if (!parsed)
        return refused(parsed.error());
    const records::Value& root = parsed->root();
    // "public" must be an object, but "key" need only be present: its form isn't checked here.
    const bool complete = root.kind() == records::Kind::object && root.find("public")
                          && root.find("public")->kind() == records::Kind::object && root.find("key");
    const auto question = records::read<StructuredQuestion>(root);
    if (!complete || !question)
        return refused(Error::invalidRelease);
    return question->media;
}

/// An older copy doesn't know some lists, which then came empty.
bool sameList(const std::optional<QStringList>& fresh, const std::optional<QStringList>& kept)
{
    // Reading `fresh` is sound here: the two differ and `kept` has no value, so `fresh` must have
    // one. The rule goes one way only: a list that the kept copy has and the fresh one lacks
    // counts as a difference.
    return fresh == kept || (!kept && fresh->isEmpty());
}

bool sameQuestion(const Question& fresh, const Question& kept)
{
    // A kept question without a value for rotate matches any fresh one. With a value, both must be
    // equal.
    return records::same(fresh.prompt, kept.prompt) && records::same(fresh.choices, kept.choices)
           && fresh.solution == kept.solution && fresh.multiple == kept.multiple
           && (!kept.rotate || fresh.rotate == kept.rotate) && records::same(fresh.structured, kept.structured)
           && sameList(fresh.media, kept.media) && sameList(fresh.options, kept.options);
}

} // namespace

// Names one copy for one learner: another user or revision gives other bytes. The order, the
// separators and the prefix are part of the result, so a change to any of them changes the context
// of records that already exist.
QByteArray OfflineAssignmentID::context() const
{
    return "tavvel/offline-record/1/" + uuidText(account).toLatin1() + '/' + QByteArray::number(user) + '/'
           + uuidText(group).toLatin1() + '/' + uuidText(id).toLatin1() + '/' + uuidText(project).toLatin1() + '/'
           + QByteArray::number(revision);
}

OfflineResult<void> Question::validate() const
{
    // Stays empty for a question without a structured form, which therefore can't list media.
    QStringList named;
    if (structured) {
        const auto found = structuredMedia(*structured);
        if (!found)
            return refused(found.error());
        named = *found;
    }
    const QSet<QString> digests = setOf(named);
    // The structured form and the media list must name the same files. Order and repeats don't
    // matter, and a missing list counts as an empty one.
    if (digests != setOf(media.value_or(QStringList()))
        || !std::all_of(digests.begin(), digests.end(), OfflineQuizMedia::isDigest))
        return refused(Error::invalidRelease);
    // A purely structured question is done here. If it has choices or a solution as well, those
    // must also pass the checks below.
    if (structured && choices.empty() && solution.isEmpty())
        return {};
    // The solution has to be a response that a learner could give, so it goes through the same
    // valid(): two right choices need a question that allows several.
    const bool sound = choiceLimits.contains(choices.size()) && valid(solution)
                       && std::all_of(choices.begin(), choices.end(), [](const auto& choice) {
                              return isKey(choice.first) && !choice.second.isEmpty();
                          });
    return sound ? OfflineResult<void>() : refused(Error::invalidRelease);
}

// Takes one choice, or several where the question allows it, each known and none twice: "a", "a"
// makes a set of one from a list of two and fails.
bool Question::valid(const QStringList& responses) const
{
    return !responses.isEmpty() && (responses.size() == 1 || multiple) && setOf(responses).size() == responses.size()
           && std::all_of(responses.begin(), responses.end(),
                          [this](const QString& response) { return choices.contains(response); });
}

// Compares sorted copies, so "b", "a" solves a question whose solution is "a", "b", while "a"
// alone doesn't. There is no credit for a part.
bool Question::solvedBy(QStringList responses) const
{
    QStringList expected = solution;
    expected.sort();
    responses.sort();
    return responses == expected;
}

QList<bool> Progress::attemptsAt(const QString& question) const
{
    const auto found = attempts.find(question);
    return found == attempts.end() ? QList<bool>() : found->second;
}

// Counts questions, not attempts: one with the verdicts wrong, wrong, right adds 1. Looking at the
// last verdict is enough because hasValidAttempts() allows a right one only there.
qint64 Progress::solved() const
{
    return std::count_if(attempts.begin(), attempts.end(),
                         [](const auto& question) { return question.second.endsWith(true); });
}

// The last run knows its points. Progress without a history counts one point for each solved
// question.
qint64 Progress::points() const { return runs && !runs->isEmpty() ? runs->last().points : solved(); }

// Makes a first run out of bare verdicts. With wrong, right for one question and right for another
// it gets 2 points and three marks, which know nothing but their verdict. An existing history is
// left as it is.
void Progress::ensureHistory()
{
    if (runs && !runs->isEmpty())
        return;
    Run first{currentRun(), completed, solved(), {}};
    for (const auto& [question, verdicts] : attempts)
        for (const bool correct : verdicts)
            first.detail[question].append(Mark{.correct = correct});
    runs = {first};
}

OfflineResult<void> Progress::append(const Mark& mark, const QString& field, qint64 delta, qint64 total)
{
    // Has to come first, since the next line takes the last run, and before the new verdict is
    // added, or the first run would contain it twice.
    ensureHistory();
    Run& current = runs->last();
    qint64 points = 0;
    // Refuses before the verdict is recorded: when the last run isn't the current one, or when the
    // sum would overflow. Otherwise 5 points and a delta of -2 give 3.
    if (current.run != currentRun() || qAddOverflow(current.points, delta, &points))
        return refused(Error::invalidRelease);
    attempts[field].append(mark.correct);
    // solved() reads the attempts, so the verdict must be in them by now. With a total of 3, the
    // right answer to the third question completes the run.
    completed = solved() == total;
    current.detail[field].append(mark);
    current.points = points;
    current.completed = completed;
    return {};
}

// Without a time the expiry isn't checked, but the other rules still hold. The order decides which
// error is given: a copy of something else is invalid even when it has also expired, while faults
// in the attempts or questions of an expired one are reported as expired.
OfflineResult<void> OfflineAssignment::validate(const OfflineAssignmentID& copy,
                                                const std::optional<QDateTime>& now) const
{
    if (!isOf(copy) || questions.empty() || progress.currentRun() < 1
        || !pointLimits.contains(correctPoints.value_or(0)) || !pointLimits.contains(wrongPoints.value_or(0)))
        return refused(Error::invalidRelease);
    // The expiry is in seconds and is itself too late: with 1000, a time of 999,999 ms still
    // passes and 1,000,000 ms doesn't.
    if (now && double(now->toMSecsSinceEpoch()) / 1000 >= double(expires))
        return refused(Error::expired);
    if (!hasValidAttempts() || !hasValidOrder())
        return refused(Error::invalidRelease);
    for (const auto& [key, question] : questions) {
        // A question needs something to show, either a prompt or a structured form.
        if (!isKey(key) || (question.prompt.isEmpty() && !question.structured))
            return refused(Error::invalidRelease);
        if (const auto sound = question.validate(); !sound)
            return sound;
    }
    return {};
}

// The account isn't compared here. It takes part in OfflineAssignmentID::context().
bool OfflineAssignment::isOf(const OfflineAssignmentID& copy) const
{
    return group == copy.group && id == copy.id && project == copy.project && user == copy.user
           && revision == copy.revision;
}

/// A question takes no more attempts after a right one.
bool OfflineAssignment::hasValidAttempts() const
{
    return std::all_of(progress.attempts.begin(), progress.attempts.end(), [this](const auto& question) {
        // Wrong, wrong, right is valid, but right, wrong isn't. The check for an empty list must
        // stay in front, or first() would be asked for -1 items.
        const QList<bool>& verdicts = question.second;
        return questions.contains(question.first) && !verdicts.isEmpty()
               && !verdicts.first(verdicts.size() - 1).contains(true);
    });
}

bool OfflineAssignment::hasValidOrder() const
{
    if (!choiceOrder)
        return true;
    return choiceOrder->size() == questions.size()
           && std::all_of(choiceOrder->begin(), choiceOrder->end(), [this](const auto& entry) {
                  const auto question = questions.find(entry.first);
                  if (question == questions.end())
                      return false;
                  const QStringList options = question->second.options.value_or(QStringList());
                  // Options, where there are some, take the place of the choices' keys as what has
                  // to be ordered.
                  const QSet<QString> ordered = options.isEmpty() ? keysOf(question->second.choices) : setOf(options);
                  // The order must name each item once. The size catches a repeat that the set
                  // would hide: "a", "b", "b" is the same set as "a", "b".
                  return entry.second.size() == ordered.size() && setOf(entry.second) == ordered;
              });
}

// This is the fresh copy and `kept` the older one. They can't be swapped, because only the kept
// one may lack lists or a value for rotate. Expiry, progress and choice order are left out, so a
// copy that was worked on still matches.
bool OfflineAssignment::sameMaterial(const OfflineAssignment& kept) const
{
    return group == kept.group && id == kept.id && project == kept.project && revision == kept.revision
           && user == kept.user && pointsFor(true) == kept.pointsFor(true) && pointsFor(false) == kept.pointsFor(false)
           && std::equal(questions.begin(), questions.end(), kept.questions.begin(), kept.questions.end(),
                         [](const auto& fresh, const auto& old) {
                             return fresh.first == old.first && sameQuestion(fresh.second, old.second);
                         });
}

// A file that several questions use is named once, so it needs to be fetched only once.
QSet<QString> OfflineAssignment::media() const
{
    QSet<QString> digests;
    for (const auto& [key, question] : questions)
        digests.unite(setOf(question.media.value_or(QStringList())));
    return digests;
}

void OfflineAssignment::rotateForNextRun()
{
    if (!choiceOrder)
        return;
    for (auto& [key, order] : *choiceOrder) {
        const auto question = questions.find(key);
        // Moves the first choice to the end: a, b, c becomes b, c, a, and is back at the start
        // after three runs. The items stay the same, so hasValidOrder() still holds. Questions
        // without a value for rotate keep their order.
        if (question != questions.end() && question->second.rotate == true && order.size() > 1)
            order.append(order.takeFirst());
    }
}

const records::Description<OfflineAssignment>& OfflineAssignment::description()
{
    using Assignment = OfflineAssignment;
    // These keys are what stored and received assignments are read by, so renaming one would leave
    // existing records unreadable or without that value.
    static const records::Description<Assignment> fields{
        field<&Assignment::group>("group"),
        field<&Assignment::id>("id"),
        field<&Assignment::project>("project"),
        field<&Assignment::revision>("revision"),
        field<&Assignment::expires>("expires"),
        field<&Assignment::user>("user"),
        field<&Assignment::questions>("questions"),
        field<&Assignment::progress>("progress"),
        field<&Assignment::correctPoints>("correct_points"),
        field<&Assignment::wrongPoints>("wrong_points"),
        field<&Assignment::choiceOrder>("choice_order"),
    };
    return fields;
}

const records::Description<Question>& Question::description()
{
    static const records::Description<Question> fields{
        field<&Question::prompt>("prompt"),     field<&Question::choices>("choices"),
        field<&Question::solution>("solution"), field<&Question::multiple>("multiple"),
        field<&Question::rotate>("rotate"),     field<&Question::structured>("structured"),
        field<&Question::media>("media"),       field<&Question::options>("options"),
    };
    return fields;
}

const records::Description<OfflineAssignment::Mark>& OfflineAssignment::Mark::description()
{
    // The duration has its unit in the key, the same one that an answer is sent with.
    static const records::Description<Mark> fields{
        field<&Mark::correct>("correct"),
        field<&Mark::durationMs>("duration_ms"),
        field<&Mark::verified>("verified"),
    };
    return fields;
}

const records::Description<OfflineAssignment::Run>& OfflineAssignment::Run::description()
{
    // "detail" holds the marks by question, where the progress itself has only right or wrong for
    // each attempt.
    static const records::Description<Run> fields{
        field<&Run::run>("run"),
        field<&Run::completed>("completed"),
        field<&Run::points>("points"),
        field<&Run::detail>("detail"),
    };
    return fields;
}

const records::Description<Progress>& Progress::description()
{
    // "attempts" and "runs" overlap on purpose: points() and ensureHistory() can work from the
    // attempts where there are no runs.
    static const records::Description<Progress> fields{
        field<&Progress::run>("run"),
        field<&Progress::completed>("completed"),
        field<&Progress::attempts>("attempts"),
        field<&Progress::runs>("runs"),
    };
    return fields;
}
