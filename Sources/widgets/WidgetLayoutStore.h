#pragma once

#include "widgets/WidgetCatalog.h"

/// The boards that an account's user has arranged, and the arrangements that were given a name, as the preferences keep
/// them.
class WidgetLayoutStore
{
public:
    using Tiles = WidgetCatalog::Tiles;

    explicit WidgetLayoutStore(std::shared_ptr<Preferences> preferences) : m_preferences(std::move(preferences)) {}

    /// What the board shows. One that was never arranged begins with the widgets that the account had before.
    Tiles tiles(const WidgetCatalog& catalog, bool single) const;
    QList<WidgetTemplate> templates(const WidgetCatalog& catalog) const;
    /// What was stored and can't be read, of a later studio perhaps, is put aside first.
    void save(const Tiles& tiles, const QList<WidgetTemplate>& custom, const WidgetCatalog& catalog) const;

private:
    /// What lies under the first of the keys that there is anything under.
    template <class Stored>
    std::optional<Stored> stored(const QString& key, const QString& earlier) const;
    template <class Stored>
    void replace(const QString& key, const Stored& stored) const;

    std::shared_ptr<Preferences> m_preferences;
};
