#pragma once

#include "widgets/WidgetCatalog.h"

/// The WidgetView that a widget has on its card; none for those that the page of evaluations shows too.
QString viewOf(const WidgetSpec& spec);
