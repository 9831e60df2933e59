#pragma once

#include <QString>

#include <vector>

/// A help that players buy in a joker shop.
struct CreatorJoker {
    QString id;
    QString title;

    static const std::vector<CreatorJoker>& catalog();
};
