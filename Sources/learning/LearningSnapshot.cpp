/*
 * Turns what the companion tells into a LearningSnapshot and back-references nothing of the
 * input's spelling. LearningSnapshot::told first rebuilds an object with its keys in camel case,
 * then lets records::read fill the structs by their descriptions. Each description ties a member
 * to the name that it has after this renaming, so the two must agree. The rebuilt objects live
 * only while told runs. Two helpers beside this answer questions about progress and offered help.
 */
#include "learning/LearningSnapshot.h"

#include <QByteArrayList>

#include <deque>

using records::field;

namespace {

/// What the companion writes as "due_at" is "dueAt" here, as it may also be written.
std::string nameOf(std::string_view key)
{
    // Splitting "due_at" gives "due" and "at". A key without an underscore, or with one at its
    // beginning or end, is returned as it came, so "dueAt" keeps its capital.
    const QByteArrayList pieces = QByteArray(key.data(), qsizetype(key.size())).split('_');
    if (pieces.size() == 1 || pieces.first().isEmpty() || pieces.last().isEmpty())
        return std::string(key);
    // The first piece becomes lower case and each later one gets one capital, so "LAST_GAP_DAYS"
    // ends as "lastGapDays". An empty piece between two underscores adds nothing, since at most as
    // many characters are taken as it has.
    QByteArray name = pieces.first().toLower();
    for (const QByteArray& piece : pieces.sliced(1))
        name += piece.first(std::min<qsizetype>(piece.size(), 1)).toUpper() + piece.mid(1).toLower();
    return name.toStdString();
}

/// An object with its keys as names. It holds what these consist of.
class Named
{
public:
    // Copies the members under their new names and calls itself for nested objects. Lists are
    // passed on as they are, so objects within a list keep their keys. The returned value only
    // points into this Named, which therefore has to outlive it.
    records::Value object(const records::Value& object)
    {
        // This reference is still used after the nested calls below have added further vectors to
        // the same deque.
        std::vector<records::Member>& members = m_objects.emplace_back();
        for (const auto& [key, value] : object.members()) {
            const std::string& name = m_names.emplace_back(nameOf(key));
            // The kinds of mistakes are no names of members.
            const bool named = value.kind() == records::Kind::object && name != "patterns";
            // Below "patterns" the keys are data: renaming would turn a kind such as "wrong_sign"
            // into "wrongSign".
            members.push_back({name, named ? this->object(value) : value});
        }
        // Renaming can change the order: "a_b" sorts after "aZ", but "aB" before it. Keys that
        // become equal, such as "due_at" beside "dueAt", stay in the order in which they came.
        // Sorting has to be over before the span is taken.
        std::ranges::stable_sort(members, {}, &records::Member::key);
        return records::Value(std::span<const records::Member>(members));
    }

private:
    // Deques, because adding at their end leaves references to earlier elements valid. With
    // vectors, growth would move the elements while members and names are still referred to.
    std::deque<std::string> m_names;
    std::deque<std::vector<records::Member>> m_objects;
};

} // namespace

// Built at the first call and then shared, like the descriptions below. The texts are names as
// nameOf yields them: "last_gap_days" is found as "lastGapDays".
const records::Description<LearningProgress::Recall>& LearningProgress::Recall::description()
{
    static const records::Description<Recall> fields{
        field<&Recall::attempts>("attempts"),
        field<&Recall::solved>("solved"),
        field<&Recall::lastGapDays>("lastGapDays"),
    };
    return fields;
}

// The name "patterns" also stands in Named::object, which leaves the keys below it alone. Both
// places have to change together.
const records::Description<LearningProgress>& LearningProgress::description()
{
    static const records::Description<LearningProgress> fields{
        field<&LearningProgress::afterBreak>("afterBreak"),
        field<&LearningProgress::practiceSolved>("practiceSolved"),
        field<&LearningProgress::corrections>("corrections"),
        field<&LearningProgress::transferAttempts>("transferAttempts"),
        field<&LearningProgress::transferSolved>("transferSolved"),
        field<&LearningProgress::hintsShown>("hintsShown"),
        field<&LearningProgress::expansionsSolved>("expansionsSolved"),
        field<&LearningProgress::assistedSolved>("assistedSolved"),
        field<&LearningProgress::patterns>("patterns"),
    };
    return fields;
}

