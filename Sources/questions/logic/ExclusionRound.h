#pragma once

#include "questions/visual/QuizAsset.h"

#include <QSet>

#include <stop_token>

/// One try at taking out of a chain what doesn't belong. The elements go by their numbers.
class ExclusionRound
{
public:
    /// What has to go.
    explicit ExclusionRound(QSet<int> expected = {}) : m_expected(std::move(expected)) {}

    const QSet<int>& expected() const { return m_expected; }
    const QSet<int>& removed() const { return m_removed; }
    /// As many are out as have to go.
    bool complete() const { return !m_expected.isEmpty() && m_removed.size() == m_expected.size(); }
    /// Whether the right ones were out when last evaluated; none since something changed.
    std::optional<bool> result() const { return m_result; }

    /// Takes an element out, or puts it back. Where only one has to go, another takes its place.
    void toggle(int element);
    void evaluate();

private:
    QSet<int> m_expected;
    QSet<int> m_removed;
    std::optional<bool> m_result;
};

/// The pictures that a question has in place of words.
namespace ExclusionImages {

/// What keeps them from being played, in the words shown to the author: each must be there and differ from the others.
/// Comparing them takes a while; when it was asked to stop, the answer means nothing.
std::optional<QString> issue(const QList<QuizAsset>& assets, const std::stop_token& stopped = {});

} // namespace ExclusionImages
