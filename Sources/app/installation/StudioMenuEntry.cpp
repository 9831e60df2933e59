/*
 * Writes the user's menu entry for an installed studio. It reads the entry that the bundle brings
 * along, appends the lines that depend on where the bundle lies, and saves the result in the menu
 * folder. The paths are escaped on the way, the command twice.
 */
#include "app/installation/StudioMenuEntry.h"

#include "app/installation/StudioBundle.h"
#include "platform/Places.h"

#include <QRegularExpression>

using namespace Qt::StringLiterals;

namespace {

/// A text as a value in a menu entry.
QString value(QString text)
{
    // The backslash has to come first, or those that the other replacements add would be doubled
    // too.
    return text.replace(u'\\', u"\\\\"_s).replace(u'\n', u"\\n"_s).replace(u'\r', u"\\r"_s).replace(u'\t', u"\\t"_s);
}

/// A program's path as a command without arguments.
QString command(QString program)
{
    static const QRegularExpression special(u"([\"`$\\\\])"_s);
    // Quoted first as a command, then escaped as a value: a $ becomes \$ and then \\$, and a %
    // becomes %%.
    return value(u'"' + program.replace(special, u"\\\\1"_s).replace(u'%', u"%%"_s) + u'"');
}

} // namespace

FileResult<void> writeMenuEntry(const QString& bundle, const QString& menu)
{
    const QString resources = bundle + u"/Contents/Resources/"_s;
    const QString program = StudioBundle::program(bundle);
    // The lines are added at its end, so it has to end with a line break.
    auto entry = readFile(resources + u"Tavvel.desktop"_s, 1 << 16);
    if (!entry)
        return tl::unexpected(entry.error());
    *entry +=
        u"TryExec=%1\nExec=%2\nIcon=%3\n"_s.arg(value(program), command(program), value(resources + u"Tavvel.svg"_s))
            .toUtf8();
    return makeFolder(menu).and_then(
        [&] { return writeFile(menu + u'/' + places::identifier() + u".desktop"_s, *entry); });
}
