/*
 * Reads and writes the boards and named arrangements of an account as documents in its
 * preferences. Reading takes the current key or else the earlier one, then drops what the
 * catalogue doesn't offer; saving writes to the current keys only. Both pass joined along, which
 * merges lists by id.
 */
#include "widgets/WidgetLayoutStore.h"

#include "platform/Joined.h"
#include "widgets/WidgetGrid.h"

using namespace Qt::StringLiterals;
using Tiles = WidgetLayoutStore::Tiles;

namespace {

template <class Stored>
std::optional<Stored> read(const QByteArray& document)
{
    auto stored = records::read<Stored>(std::string_view(document));
    return stored ? std::optional(std::move(*stored)) : std::nullopt;
}

template <class Stored>
QByteArray written(const Stored& stored)
{
    return QByteArray::fromStdString(records::write(stored).value());
}

/// Tiles that come to lie over others move when they are read.
template <class Stored>
QByteArray joined(const QByteArray& before, const QByteArray& here, const QByteArray& there)
{
    // An unreadable document on the other side is kept whole, while one here or before counts as
    // an empty list.
    const auto theirs = read<Stored>(there);
    if (!theirs)
        return there; // a later release may have written it
    return written(joinedList(read<Stored>(before).value_or(Stored()), read<Stored>(here).value_or(Stored()), *theirs,
                              &Stored::value_type::id));
}

/// The tiles that the catalogue knows, closed up.
Tiles offered(const Tiles& tiles, const WidgetCatalog& catalog)
{
    return WidgetGrid::compact(catalog.permitted(tiles));
}

} // namespace

template <class Stored>
std::optional<Stored> WidgetLayoutStore::stored(const QString& key, const QString& earlier) const
{
    // Only the presence of the key decides: if its content can't be read, the earlier key isn't
    // tried.
    const QString& used = m_preferences->contains(key) ? key : earlier;
    return read<Stored>(m_preferences->get(used, joined<Stored>).value_or(QByteArray()));
}

Tiles WidgetLayoutStore::tiles(const WidgetCatalog& catalog, bool single) const
{
    const auto tiles = stored<Tiles>(catalog.key(), catalog.earlierLayoutKey());
    if (!tiles)
        return catalog.preset(single, DashboardPreferences::of(*m_preferences));
    const Tiles known = offered(*tiles, catalog);
    // If tiles were stored but none is offered now, the board begins anew, without the legacy
    // widgets. One that was stored empty stays empty.
    return known.isEmpty() && !tiles->isEmpty() ? catalog.preset(single, {}) : known;
}

QList<WidgetTemplate> WidgetLayoutStore::templates(const WidgetCatalog& catalog) const
{
    const QString earlier = WidgetCatalog::templatesKey(catalog.earlierLayoutKey());
    auto templates = stored<QList<WidgetTemplate>>(catalog.templatesKey(), earlier).value_or(QList<WidgetTemplate>());
    for (WidgetTemplate& arrangement : templates)
        arrangement.tiles = offered(arrangement.tiles, catalog);
    // Comes after the filtering, so arrangements go too that lost their last tile by it.
    templates.removeIf([](const WidgetTemplate& arrangement) { return arrangement.tiles.isEmpty(); });
    return templates;
}

template <class Stored>
void WidgetLayoutStore::replace(const QString& key, const Stored& stored) const
{
    const auto before = m_preferences->get<QByteArray>(key);
    // The copy has to be made before the next set replaces the content.
    if (before && !before->isEmpty() && !read<Stored>(*before))
        m_preferences->set(key + u".unread"_s, *before);
    m_preferences->set(key, written(stored), joined<Stored>);
}

void WidgetLayoutStore::save(const Tiles& tiles, const QList<WidgetTemplate>& custom,
                             const WidgetCatalog& catalog) const
{
    // Once this is written, the earlier key is no longer read for this board.
    replace(catalog.key(), tiles);
    replace(catalog.templatesKey(), custom);
}
