#pragma once

#include <QString>

#include <variant>

/// Someone asked for work to end before it was done. That is no failure, and nobody needs to be told.
struct Cancelled {
    friend bool operator==(Cancelled, Cancelled) = default;
};
inline QString sentence(Cancelled) { return QStringLiteral("Der Vorgang wurde abgebrochen."); }

/// What tells a user about a problem from one of several lists.
template <class... Problems>
QString sentence(const std::variant<Problems...>& problem)
{
    return std::visit([](const auto& held) { return sentence(held); }, problem);
}
