#pragma once

#include "questions/visual/QuizAsset.h"

#include <stop_token>

/// Pairs of pictures: the assets of a question are in turn a motif and the partner that belongs to it.
namespace PicturePairs {

constexpr qsizetype least = 2, most = 10; ///< pairs of a question

/// Stands above the pictures: the author's prompt, or a standard one where it is blank.
QString title(const QString& prompt);

/// The check was asked to end before it knew.
struct Stopped {
};

/// What keeps the pairs from being played, in the words shown to the author. Comparing pictures takes a while.
tl::expected<std::optional<QString>, Stopped> issue(const QList<QuizAsset>& assets,
                                                    const std::stop_token& stopped = {});

/// How many of the motifs a player was asked for got their own partner. Both lists hold the numbers of pairs.
qsizetype correct(const QList<int>& asked, const QList<int>& picked);

} // namespace PicturePairs
