#include "platform/Text.h"

#include <algorithm>

namespace {

// Nothing below the first combining mark can be composed or decomposed differently and still differ.
bool plain(const QString& text)
{
    return std::all_of(text.begin(), text.end(), [](QChar c) { return c.unicode() < 0xC0; });
}

} // namespace

bool sameText(const QString& a, const QString& b)
{
    if (a == b)
        return true;
    if (plain(a) && plain(b))
        return false;
    return composed(a) == composed(b);
}

QString composed(const QString& text) { return plain(text) ? text : text.normalized(QString::NormalizationForm_C); }

QString uuidText(const QUuid& id) { return id.toString(QUuid::WithoutBraces).toUpper(); }

QUuid uuidFromText(QStringView text)
{
    if (text.size() != 36 || text.front() == u'{')
        return {};
    return QUuid::fromString(text);
}
