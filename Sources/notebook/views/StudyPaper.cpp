/*
 * Supplies the colours of the study desk from two named appearances, porcelain for the paper and
 * jade for its ink and the glass beside it. The current appearance isn't asked, which is why the
 * properties can be constant in QML.
 */
#include "notebook/views/StudyPaper.h"

#include "model/CreatorFloorColor.h"
#include "VelariUI/Appearance/Theme.h"

namespace {

const VelariPalette& paper() { return VelariAppearance::porcelain().palette(); }
const VelariPalette& dark() { return VelariAppearance::jade().palette(); }

} // namespace

QColor StudyPaper::surface() { return studioColor(paper().surface); }
QColor StudyPaper::ambient() { return studioColor(paper().ambient); }
// The base colour of the dark appearance serves as ink on the light paper.
QColor StudyPaper::ink() { return studioColor(dark().base); }
QColor StudyPaper::muted() { return studioColor(VelariTokens::hex(VelariTokens::Ink::muted, true)); }
QColor StudyPaper::tint() { return studioColor(VelariTokens::hex(VelariTokens::Ink::lagoon, true)); }
QColor StudyPaper::danger() { return studioColor(VelariTokens::hex(VelariTokens::Ink::danger, true)); }

QColor StudyPaper::glass() { return studioColor(dark().glass); }
QColor StudyPaper::folder() { return studioColor(dark().accent); }
QColor StudyPaper::selection() { return studioColor(dark().panel); }

// Tries the stored colour in order: unreadable text gives `other`, a custom colour its readable
// form, and the standard colour `other` again. What remains is a preset, which takes the theme's
// ink on light ground and its own hex value on dark.
QColor StudyPaper::inkOf(const QString& color, const QColor& other, bool light)
{
    const auto known = CreatorFloorColor::fromStored(color);
    if (!known)
        return other;
    if (const auto custom = known->readableCustom(light))
        return *custom;
    const auto onDark = known->hexSRGB(); // none for the standard colour
    return !onDark ? other : light ? VelariTheme::ink(known->preset()) : QColor(*onDark);
}
