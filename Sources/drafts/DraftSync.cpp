/*
 * Merges the edits of one author with those of the others, text by text, over three sets of texts:
 * confirmed is what the other side has at revision, local is what is wanted here, and captured is
 * what the project holds. Edits go from the project into local by capture, leave one at a time
 * through next, and are settled in receive, which also merges the others' texts into local. What
 * both sides have changed waits in conflicts for resolve. Finally apply writes local into the
 * project and brings captured up to what was written.
 */
#include "drafts/DraftSync.h"

#include <tuple>

namespace {

using Fault = tl::unexpected<DraftFailure>;
const Fault invalid(DraftFailure::invalidSnapshot);

std::optional<QString> find(const DraftTexts& texts, const DraftField& field)
{
    const auto found = texts.find(field);
    return found == texts.end() ? std::nullopt : std::optional(found->second);
}

bool sameFields(const DraftTexts& a, const DraftTexts& b)
{
    return std::equal(a.begin(), a.end(), b.begin(), b.end(),
                      [](const auto& x, const auto& y) { return x.first == y.first; });
}

/// The texts of one question.
DraftTexts textsOf(const DraftTexts& texts, const QUuid& question)
{
    // A prompt with a null answer id sorts before the question's other fields, so the range starts
    // there and ends at the next question.
    const auto first = texts.lower_bound({question, {}});
    const auto last =
        std::find_if(first, texts.end(), [&](const auto& text) { return text.first.question != question; });
    return {first, last};
}

/// Adds the digests that a text names, if it is one that can.
DraftResult<void> addHashes(const DraftField& field, const QString& text, QSet<QString>& hashes)
{
    if (field.part.kind != DraftField::module)
        return {};
    return DraftModule::hashes(text).map([&](const QStringList& named) { hashes.unite({named.begin(), named.end()}); });
}

/// The drafts of old had no texts "module" and only questions with answers to choose from.
bool fitsOldForm(const CreatorQuestion& question)
{
    return question.module == CreatorQuestionModule::singleChoice
           || question.module == CreatorQuestionModule::multipleChoice;
}

DraftResult<CreatorQuestion> oldForm(CreatorQuestion question, const DraftTexts& texts, const QUuid& id)
{
    const auto prompt = find(texts, {id, {DraftField::prompt}});
    const auto hint = find(texts, {id, {DraftField::hint}});
    const auto solution = find(texts, {id, {DraftField::solution}});
    if (!prompt || !hint || !solution)
        return invalid;
    question.setPrompt(*prompt);
    question.hint = *hint;
    const QStringList named = solution->split(u',', Qt::SkipEmptyParts);
    QSet<QString> correct(named.begin(), named.end());
    if (question.module == CreatorQuestionModule::singleChoice && correct.size() > 1)
        return invalid;
    for (auto& answer : question.answers) {
        const auto text = find(texts, {id, {DraftField::answer, answer.id}});
        if (!text)
            return invalid;
        answer.text = *text;
        // Takes the id out of the set as it is found. What is left at the end names no answer of
        // this question: with "a,b" and only an answer a, b remains and the texts are refused.
        answer.correct = correct.remove(answer.id.toString(QUuid::WithoutBraces));
    }
    return correct.isEmpty() ? DraftResult<CreatorQuestion>(std::move(question)) : invalid;
}

} // namespace

DraftSync::Result<DraftSync> DraftSync::start(const QUuid& account, const CreatorProject& project,
                                              const std::map<qint64, QUuid>& questions, quint64 revision)
{
    DraftSync draft;
    draft.key = {account, project.id};
    draft.questions = questions;
    draft.revision = revision;
    // Needs the questions set above. Captured is still empty, so the texts are given in the new
    // form, with "module" and "seconds".
    auto projection = draft.project(project);
    if (!projection)
        return Fault(projection.error());
    draft.confirmed = draft.local = draft.captured = std::move(projection->texts);
    if (!projection->assets.empty())
        draft.assets = std::move(projection->assets);
    return draft;
}

