#pragma once

#include "platform/RecordTypes.h"

#include <QStringList>

/// What the joker shop on a route offers. Stock and prices are decided when the quiz is played; the author only
/// sets their kind.
struct CreatorShopRules {
    enum class Offer {
        standard,
        random,  ///< some jokers by chance, none of jokerIDs
        include, ///< only jokerIDs
        exclude  ///< all but jokerIDs
    };
    enum class Price { veryCheap, cheap, standard, expensive, veryExpensive };

    Offer offer = Offer::standard;
    Price price = Price::standard;
    QStringList jokerIDs;
    std::optional<qint64> randomCount; ///< how many jokers are drawn

    bool valid() const;

    static const records::Description<CreatorShopRules>& description();
    friend bool operator==(const CreatorShopRules& a, const CreatorShopRules& b) { return records::same(a, b); }
};

template <>
struct records::Names<CreatorShopRules::Offer> {
    using Offer = CreatorShopRules::Offer;
    static constexpr std::pair<Offer, std::string_view> table[] = {{Offer::standard, "standard"},
                                                                   {Offer::random, "random"},
                                                                   {Offer::include, "include"},
                                                                   {Offer::exclude, "exclude"}};
};

template <>
struct records::Names<CreatorShopRules::Price> {
    using Price = CreatorShopRules::Price;
    static constexpr std::pair<Price, std::string_view> table[] = {{Price::veryCheap, "veryCheap"},
                                                                   {Price::cheap, "cheap"},
                                                                   {Price::standard, "standard"},
                                                                   {Price::expensive, "expensive"},
                                                                   {Price::veryExpensive, "veryExpensive"}};
};

QString title(CreatorShopRules::Offer offer);
QString title(CreatorShopRules::Price price);
