/*
 * Checks picture pairs before play and counts right answers after it. The assets alternate, with
 * motifs at even and partners at odd positions, and issue() compares pictures by digest to find
 * repeats on either side.
 */
#include "questions/numbers/PicturePairs.h"

using namespace Qt::StringLiterals;

QString PicturePairs::title(const QString& prompt)
{
    return prompt.trimmed().isEmpty() ? u"Welches Bild passt dazu?"_s : prompt;
}

tl::expected<std::optional<QString>, PicturePairs::Stopped> PicturePairs::issue(const QList<QuizAsset>& assets,
                                                                                const std::stop_token& stopped)
{
    const bool incomplete =
        std::any_of(assets.begin(), assets.end(), [](const QuizAsset& asset) { return asset.image.isNull(); });
    // Two pairs are four assets; an odd count means that a partner is absent. Empty pictures end
    // the check before the slow digests begin.
    if (assets.size() < 2 * least || assets.size() % 2 != 0 || incomplete)
        return u"Vervollständige mindestens zwei Bildpaare."_s;
    // Two sets, because a picture may be both a motif and a partner, but not twice the same.
    QSet<QString> motifs, partners;
    for (qsizetype i = 0; i < assets.size(); ++i) {
        if (stopped.stop_requested())
            return tl::unexpected(Stopped());
        const auto digest = assets[i].image.draftDigest();
        if (!digest)
            return u"Ein Bild konnte nicht geprüft werden."_s;
        const bool partner = i % 2 != 0;
        QSet<QString>& seen = partner ? partners : motifs;
        if (seen.contains(*digest))
            return partner ? u"Jedes Partnerbild darf nur einmal vorkommen."_s
                           : u"Jedes Motiv darf nur einmal vorkommen."_s;
        seen.insert(*digest);
    }
    return std::nullopt;
}

qsizetype PicturePairs::correct(const QList<int>& asked, const QList<int>& picked)
{
    qsizetype count = 0;
    // Stops at the shorter list, so unanswered motifs count as wrong: asked 1, 2, 3 and picked 1,
    // 3 gives 1.
    for (qsizetype i = 0; i < std::min(asked.size(), picked.size()); ++i)
        count += asked[i] == picked[i];
    return count;
}
