/*
 * Decides whether the rules of a joker shop fit together and names their choices for display. The
 * check first compares the listed ids with the joker catalog and then applies the conditions of
 * the chosen offer.
 */
#include "model/CreatorShopRules.h"

#include "model/CreatorJoker.h"

using namespace Qt::StringLiterals;

namespace {

/// Whether every id is a joker's and none stands there twice.
bool areJokers(const QStringList& ids)
{
    static const QSet<QString> known = [] {
        QSet<QString> all;
        for (const CreatorJoker& joker : CreatorJoker::catalog())
            all.insert(joker.id);
        return all;
    }();
    // The set drops repeated ids, so a smaller size gives them away. An empty list passes.
    return QSet<QString>(ids.begin(), ids.end()).size() == ids.size()
           && std::all_of(ids.begin(), ids.end(), [](const QString& id) { return known.contains(id); });
}

} // namespace

bool CreatorShopRules::valid() const
{
    if (!areJokers(jokerIDs))
        return false;
    // The jokers that are not listed. The subtraction holds only because the ids were found to be
    // known and distinct above.
    const qint64 others = qint64(CreatorJoker::catalog().size()) - jokerIDs.size();
    switch (offer) {
    case Offer::standard: return jokerIDs.isEmpty() && !randomCount;
    // Draws from the jokers that are not listed: with 10 in the catalog and 3 listed, 1 to 7 are
    // allowed. The count is tested for presence before it is read.
    case Offer::random: return randomCount && *randomCount > 0 && *randomCount <= others;
    case Offer::include: return !jokerIDs.isEmpty() && !randomCount;
    // The list may be empty here, but it must leave at least one joker over.
    case Offer::exclude: return others > 0 && !randomCount;
    }
    // An offer outside the enumeration is invalid.
    return false;
}

const records::Description<CreatorShopRules>& CreatorShopRules::description()
{
    static const records::Description<CreatorShopRules> fields{
        records::field<&CreatorShopRules::offer>("offer"),
        records::field<&CreatorShopRules::price>("price"),
        records::field<&CreatorShopRules::jokerIDs>("jokerIDs"),
        records::field<&CreatorShopRules::randomCount>("randomCount"),
    };
    return fields;
}

QString title(CreatorShopRules::Offer offer)
{
    switch (offer) {
    case CreatorShopRules::Offer::standard: return u"Ohne Vorgaben"_s;
    case CreatorShopRules::Offer::random: return u"Zufall"_s;
    case CreatorShopRules::Offer::include: return u"Nur diese Joker"_s;
    case CreatorShopRules::Offer::exclude: return u"Joker ausschließen"_s;
    }
    return {};
}

QString title(CreatorShopRules::Price price)
{
    switch (price) {
    case CreatorShopRules::Price::veryCheap: return u"Sehr günstig"_s;
    case CreatorShopRules::Price::cheap: return u"Günstig"_s;
    case CreatorShopRules::Price::standard: return u"Normal"_s;
    case CreatorShopRules::Price::expensive: return u"Teuer"_s;
    case CreatorShopRules::Price::veryExpensive: return u"Sehr teuer"_s;
    }
    return {};
}
