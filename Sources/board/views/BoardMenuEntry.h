#pragma once

#include "board/operations/Menus.h"

#include <QVariantList>

/// An entry of a BoardMenu as QML shows it.
class BoardMenuEntry
{
    Q_GADGET
    Q_PROPERTY(QString title READ title CONSTANT) ///< empty for a line between others
    Q_PROPERTY(QString symbol READ symbol CONSTANT)
    Q_PROPERTY(bool enabled READ enabled CONSTANT)
    Q_PROPERTY(QVariantList entries READ entries CONSTANT) ///< of the menu behind it

public:
    using Chosen = std::function<void()>; ///< is called after an entry did what it says

    BoardMenuEntry() = default;
    BoardMenuEntry(BoardMenuItem item, Chosen chosen) : m_item(std::move(item)), m_chosen(std::move(chosen)) {}

    static QVariantList list(const BoardMenu& menu, const Chosen& chosen)
    {
        QVariantList entries;
        for (const BoardMenuItem& item : menu)
            entries.append(QVariant::fromValue(BoardMenuEntry(item, chosen)));
        return entries;
    }

    QString title() const { return m_item.title; }
    QString symbol() const { return m_item.symbol; }
    bool enabled() const { return m_item.enabled; }
    QVariantList entries() const { return list(m_item.submenu, m_chosen); }

    Q_INVOKABLE void choose() const
    {
        m_item.choose();
        m_chosen();
    }

private:
    BoardMenuItem m_item;
    Chosen m_chosen;
};
