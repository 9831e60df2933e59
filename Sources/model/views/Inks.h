#pragma once

#include "model/CreatorFloorColor.h"

#include <QColor>

// What the colours of floors look like in the current appearance. Whoever shows one shows it anew on
// VelariAppearanceStore::currentChanged.

QColor inkOf(const CreatorFloorColor& color);
/// The same for text, which must stand out from the page.
QColor readableInkOf(const CreatorFloorColor& color);
