#pragma once

#include <QString>

/// Whether windows are drawn by a graphics card. It is known at once, without loading anything that draws; what only
/// imitates a card counts as none. It comes after the application object.
bool drawsWithGraphicsCard();

/// Whether the system has a card that is more than an imitation; `root` is where its files begin.
bool hasGraphicsCard(const QString& root = QStringLiteral("/"));
