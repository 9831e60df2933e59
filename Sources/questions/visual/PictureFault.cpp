#include "questions/visual/PictureFault.h"

std::optional<PictureFault> pictureFault(const QList<QuizAsset>& assets, const std::stop_token& stopped)
{
    QSet<QString> seen;
    for (const QuizAsset& asset : assets) {
        if (stopped.stop_requested())
            return std::nullopt;
        const auto digest = asset.image.draftDigest();
        if (!digest)
            return PictureFault::unreadable;
        if (seen.contains(*digest))
            return PictureFault::repeated;
        seen.insert(*digest);
    }
    return std::nullopt;
}
