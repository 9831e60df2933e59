/*
 * Turns the bytes of one preference into a library of tasks and templates, applies a change to it
 * and turns it back into bytes. Reading is strict: a document with members unknown here, or with
 * content that breaks the rules of valid(), gives nothing; applying() then refuses, and joined()
 * hands back the bytes from the other side. A change works on a copy, and encoded() reads its own
 * output again before anyone gets it. Nothing is kept between calls.
 */
#include "learning/LearningLibrary.h"

#include "platform/Joined.h"

#include <QSet>

using namespace Qt::StringLiterals;

namespace {

using Problem = LearningLibrary::Problem;
using Changed = tl::expected<LearningLibrary, LearningLibrary::Refusal>;

auto refused(Problem problem, const QString& sentence)
{
    return tl::unexpected(LearningLibrary::Refusal{problem, sentence});
}
auto stale() { return refused(Problem::stale, u"Dieser Eintrag wurde inzwischen geändert. Öffne ihn erneut."_s); }

/// How many members its objects have together.
std::size_t membersIn(const records::Value& value)
{
    std::size_t count = 0;
    if (value.kind() == records::Kind::list)
        for (const records::Value& item : value.items())
            count += membersIn(item);
    if (value.kind() == records::Kind::object)
        for (const records::Member& member : value.members())
            count += 1 + membersIn(member.value);
    return count;
}

/// What another version may have added must not be lost by writing the document anew, so it is not read at all.
bool isKept(const records::Value& document, const LearningLibrary& library)
{
    // Reading drops what it doesn't know, so an unknown member shows as a surplus: a document with
    // four members, of which the library takes three, counts 4 against 3 and is refused. Members
    // that the document left out make the written side larger, which is allowed.
    const std::string written = records::write(library).value();
    // The written form names the version, which would leave room for one unknown member where the
    // document has none; the added 1 takes that room away.
    const std::size_t named = document.find("version") ? 0 : 1; // only the first documents didn't
    return membersIn(document) + named <= membersIn(records::parse(written)->root());
}

} // namespace

const records::Description<LearningLibrary>& LearningLibrary::description()
{
    static const records::Description<LearningLibrary> fields{
        records::version<&LearningLibrary::version>("version"),
        records::field<&LearningLibrary::exercises>("exercises"),
        records::field<&LearningLibrary::templates>("templates"),
    };
    return fields;
}

std::optional<LearningLibrary> LearningLibrary::read(const QByteArray& document)
{
    if (document.isEmpty())
        return LearningLibrary();
    const auto parsed = records::parse({document.constData(), std::size_t(document.size())});
    if (!parsed)
        return std::nullopt;
    auto library = records::read<LearningLibrary>(parsed->root());
    if (!library || !isKept(parsed->root(), *library) || !library->valid())
        return std::nullopt;
    return std::move(*library);
}

// Ids must be unique, because changes and joinedList() find a task by its id. Templates are tested
// against an empty prompt, as they belong to no task.
bool LearningLibrary::valid() const
{
    QSet<QUuid> ids;
    for (const LearningMaterial& task : exercises) {
        if (ids.contains(task.id) || !LearningAids::validLine(task.prompt, LearningAids::longestPrompt, true)
            || !LearningAids::validAnswer(task.answer, true) || task.aids.problem(task.prompt, true))
            return false;
        ids.insert(task.id);
    }
    return std::all_of(templates.begin(), templates.end(),
                       [](const auto& held) { return !held.second.problem({}, true); });
}

std::optional<QByteArray> LearningLibrary::encoded() const
{
    const auto written = records::write(*this);
    // Exactly maximumBytes, 512 * 1024 = 524288, still fits.
    if (!written || qsizetype(written->size()) > maximumBytes)
        return std::nullopt;
    QByteArray document = QByteArray::fromStdString(*written);
    // An empty result of read() equals no library, so a document that couldn't be opened again
    // isn't handed out.
    return read(document) == *this ? std::optional(document) : std::nullopt;
}

/// Gives the changed library, which is the same where nothing was to change.
struct LearningLibrary::Applying {
    LearningLibrary library;

    Changed operator()(const Write& change)
    {
        const auto stored = std::find_if(library.exercises.begin(), library.exercises.end(),
                                         [&](const auto& task) { return task.id == change.material.id; });
        const bool known = stored != library.exercises.end();
        // Three cases are stale: the id is there though the author saw no task, the task is gone
        // though one was seen, or the stored one differs from what was seen.
        if (known != change.replacing.has_value() || (known && *stored != *change.replacing))
            return stale();
        if (const auto problem = change.material.problem())
            return refused(Problem::invalid, *problem);
        if (known)
            *stored = change.material;
        else
            library.exercises.append(change.material);
        // The visitor owns a copy and gives it away here, so one Applying serves for one change.
        return std::move(library);
    }
    Changed operator()(const Remove& change)
    {
        // The whole task is compared, not just its id, so one that was edited since then stays.
        if (!library.exercises.removeOne(change.material))
            return stale();
        return std::move(library);
    }
    Changed operator()(const Template& change)
    {
        const auto stored = library.templates.find(change.name);
        const bool known = stored != library.templates.end();
        if (known != change.replacing.has_value() || (known && stored->second != *change.replacing))
            return stale();
        // A removal brings no aids, so there is nothing to test.
        if (const auto problem = change.with ? change.with->problem({}) : std::nullopt)
            return refused(Problem::invalid, *problem);
        if (change.with)
            library.templates[change.name] = *change.with;
        else if (known)
            library.templates.erase(stored);
        return std::move(library);
    }
};

tl::expected<QByteArray, LearningLibrary::Refusal> LearningLibrary::applying(const Change& change,
                                                                             const QByteArray& document)
{
    const auto before = read(document);
    if (!before)
        return refused(
            Problem::unreadable,
            u"Die Sammlung ist beschädigt oder braucht eine neuere Version von Tavvel. Sie bleibt erhalten."_s);
    const auto after = std::visit(Applying{*before}, change);
    if (!after)
        return tl::unexpected(after.error());
    // Equal libraries keep their old bytes, even if encoding would write them differently.
    if (*after == *before)
        return document;
    if (const auto encoded = after->encoded())
        return *encoded;
    return refused(Problem::full,
                   u"Die Sammlung ist voll. Kürze den Text oder entferne eine ungenutzte Aufgabe oder Vorlage."_s);
}

QByteArray LearningLibrary::joined(const QByteArray& before, const QByteArray& here, const QByteArray& there)
{
    // A start that can't be read counts as an empty library, so everything on both sides is new
    // then.
    const LearningLibrary began = read(before).value_or(LearningLibrary());
    const auto ours = read(here);
    const auto theirs = read(there);
    if (!ours || !theirs)
        return there; // a later release may have written it
    LearningLibrary all = *theirs;
    all.templates = joinedMap(began.templates, ours->templates, theirs->templates);
    all.exercises = joinedList(began.exercises, ours->exercises, theirs->exercises, &LearningMaterial::id);
    // A task that is new or changed there, and yet missing from the joined list, lost against the
    // one from here. It comes back under an id of its own, since valid() refuses two tasks with
    // the same one. If A became B here and C there, and the join kept B, C is added as a separate
    // task.
    for (LearningMaterial task : theirs->exercises) {
        if (began.exercises.contains(task) || all.exercises.contains(task))
            continue;
        task.id = newID();
        all.exercises.append(task);
    }
    // If both together can't be encoded, for instance beyond maximumBytes, the document from here
    // is the result.
    return all.encoded().value_or(here);
}
