#include "questions/visual/views/QuizVisualController.h"

QList<QImage> QuizVisualController::pictures() const
{
    QList<QImage> pictures;
    for (const QuizAsset& asset : data().assets)
        if (!asset.image.isNull())
            pictures.append(asset.image.picture());
    return pictures;
}

int QuizVisualController::freeSlot() const
{
    const QList<QuizAsset>& assets = data().assets;
    const auto free =
        std::find_if(assets.begin(), assets.end(), [](const QuizAsset& asset) { return asset.image.isNull(); });
    return free == assets.end() ? 0 : int(free - assets.begin());
}
