#pragma once

#include <QString>

/// Whether windows are drawn by a graphics card; what only imitates one counts as none. Where there is no card it is
/// known at once, without loading anything that draws. It comes after the application object.
bool drawsWithGraphicsCard();

/// Whether the system has a card that is more than an imitation; `root` is where its files begin.
bool hasGraphicsCard(const QString& root = QStringLiteral("/"));

/// Whether OpenGL draws with a card. It doesn't where the driver is missing, too old for the card, or has been updated
/// since the system was started.
bool openGLReachesCard();
