#include "samples/SampleClip.h"

#include "platform/Tasks.h"

SampleClip::SampleClip(QObject* parent) : QObject(parent)
{
    auto source = std::make_shared<QuizMediaSource>();
    source->duration = 12;
    for (int level = 0; level < 1200; ++level)
        source->levels.push_back(float(0.5 * std::exp(-(level % 60) / 18.0) * (0.6 + 0.4 * std::sin(level / 97.0))));
    m_source = source;
}

void SampleClip::open(const QString& file)
{
    m_file = file;
    if (!file.isEmpty())
        m_source = QuizMediaSource::open(file, m_video).value();
    emit changed();
}

void SampleClip::prepare(QuizMediaPlayer* player, double start, double length, const QuizFilter& filter) const
{
    QuizClipSettings settings;
    settings.range = {start, length};
    settings.filter = filter;
    detach(player->prepare(m_source, m_video, settings));
}
