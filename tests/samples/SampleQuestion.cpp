/*
 * Builds a question from a handful of settings and shows it in the controller. Each setter stores
 * its value and has begin() make the question from scratch, so the order in which QML sets the
 * properties doesn't matter and nothing of an earlier question is left over. The fault names come
 * from the kind of the question that is shown.
 */
#include "samples/SampleQuestion.h"

#include "samples/SampleFaults.h"
#include "samples/SamplePictures.h"
#include "support/ReadyQuestion.h"

void SampleQuestion::setSample(const QString& sample)
{
    m_sample = sample;
    begin();
}

void SampleQuestion::setWritten(bool written)
{
    m_written = written;
    begin();
}

void SampleQuestion::setAnswers(int count)
{
    m_answers = count;
    begin();
}

void SampleQuestion::setPictures(bool pictures)
{
    m_pictures = pictures;
    begin();
}

void SampleQuestion::setFault(const QString& fault)
{
    m_fault = fault;
    begin();
}

QStringList SampleQuestion::faults() const
{
    QStringList names;
    for (const SampleFault& fault : SampleFault::of(data().module))
        names.append(fault.name);
    return names;
}

void SampleQuestion::setClip(const QString& file)
{
    m_clip = file;
    begin();
}

// A title that no kind has leaves the shown question as it is, but sampleChanged is still emitted.
void SampleQuestion::begin()
{
    const auto& kinds = CreatorQuestionModule::allCases();
    const auto kind =
        std::find_if(kinds.begin(), kinds.end(), [&](const auto& kind) { return kind.title() == m_sample; });
    if (kind != kinds.end()) {
        CreatorQuestion question = m_written ? readyQuestion(*kind) : CreatorQuestion(*kind);
        // Answers that the question already has are kept, even if they are more than the wanted
        // number. The loop also ends where the kind allows no further one.
        while (question.answers.size() < m_answers && question.canAddAnswer()) {
            question.addAnswer();
            question.answers.last().text =
                QStringLiteral("Eine sehr lange Antwort, die in ihrer Zeile keinen Platz hat");
        }
        // With 3 items, 5 wanted and a limit of at least 5, i runs over 3 and 4, and the new items
        // are numbered 4 and 5.
        if (const auto activity = kind->as<QuizActivityKind>())
            for (qsizetype i = question.activity.items.size(); i < std::min(m_answers, itemLimit(*activity)); ++i) {
                question.activity.append(*activity);
                question.activity.items.last().text =
                    QStringLiteral("Ein Begriff mit einem langen Namen, %1").arg(i + 1);
                if (!question.activity.partners.isEmpty())
                    question.activity.partners.last().text =
                        QStringLiteral("Sein ebenso langes Gegenstück, %1").arg(i + 1);
                // An item that is added here joins the last group, where the kind has groups.
                if (!question.activity.groups.isEmpty())
                    question.activity.items.last().group = question.activity.groups.last().id;
            }
        if (m_pictures && kind->allowsPromptImage())
            question.image = SamplePictures().picture();
        for (qsizetype i = 0; m_pictures && i < question.visual.assets.size(); ++i)
            question.visual.assets[i].image = SamplePictures().numbered(int(i) + 1);
        if (!m_clip.isEmpty()) {
            const auto media = QuizMediaSource::open(m_clip, kind->clipKind() == QuizMediaKind::video).value();
            question.media.source = media;
            // Both values are parts of the clip's own length, 2 and 4 for a length of 8, so they
            // fit a short clip too.
            question.media.range = {media->duration / 4, media->duration / 2};
        }
        // The fault comes last, since the steps above could fill in again what it has spoilt.
        for (const SampleFault& fault : SampleFault::of(*kind))
            if (fault.name == m_fault)
                fault.cause(question);
        show(question);
    }
    emit sampleChanged();
}
