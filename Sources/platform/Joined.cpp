#include "platform/Joined.h"

#include <QStringList>

namespace {

/// The lines from which a text differs from an earlier one, up to those at its end that are the same.
struct Rewritten {
    qsizetype start; ///< of either text
    qsizetype end;   ///< of the earlier one
};

Rewritten rewritten(const QStringList& before, const QStringList& after)
{
    const auto start = std::mismatch(before.begin(), before.end(), after.begin(), after.end()).first - before.begin();
    const qsizetype most = std::min(before.size(), after.size()) - start;
    const auto same = std::mismatch(before.rbegin(), before.rbegin() + most, after.rbegin()).first - before.rbegin();
    return {start, before.size() - same};
}

/// Whether somebody may have come from some lines to others by adding alone, be it in the last word.
bool holds(const QStringList& more, const QStringList& less)
{
    auto next = less.begin();
    for (const QString& line : more)
        if (next != less.end() && line == *next)
            ++next;
    return next == less.end() || more.join(u'\n').startsWith(less.join(u'\n'));
}

/// Both parts, the second one last. The lines with which both begin or end are there once.
QStringList bothParts(const QStringList& first, const QStringList& last)
{
    if (holds(last, first))
        return last;
    if (holds(first, last))
        return first;
    const Rewritten differing = rewritten(first, last);
    return first.mid(0, differing.end) + last.mid(differing.start);
}

} // namespace

QString joinedText(const QString& before, const QString& here, const QString& there)
{
    const QStringList began = before.isEmpty() ? QStringList() : before.split(u'\n');
    const QStringList ours = here.split(u'\n');
    const QStringList theirs = there.split(u'\n');
    const Rewritten our = rewritten(began, ours);
    const Rewritten their = rewritten(began, theirs);

    // What stands in a text for these lines of the earlier one, all of whose changes lie within or outside of them.
    const auto part = [&](const QStringList& text, qsizetype from, qsizetype to) {
        return text.mid(from, text.size() - (began.size() - to) - from);
    };
    const bool atOnePlace = our.start == their.end && their.start == our.end; // both only add lines there
    if (!atOnePlace && our.end <= their.start)
        return (part(ours, 0, our.end) + began.mid(our.end, their.start - our.end) + theirs.mid(their.start))
            .join(u'\n');
    if (!atOnePlace && their.end <= our.start)
        return (part(theirs, 0, their.end) + began.mid(their.end, our.start - their.end) + ours.mid(our.start))
            .join(u'\n');

    const qsizetype start = std::min(our.start, their.start);
    const qsizetype end = std::max(our.end, their.end);
    const QStringList both = bothParts(part(theirs, start, end), part(ours, start, end));
    return (began.mid(0, start) + both + began.mid(end)).join(u'\n');
}
