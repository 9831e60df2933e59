/*
 * Lets a task, or only the aids of a question, be edited as a draft and written back on request.
 * Each edit copies the current material, alters the copy and hands it to the draft, whose signal
 * is passed on as changed(). save() writes either to the question or to the collection. Templates
 * of aids come from the collection's library, and replacing or removing one waits in m_pending
 * until it is confirmed.
 */
#include "learning/views/LearningMaterialController.h"

using namespace Qt::StringLiterals;

namespace {

constexpr qsizetype longestName = 64; // in characters

} // namespace

void LearningMaterialController::componentComplete()
{
    // Stays empty when there is no question and the task's id is not in a readable library; a new
    // task is then begun.
    LearningMaterial source;
    if (m_question) {
        source.prompt = m_question->prompt();
        source.aids = m_question->data().learningAids.value_or(LearningAids());
    } else if (templatesReadable()) {
        for (const LearningMaterial& task : m_collection->library()->exercises)
            if (task.id == m_task)
                source = task;
    }
    // Replaces the draft made by the constructor, so a prompt or answer set before completion does
    // not survive.
    begin(source);
    // The suggestions come after begin(): the draft's source stays empty, which keeps startsAnew()
    // false for a new task.
    if (!m_question && source.prompt.isEmpty()) {
        setPrompt(m_suggestedPrompt);
        setAnswer(m_suggestedAnswer);
    }
    if (m_collection)
        connect(m_collection, &LearningCollection::changed, this, &LearningMaterialController::changed);
    emit changed();
}

void LearningMaterialController::begin(const LearningMaterial& source)
{
    m_draft = std::make_unique<LearningMaterialDraft>(source);
    // The connection ends with the old draft, so each new draft has to be connected again.
    connect(m_draft.get(), &LearningMaterialDraft::changed, this, &LearningMaterialController::changed);
}

void LearningMaterialController::setPrompt(const QString& prompt)
{
    LearningMaterial changed = material();
    changed.prompt = prompt;
    m_draft->setValue(changed);
}

void LearningMaterialController::setAnswer(const QString& answer)
{
    LearningMaterial changed = material();
    changed.answer = answer;
    m_draft->setValue(changed);
}

QString LearningMaterialController::problem() const
{
    // For a question only the aids are judged, against its prompt, since its other parts are not
    // edited here.
    return (m_question ? material().aids.problem(material().prompt) : material().problem()).value_or(QString());
}

void LearningMaterialController::say(const QString& message)
{
    m_message = message;
    emit changed();
}

bool LearningMaterialController::save()
{
    if (!problem().isEmpty())
        return false;
    if (m_question || !m_collection) {
        const bool taken = m_draft->attach([this](const LearningAids& aids) { return attach(aids); });
        if (!taken)
            say(u"Die Frage wurde geändert. Öffne sie erneut."_s);
        return taken;
    }
    const auto saved = m_draft->save(*m_collection);
    if (!saved)
        say(saved.error().sentence);
    return saved.has_value();
}

/// Gives the aids to the question, unless somebody else has written it meanwhile.
bool LearningMaterialController::attach(const LearningAids& aids)
{
    const LearningMaterial& seen = m_draft->source();
    // Writes only if the question still has the prompt and aids that the draft started from.
    // Missing aids count as empty ones on both sides, as in componentComplete().
    if (!m_question || m_question->prompt() != seen.prompt
        || m_question->data().learningAids.value_or(LearningAids()) != seen.aids)
        return false;
    m_question->edit(
        [&](CreatorQuestion& question) { question.learningAids = aids.empty() ? std::nullopt : std::optional(aids); });
    return true;
}

std::optional<LearningAids> LearningMaterialController::templateOf(const QString& name) const
{
    if (!templatesReadable())
        return std::nullopt;
    const auto found = m_collection->library()->templates.find(name);
    return found == m_collection->library()->templates.end() ? std::nullopt : std::optional(found->second);
}

QStringList LearningMaterialController::templates() const
{
    QStringList names;
    if (templatesReadable())
        for (const auto& [name, aids] : m_collection->library()->templates)
            names.append(name);
    return names;
}

bool LearningMaterialController::reusable() const
{
    const LearningAids& aids = material().aids;
    return templatesReadable() && !aids.empty() && !aids.problem(material().prompt);
}

bool LearningMaterialController::canName(const QString& name) const
{
    const QString text = name.trimmed();
    // Counted after trimming, so 1 to 64 characters pass and a name of blanks fails.
    return !text.isEmpty() && characterCount(text) <= longestName;
}

void LearningMaterialController::applyTemplate(const QString& name)
{
    const auto aids = templateOf(name);
    if (!aids)
        return;
    edit([&](LearningAids& own) { own = *aids; });
    say({});
}

void LearningMaterialController::storeTemplate(const QString& name)
{
    const QString key = name.trimmed();
    // The trimmed name is the key, so " A " and "A" mean the same template. If none has that name,
    // nothing would be lost and it is stored at once.
    const LearningLibrary::Template storing{key, templateOf(key), material().aids};
    if (!storing.replacing)
        return change(storing);
    m_pending = storing;
    emit changed();
}

void LearningMaterialController::removeTemplate(const QString& name)
{
    if (const auto aids = templateOf(name)) {
        // Having no new aids is what marks this as a removal, see pendingRemoval().
        m_pending = {name, aids, std::nullopt};
        emit changed();
    }
}

void LearningMaterialController::confirmTemplate()
{
    // Emptied before the change runs, so its signals show nothing pending and a second
    // confirmation does nothing.
    if (const auto pending = std::exchange(m_pending, std::nullopt))
        change(*pending);
}

void LearningMaterialController::forgetTemplate()
{
    m_pending.reset();
    emit changed();
}

void LearningMaterialController::change(const LearningLibrary::Template& change)
{
    if (!m_collection)
        return;
    const auto stored = m_collection->change(change);
    const QString done = change.with ? u"gespeichert"_s : u"entfernt"_s;
    // Both texts are filled in by one call, so a "%2" within the name is not taken for a
    // placeholder.
    say(stored ? u"Vorlage „%1“ %2."_s.arg(change.name, done) : stored.error().sentence);
}
