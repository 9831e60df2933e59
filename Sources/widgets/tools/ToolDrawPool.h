#pragma once

#include <QStringList>

/// Names or topics, one a line, that are drawn without any coming twice.
namespace ToolDrawPool {

/// The names in a text, each once, without what surrounds them.
QStringList names(const QString& text);

/// Whether the second text has other names than the first, in whatever order.
bool changed(const QString& from, const QString& to);

/// The names that have been drawn, of the text that keeps them.
QStringList drawn(const QString& text);

/// Those names of the pool that have not been drawn.
QStringList remaining(const QStringList& pool, const QStringList& drawn);

} // namespace ToolDrawPool
