#include "widgets/tools/views/ToolDrawController.h"

#include "platform/Draw.h"

void ToolDrawController::read()
{
    m_pool = ToolDrawPool::names(source());
    m_drawn = ToolDrawPool::drawn(stored<QString>(".drawn"));
    m_remaining = ToolDrawPool::remaining(m_pool, m_drawn);
}

void ToolDrawController::setSource(const QString& source)
{
    if (ToolDrawPool::changed(this->source(), source))
        restart();
    store(".names", source, joinedText);
}

void ToolDrawController::draw()
{
    if (m_remaining.isEmpty())
        return;
    const quint64 place = drawBelow(quint64(m_remaining.size()), [this] { return m_surroundings->random(); });
    store(".drawn", QStringList(m_drawn + QStringList{m_remaining[qsizetype(place)]}).join(u'\n'));
}