// One count above zero is enough, and a failed transfer attempt counts too. Solved transfers,
// recall after a break and patterns are not looked at, so these alone make no activity.
bool LearningProgress::hasActivity() const
{
    return practiceSolved || assistedSolved || corrections || hintsShown || transferAttempts || expansionsSolved;
}

const records::Description<LearningGuidance>& LearningGuidance::description()
{
    static const records::Description<LearningGuidance> fields{
        field<&LearningGuidance::available>("available"),
        field<&LearningGuidance::preferred>("preferred"),
        field<&LearningGuidance::recommended>("recommended"),
    };
    return fields;
}

// Keeps the companion's order, not that of the aids, and drops ids without an aid. Available ids
// "basics", "other" and "graphic" give the aids "Grundlagen" and "Zahlenstrahl". An id that is
// listed twice appears twice.
QList<LearningTopic::Aid> LearningGuidance::choices() const
{
    QList<LearningTopic::Aid> choices;
    for (const QString& id : available)
        for (const auto& aid : LearningTopic::aids())
            if (aid.id == id)
                choices.append(aid);
    return choices;
}

const records::Description<LearningResult>& LearningResult::description()
{
    static const records::Description<LearningResult> fields{
        field<&LearningResult::correct>("correct"),   field<&LearningResult::pattern>("pattern"),
        field<&LearningResult::feedback>("feedback"), field<&LearningResult::completedStep>("completedStep"),
        field<&LearningResult::assisted>("assisted"),
    };
    return fields;
}

const records::Description<LearningNumberLine>& LearningNumberLine::description()
{
    static const records::Description<LearningNumberLine> fields{
        field<&LearningNumberLine::denominator>("denominator"),
        field<&LearningNumberLine::start>("start"),
        field<&LearningNumberLine::end>("end"),
        field<&LearningNumberLine::whole>("whole"),
    };
    return fields;
}

const records::Description<LearningHelp>& LearningHelp::description()
{
    static const records::Description<LearningHelp> fields{
        field<&LearningHelp::kind>("kind"),
        field<&LearningHelp::title>("title"),
        field<&LearningHelp::lines>("lines"),
        field<&LearningHelp::numberLine>("numberLine"),
    };
    return fields;
}

const records::Description<LearningSnapshot>& LearningSnapshot::description()
{
    static const records::Description<LearningSnapshot> fields{
        field<&LearningSnapshot::attempt>("attempt"),
        field<&LearningSnapshot::step>("step"),
        field<&LearningSnapshot::prompt>("prompt"),
        field<&LearningSnapshot::progress>("progress"),
        field<&LearningSnapshot::days>("days"),
        field<&LearningSnapshot::dueAt>("dueAt"),
        field<&LearningSnapshot::due>("due"),
        field<&LearningSnapshot::assisted>("assisted"),
        field<&LearningSnapshot::deferredCount>("deferredCount"),
        field<&LearningSnapshot::guidance>("guidance"),
        field<&LearningSnapshot::canDefer>("canDefer"),
        field<&LearningSnapshot::inputError>("inputError"),
        field<&LearningSnapshot::result>("result"),
        field<&LearningSnapshot::help>("help"),
    };
    return fields;
}

tl::expected<LearningSnapshot, records::Refusal> LearningSnapshot::told(const records::Value& value)
{
    // Has to live until the read is done, as the renamed value points into it.
    Named named;
    // Anything but an object has no members to rename and goes to the reader unchanged.
    return records::read<LearningSnapshot>(value.kind() == records::Kind::object ? named.object(value) : value);
}
