#pragma once

#include "dashboard/DashboardLayout.h"

class Preferences;

/// The layouts that the user of an account has made.
struct DashboardPreferences {
    static constexpr int newest = 1;
    int version = newest;
    std::map<QString, QList<DashboardLayout::Item>> layouts;

    /// Where an account's preferences keep them, as the bytes of a document.
    static QString key() { return QStringLiteral("dashboard.layout.v1"); }
    /// Nothing comes of a document that can't be read, or is of a later version.
    static std::optional<DashboardPreferences> read(const QByteArray& document);
    static DashboardPreferences decode(const QByteArray& document)
    {
        return read(document).value_or(DashboardPreferences());
    }
    QByteArray encoded() const;
    /// What an account has stored.
    static DashboardPreferences of(Preferences& account);

    QList<DashboardLayout::Item> items(const DashboardLayout& page) const;
    /// No items give the page its defaults again.
    void set(const QList<DashboardLayout::Item>& items, const DashboardLayout& page);

    /// Changes a page in what an account has stored. Layouts that can't be read, of a later studio perhaps, are put
    /// aside first.
    static void change(Preferences& account, const DashboardLayout& page, const QList<DashboardLayout::Item>& items);

    static const records::Description<DashboardPreferences>& description();
};
