#pragma once

#include <map>
#include <optional>
#include <set>

/// Which of its questions an opened stage shows in place of their list, and how high the content of opened floors is.
class CreatorCardEditors
{
public:
    const std::map<qint64, qint64>& members() const { return m_members; } ///< the shown questions by floor
    std::optional<qint64> member(qint64 floor) const;
    std::optional<double> height(qint64 floor) const;

    /// Shows a question, or the list again.
    void select(std::optional<qint64> member, qint64 floor);

    enum class Growth { byItself, switched };
    /// Takes the height of what shows this member (none: the list). Gives how the floor is to be resized, if it is:
    /// with motion when its content was switched.
    std::optional<Growth> measure(double height, qint64 floor, std::optional<qint64> member);

    void close(qint64 floor);

private:
    std::map<qint64, qint64> m_members;
    std::map<qint64, double> m_heights;
    std::set<qint64> m_switching; ///< floors whose new content has not been measured yet
};
