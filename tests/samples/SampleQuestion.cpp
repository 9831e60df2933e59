#include "samples/SampleQuestion.h"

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

void SampleQuestion::begin()
{
    const auto& kinds = CreatorQuestionModule::allCases();
    const auto kind = std::find_if(kinds.begin(), kinds.end(), [&](const auto& kind) { return kind.title() == m_sample; });
    if (kind != kinds.end()) {
        CreatorQuestion question = m_written ? readyQuestion(*kind) : CreatorQuestion(*kind);
        while (question.answers.size() < m_answers && question.canAddAnswer()) {
            question.addAnswer();
            question.answers.last().text = QStringLiteral("Eine sehr lange Antwort, die in ihrer Zeile keinen Platz hat");
        }
        show(question);
    }
    emit sampleChanged();
}
