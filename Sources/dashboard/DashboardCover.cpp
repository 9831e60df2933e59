/*
 * Gives the built-in covers a title to show and a picture address; the two may differ, as
 * nightglass is titled "Mondsee" but loaded from nightglass.webp.
 */
#include "dashboard/DashboardCover.h"

#include "platform/RecordTypes.h"

using namespace Qt::StringLiterals;

QString title(DashboardCover cover)
{
    switch (cover) {
    case DashboardCover::sakura: return u"Sakura"_s;
    case DashboardCover::momiji: return u"Momiji"_s;
    case DashboardCover::nightglass: return u"Mondsee"_s;
    case DashboardCover::verdant: break;
    }
    return u"Jadetal"_s;
}

QUrl url(DashboardCover cover) { return QUrl(u"qrc:/Dashboard/"_s + records::textOf(cover) + u".webp"_s); }