DraftSync::Result<DraftSync::Projection> DraftSync::project(const CreatorProject& project)
{
    QSet<QUuid> ids;
    for (const auto& [number, id] : questions)
        ids.insert(id);
    if (project.version != CreatorProject::newest || ids.size() != qsizetype(questions.size()))
        return invalid;

    Projection projection;
    for (const auto& [number, id] : questions) {
        const auto question = project.questions.find(number);
        if (question == project.questions.end())
            return invalid;
        Known& known = m_known[number];
        // An encoding is used again while the project's question still shares its data with the
        // one it was made from. If encoding fails, the entry stays as it was, so the next call
        // tries again.
        if (!known.encoded || !known.question.sharesWith(question->second)) {
            auto encoded = DraftModule::encode(*question->second, id);
            if (!encoded)
                return Fault(encoded.error());
            known = {question->second, std::make_shared<DraftModule::Encoded>(std::move(*encoded))};
        }
        projection.texts.insert(known.encoded->texts.begin(), known.encoded->texts.end());
        for (auto blob = known.encoded->blobs.begin(); blob != known.encoded->blobs.end(); ++blob)
            projection.assets.emplace(blob.key(), blob.value());
    }

    const auto isModule = [](const auto& text) { return text.first.part.kind == DraftField::module; };
    // A draft that has texts but no "module" is of the old form, and its projection must have the
    // same fields, or capture would refuse it. So "module" and "seconds" are left out below.
    if (captured.empty() || std::any_of(captured.begin(), captured.end(), isModule))
        return projection;
    for (const auto& [number, id] : questions)
        if (!fitsOldForm(*project.questions.at(number)))
            return invalid;
    std::erase_if(projection.texts,
                  [&](const auto& text) { return isModule(text) || text.first.part.kind == DraftField::seconds; });
    return projection;
}

DraftSync::Result<void> DraftSync::bind(const QUuid& id)
{
    if (draftID.value_or(id) != id)
        return invalid;
    draftID = id;
    return {};
}

DraftSync::Result<void> DraftSync::capture(const CreatorProject& project)
{
    if (project.id != key.project)
        return invalid;
    auto projection = this->project(project);
    if (!projection)
        return Fault(projection.error());
    // The fields are fixed: a project with an answer more or less doesn't fit, nor does a draft
    // from which the others have removed a text that the project still has.
    if (!sameFields(projection->texts, local) || !sameFields(projection->texts, captured))
        return invalid;

    // What the change on its way shows is still needed, even if the author has removed it since.
    QSet<QString> needed;
    if (sending)
        if (const auto added = addHashes(sending->field, sending->text, needed); !added)
            return added;
    for (const auto& [digest, bytes] : assets.value_or(Assets()))
        if (needed.contains(digest))
            projection->assets.emplace(digest, bytes);

    // Compares with captured and not with local. If captured and the project have "A" and local
    // has "B" from the others, the author has changed nothing, and "B" has to stay.
    for (const auto& [field, text] : projection->texts)
        if (text != captured.at(field))
            edit(field, text);
    // Runs after the edits, as it takes the prompt from the new cloze and clears a conflict that
    // the prompt's own edit may have raised.
    for (const auto& [field, text] : projection->texts)
        if (field.part.kind == DraftField::cloze && text != captured.at(field))
            follow(field);
    captured = std::move(projection->texts);
    assets = projection->assets.empty() ? std::nullopt : std::optional(std::move(projection->assets));
    return {};
}

void DraftSync::edit(const DraftField& field, const QString& text)
{
    // With captured "A", local "B" from the others and the author's "C", this records a conflict
    // of original "A", local "C" and remote "B", and local becomes "C". Had the author written "B"
    // too, there would be none.
    QString& current = local.at(field);
    const auto conflict = conflicts.find(field);
    if (conflict != conflicts.end()) {
        conflict->second.local = text;
        if (conflict->second.remote == text)
            conflicts.erase(conflict);
    } else if (current != captured.at(field) && current != text) {
        // The author hasn't seen the others' text yet, which would be lost without a word.
        conflicts.emplace(field, Conflict{captured.at(field), text, current});
    }
    current = text;
}

bool DraftSync::isEdit(const DraftField& field) const
{
    return !conflicts.contains(field) && find(confirmed, field) != find(local, field);
}

// The prompt of a cloze stands in two texts, "prompt" and "cloze", which travel one by one. So that they fit together
// in the end, "cloze" decides: "prompt" is sent after it, is never in conflict, and follows what becomes of it.

