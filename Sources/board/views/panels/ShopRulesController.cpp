/*
 * Keeps a draft of one route's shop rules and changes it as views ask. `begin` copies the rules
 * from the project, the setters touch only that copy, and `apply` writes it back through the
 * session. Until then, another route or another `begin` drops what was changed. Views name offers
 * and prices by their record names, which are turned into enum cases and back here.
 */
#include "board/views/panels/ShopRulesController.h"

#include "board/edits/BoardEdits.h"
#include "platform/Text.h"
#include "platform/ValueAt.h"

namespace {

template <class Enum>
QStringList namesOf()
{
    QStringList names;
    for (const Enum value : records::allCases<Enum>)
        names.push_back(QString::fromUtf8(records::nameOf(value)));
    return names;
}

template <class Enum>
Enum valueOf(const QString& name)
{
    // An unknown name counts as `standard`, so each Enum used here needs that case.
    return records::named<Enum>(name.toStdString()).value_or(Enum::standard);
}

} // namespace

using Offer = CreatorShopRules::Offer;
using Price = CreatorShopRules::Price;

void ShopRulesController::setRoute(CreatorRoute route)
{
    // The new route is stored before `begin` looks it up; the same route again leaves the draft
    // alone.
    if (std::exchange(m_route, route) != route)
        begin();
}

void ShopRulesController::begin()
{
    m_draft = valueAt(project().sequence.shopRules, m_route).value_or(CreatorShopRules());
    setSearch({});
    emit draftChanged();
}

void ShopRulesController::apply()
{
    if (session())
        session()->editBoard(EditorTrace::Operation::configureShop, [this](CreatorProject& project) {
            return BoardEdits::configureShop(project, m_route, m_draft);
        });
}

QStringList ShopRulesController::offers() { return namesOf<Offer>(); }
QStringList ShopRulesController::prices() { return namesOf<Price>(); }
QString ShopRulesController::offerTitle(const QString& offer) { return title(valueOf<Offer>(offer)); }
QString ShopRulesController::priceTitle(const QString& price) { return title(valueOf<Price>(price)); }
QString ShopRulesController::offer() const { return QString::fromUtf8(records::nameOf(m_draft.offer)); }
QString ShopRulesController::price() const { return QString::fromUtf8(records::nameOf(m_draft.price)); }

qint64 ShopRulesController::highestCount() const
{
    // Listed jokers are taken off: with 10 in the catalog and 8 listed, 2 remain. It stays at 1
    // even when all are listed.
    return std::max<qint64>(1, qint64(CreatorJoker::catalog().size()) - m_draft.jokerIDs.size());
}

void ShopRulesController::setOffer(const QString& offer)
{
    const auto chosen = valueOf<Offer>(offer);
    // Choosing the same offer again must not clear its jokers and count.
    if (chosen == m_draft.offer)
        return;
    m_draft.offer = chosen;
    m_draft.jokerIDs.clear();
    m_draft.randomCount = chosen == Offer::random ? std::optional(usualCount) : std::nullopt;
    setSearch({});
    emit draftChanged();
}

void ShopRulesController::setPrice(const QString& price)
{
    m_draft.price = valueOf<Price>(price);
    emit draftChanged();
}

void ShopRulesController::setRandomCount(qint64 count)
{
    m_draft.randomCount = count;
    emit draftChanged();
}

void ShopRulesController::setListed(const QString& joker, bool listed)
{
    // Removing first keeps a joker from being listed twice and moves one that is listed again to
    // the end.
    m_draft.jokerIDs.removeAll(joker);
    if (listed)
        m_draft.jokerIDs.push_back(joker);
    // Listing a joker can lower `highestCount`: with 10 in the catalog and a count of 3, the
    // eighth makes it 2. Taking one off doesn't raise it again.
    if (m_draft.randomCount)
        m_draft.randomCount = std::min(*m_draft.randomCount, highestCount());
    emit draftChanged();
}

void ShopRulesController::setSearch(const QString& search)
{
    if (m_search == search)
        return;
    m_search = search;
    emit searchChanged();
}

QList<ShopJoker> ShopRulesController::jokers() const
{
    QList<ShopJoker> found;
    for (const CreatorJoker& joker : CreatorJoker::catalog())
        if (findsText(joker.title, m_search) || findsText(joker.id, m_search))
            found.push_back({joker.id, joker.title});
    return found;
}
