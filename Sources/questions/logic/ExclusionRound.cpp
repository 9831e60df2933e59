/*
 * Keeps which elements a player has taken out and compares them with those that have to go; it
 * also puts a fault in a question's pictures into words. Each toggle drops the last result.
 */
#include "questions/logic/ExclusionRound.h"

#include "questions/visual/PictureFault.h"

using namespace Qt::StringLiterals;

void ExclusionRound::toggle(int element)
{
    m_result.reset();
    if (m_removed.remove(element))
        return;
    // Where several have to go, a further element is ignored once enough are out, until one is put
    // back.
    if (m_expected.size() == 1)
        m_removed = {element};
    else if (m_removed.size() < m_expected.size())
        m_removed.insert(element);
}

void ExclusionRound::evaluate()
{
    if (complete())
        m_result = m_removed == m_expected;
}

std::optional<QString> ExclusionImages::issue(const QList<QuizAsset>& assets, const std::stop_token& stopped)
{
    const auto fault = pictureFault(assets, stopped);
    if (!fault)
        return std::nullopt;
    return fault == PictureFault::repeated ? u"Verwende für jedes Element ein anderes Bild."_s
                                           : u"Ein Bild konnte nicht geprüft werden."_s;
}
