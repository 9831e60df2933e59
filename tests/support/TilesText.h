/*
 * Turns widget tiles into a line of text and back, so that tests can write and compare layouts as
 * strings.
 */
#pragma once

#include "widgets/WidgetTile.h"

/// Tiles in one line, each as "id x y w h".
inline std::string textOf(const QList<WidgetTile>& tiles)
{
    QStringList texts;
    for (const WidgetTile& tile : tiles)
        texts.append(QStringLiteral("%1 %2 %3 %4 %5").arg(tile.id).arg(tile.x).arg(tile.y).arg(tile.w).arg(tile.h));
    return texts.join(", ").toStdString();
}

/// And back.
inline QList<WidgetTile> tilesOf(const char* text)
{
    QList<WidgetTile> tiles;
    // "a 0 1 2 3, b 2 1 1 1" gives two tiles, an empty text none.
    for (const QString& each : QString::fromUtf8(text).split(", ", Qt::SkipEmptyParts)) {
        const QStringList parts = each.split(' ');
        tiles.append({parts[0], parts[1].toInt(), parts[2].toInt(), parts[3].toInt(), parts[4].toInt()});
    }
    return tiles;
}