std::optional<DraftChange> DraftSync::next()
{
    // A change on its way is given again unaltered, id included, until receive clears it. What the
    // author writes meanwhile is only in local and makes a further change later.
    if (sending)
        return sending;
    for (const auto& [field, text] : local) {
        const DraftField cloze{field.question, {DraftField::cloze}};
        const bool waits = field.part.kind == DraftField::prompt && find(local, cloze) != find(confirmed, cloze);
        if (!waits && isEdit(field)) {
            sending = DraftChange{QUuid::createUuid(), revision, field, text};
            break;
        }
    }
    return sending;
}

void DraftSync::follow(const DraftField& cloze)
{
    const DraftField prompt{cloze.question, {DraftField::prompt}};
    const auto text = find(local, cloze);
    const auto followed = text ? DraftModule::promptIn(*text) : std::nullopt;
    if (!followed || !local.contains(prompt))
        return;
    conflicts.erase(prompt);
    local[prompt] = *followed;
}

DraftSync::Result<void> DraftSync::receive(const DraftTexts& remote, quint64 at, const std::optional<Receipt>& receipt)
{
    const auto isKnown = [&](const auto& text) { return captured.contains(text.first); };
    // Revisions may stand still but not go back, and at the same revision the texts must be the
    // same. Fields that captured lacks are refused, too.
    if (at < revision || (at == revision && remote != confirmed) || !std::all_of(remote.begin(), remote.end(), isKnown))
        return invalid;
    // A receipt has to come exactly when a change is on its way, and with its id.
    if ((receipt ? std::optional(receipt->change) : std::nullopt)
        != (sending ? std::optional(sending->id) : std::nullopt))
        return Fault(Failure::invalidReceipt);

    // Once accepted, the sent text is the base for merging. With confirmed "A", "B" sent and still
    // in local, and "C" in remote, the others have changed "B" after it arrived, so "C" is taken.
    // With "A" as base it would be a conflict.
    DraftTexts base = confirmed;
    if (receipt && receipt->accepted) {
        const quint64 accepted = receipt->revision.value_or(at);
        // The change can't have been accepted before the revision it was based on or after the one
        // received. If nothing came after it, its text must stand in remote.
        if (accepted < sending->base || accepted > at
            || (accepted == at && find(remote, sending->field) != sending->text))
            return Fault(Failure::invalidReceipt);
        base[sending->field] = sending->text;
    }

    for (const auto& [field, text] : DraftTexts(local))
        merge(field, find(base, field), find(remote, field));
    local.insert(remote.begin(), remote.end());
    // Where others have changed only the prompt so far, the rest is still to come.
    for (const auto& [field, text] : DraftTexts(local))
        if (field.part.kind == DraftField::cloze
            && (find(remote, field) != find(confirmed, field) || find(remote, field) != text
                || conflicts.contains({field.question, {DraftField::prompt}})))
            follow(field);
    // Set only now, since the loop above compares remote with the old confirmed texts.
    confirmed = remote;
    revision = at;
    sending.reset();
    return {};
}

// Decides by three texts. With base "A" and no conflict yet, local "A" and remote "C" gives "C";
// local "B" and remote "A" keeps "B" to be sent; local "B" and remote "C" is a conflict. A missing
// remote means that the others don't have the text any more.
void DraftSync::merge(const DraftField& field, const std::optional<QString>& base, const std::optional<QString>& remote)
{
    const QString text = local.at(field);
    const auto conflict = conflicts.find(field);
    if (remote == text) {
        conflicts.erase(field);
    } else if (conflict != conflicts.end()) {
        conflict->second.local = text;
        conflict->second.remote = remote;
    } else if (base == text) { // nobody has edited it here
        if (remote)
            local[field] = *remote;
        else
            local.erase(field);
    } else if (base && remote != base) {
        conflicts.emplace(field, Conflict{*base, text, remote});
    }
}

DraftSync::Result<void> DraftSync::resolve(const DraftField& field, bool choosingLocal)
{
    const auto found = conflicts.find(field);
    if (found == conflicts.end())
        return Fault(Failure::unknownField);
    const Conflict conflict = found->second;
    if (choosingLocal && !conflict.remote)
        return invalid;
    // Choosing the others' side of a removed text removes it here, too. The author's side can't be
    // chosen then.
    if (!choosingLocal && !conflict.remote)
        local.erase(field);
    else
        local[field] = choosingLocal ? conflict.local : *conflict.remote;
    // From here on isEdit no longer holds the text back, so next sends it if it differs from
    // confirmed.
    conflicts.erase(found);

    if (field.part.kind == DraftField::cloze)
        follow(field);
    return {};
}

