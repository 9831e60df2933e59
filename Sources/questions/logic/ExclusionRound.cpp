#include "questions/logic/ExclusionRound.h"

using namespace Qt::StringLiterals;

void ExclusionRound::toggle(int element)
{
    m_result.reset();
    if (m_removed.remove(element))
        return;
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
    QSet<QString> seen;
    for (const QuizAsset& asset : assets) {
        if (stopped.stop_requested())
            return std::nullopt;
        const auto digest = asset.image.draftDigest();
        if (!digest)
            return u"Ein Bild konnte nicht geprüft werden."_s;
        if (seen.contains(*digest))
            return u"Verwende für jedes Element ein anderes Bild."_s;
        seen.insert(*digest);
    }
    return std::nullopt;
}
