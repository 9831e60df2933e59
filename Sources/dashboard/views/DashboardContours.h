#pragma once

#include "VelariUI/Ink/InkMesh.h"

/// Faint lines behind the home screen, like those of heights on a map.
InkMesh dashboardContours(QSizeF size, QColor ink);