DraftSync::Result<void> DraftSync::apply(CreatorProject& project, DraftMedia* media)
{
    if (project.id != key.project || !sameFields(captured, local))
        return invalid;
    const auto projection = this->project(project);
    if (!projection)
        return Fault(projection.error());
    // The project must hold exactly what was captured last, or edits not captured yet would be
    // overwritten.
    if (projection->texts != captured)
        return invalid;

    const Assets here = assets.value_or(Assets());
    DraftMedia own{DraftMedia::Blobs(here.begin(), here.end())};
    auto changed = project.questions;
    DraftTexts written = local;
    for (const auto& [number, id] : questions) {
        const DraftTexts texts = textsOf(local, id);
        const DraftTexts before = textsOf(captured, id);
        if (texts == before)
            continue;
        const bool hasModule = texts.contains({id, {DraftField::module}});
        const auto question =
            hasModule ? DraftModule::decode(texts, id, media ? *media : own) : oldForm(*changed.at(number), texts, id);
        if (!question && !hasModule)
            return Fault(question.error());
        // Texts travel one by one. Those that don't fit together yet hold up their own question, not all the others.
        if (!question) {
            // Captured keeps the old texts of such a question, so it still counts as changed and
            // is tried again by a later call.
            for (const auto& [field, text] : before)
                written[field] = text;
            continue;
        }
        changed[number] = *question;
    }
    project.questions = std::move(changed);
    // The next capture compares with these, so the others' texts aren't taken for edits of the
    // author.
    captured = std::move(written);
    return {};
}

QSet<QUuid> DraftSync::changedQuestions() const
{
    QSet<QUuid> changed;
    for (const auto& [field, text] : local)
        if (find(captured, field) != text)
            changed.insert(field.question);
    return changed;
}

DraftSync::Result<DraftSync> DraftSync::forOutbox() const
{
    DraftSync stored = *this;
    // A draft that isn't bound keeps its assets whole. In a fresh one confirmed equals local, so
    // the comparison below would find nothing to send and drop them.
    if (!draftID || !assets)
        return stored;
    QSet<QString> needed;
    if (sending)
        if (const auto added = addHashes(sending->field, sending->text, needed); !added)
            return Fault(added.error());
    for (const auto& [field, text] : local)
        if (find(confirmed, field) != text)
            if (const auto added = addHashes(field, text, needed); !added)
                return Fault(added.error());
    std::erase_if(*stored.assets, [&](const auto& asset) { return !needed.contains(asset.first); });
    // Having no assets is kept as an absent value and not as an empty map, as in start and
    // capture, so that such drafts compare equal.
    if (stored.assets->empty())
        stored.assets.reset();
    return stored;
}

bool operator==(const DraftSync& a, const DraftSync& b)
{
    // Leaves out m_known, which only saves encoding again and isn't stored either.
    const auto members = [](const DraftSync& draft) {
        return std::tie(draft.version, draft.key, draft.questions, draft.assets, draft.draftID, draft.revision,
                        draft.confirmed, draft.local, draft.captured, draft.conflicts, draft.sending);
    };
    return members(a) == members(b);
}

const records::Description<DraftSync::Conflict>& DraftSync::Conflict::description()
{
    static const records::Description<Conflict> fields{
        records::field<&Conflict::original>("original"),
        records::field<&Conflict::local>("local"),
        records::field<&Conflict::remote>("remote"),
    };
    return fields;
}

const records::Description<DraftSync>& DraftSync::description()
{
    static const records::Description<DraftSync> fields{
        records::version<&DraftSync::version>("version"),   records::field<&DraftSync::key>("key"),
        records::field<&DraftSync::questions>("questions"), records::field<&DraftSync::assets>("assets"),
        records::field<&DraftSync::draftID>("draftID"),     records::field<&DraftSync::revision>("revision"),
        records::field<&DraftSync::confirmed>("confirmed"), records::field<&DraftSync::local>("local"),
        records::field<&DraftSync::captured>("captured"),   records::field<&DraftSync::conflicts>("conflicts"),
        records::field<&DraftSync::sending>("sending"),
    };
    return fields;
}
