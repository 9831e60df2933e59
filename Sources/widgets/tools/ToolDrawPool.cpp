#include "widgets/tools/ToolDrawPool.h"

#include "platform/Text.h"

#include <QRegularExpression>
#include <QSet>

using namespace Qt::StringLiterals;

namespace {

/// As they are compared: two that look the same are one name.
QSet<QString> composedNames(const QStringList& names)
{
    QSet<QString> set;
    for (const QString& name : names)
        set.insert(composed(name));
    return set;
}

} // namespace

QStringList ToolDrawPool::names(const QString& text)
{
    static const QRegularExpression lineBreak(u"[\\n\\x0B\\f\\r\\x{85}\\x{2028}\\x{2029}]"_s);
    QStringList names;
    QSet<QString> known;
    for (const QString& line : text.split(lineBreak)) {
        const QString name = line.trimmed();
        if (name.isEmpty() || known.contains(composed(name)))
            continue;
        known.insert(composed(name));
        names.append(name);
    }
    return names;
}

bool ToolDrawPool::changed(const QString& from, const QString& to)
{
    return composedNames(names(from)) != composedNames(names(to));
}

QStringList ToolDrawPool::drawn(const QString& text) { return text.split(u'\n', Qt::SkipEmptyParts); }

QStringList ToolDrawPool::remaining(const QStringList& pool, const QStringList& drawn)
{
    QStringList left = pool;
    left.removeIf([gone = composedNames(drawn)](const QString& name) { return gone.contains(composed(name)); });
    return left;
}
