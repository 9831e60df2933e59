/*
 * Checks appearances from their names and seeds to the pixels on screen. The first tests work on
 * values alone: reading a name, generating a palette from a seed, measuring contrast. The later
 * ones select an appearance in the one shared store and watch what follows, from the change signal
 * to QML bindings, grabbed pixels and the colours of buttons. Because that store outlives a single
 * test, the starting point of each test depends on the fixture putting jade back.
 */
#include "support/ViewTest.h"
#include "VelariUI/Appearance/AppearanceStore.h"
#include "VelariUI/Appearance/PaletteGenerator.h"
#include "VelariUI/Appearance/Theme.h"

namespace {

class AppearanceTest : public ViewTest
{
protected:
    // The store is shared by the whole process, so a selection would leak into the next test.
    // Several tests count on starting from jade, for example when they expect a dark picture
    // before the change.
    ~AppearanceTest() override { store.select(VelariAppearance::jade()); }

    // Only for names that fromRawValue reads, as the result is dereferenced without a check.
    static VelariAppearance preset(const char* name) { return *VelariAppearance::fromRawValue(QLatin1String(name)); }

    VelariAppearanceStore& store = VelariAppearanceStore::shared();
};

TEST_F(AppearanceTest, Presets_AllInks_AreReadableOnAllSurfaces)
{
    EXPECT_EQ(VelariAppearance::allCases().size(), 10);
    for (const auto& appearance : VelariAppearance::allCases())
        EXPECT_GE(appearance.minimumContrast(), 5) << appearance.rawValue().toStdString();
    // The exact values pin the measurement itself; the lower bound above would still pass if
    // contrast were calculated too generously.
    EXPECT_NEAR(preset("jade").minimumContrast(), 5.13, 0.01);
    EXPECT_NEAR(preset("berry").minimumContrast(), 5.45, 0.01);
}

TEST_F(AppearanceTest, RawValue_OnlyItsOneSpelling_IsRead)
{
    for (const char* known : {"jade", "cobalt", "custom-1A2B3C", "custom-000000"})
        EXPECT_EQ(preset(known).rawValue(), QLatin1String(known));
    // Reading must be the exact reverse of writing, so lower-case digits and wrong lengths fail.
    // The last two have six characters after the dash, but a blank or a plus sign, which lenient
    // number parsers accept, stands in place of a digit.
    for (const char* unknown : {"", "Porcelain", "custom-", "custom-1a2b3c", "custom-12345", "custom-1A2B3C4",
                                "custom-1A2B3G", "custom- A2B3C", "custom-+A2B3C"})
        EXPECT_FALSE(VelariAppearance::fromRawValue(QLatin1String(unknown))) << unknown;
}

TEST_F(AppearanceTest, Seed_TopByteSet_IsIgnored)
{
    // Only the lower 24 bits count: 0xFF123456 becomes 0x123456. Otherwise one colour could give
    // two appearances that compare as different.
    const auto custom = VelariAppearance::fromSeed(0xFF123456);
    EXPECT_EQ(custom, preset("custom-123456"));
    EXPECT_EQ(custom.palette(), preset("custom-123456").palette());
    EXPECT_EQ(custom.seed(), 0x123456u);
    EXPECT_FALSE(custom.light());
}

TEST_F(AppearanceTest, Generator_GreySeed_GivesGreysAndOneLightInk)
{
    const VelariPalette grey{.base = 0x141414,
                             .ambient = 0x333333,
                             .reflected = 0x484848,
                             .warm = 0xF2F2F2,
                             .surface = 0x242424,
                             .stack = 0x2B2B2B,
                             .panel = 0x3D3D3D,
                             .field = 0x1D1D1D,
                             .glass = 0x383838,
                             .accent = 0xD1D1D1,
                             .action = 0xF2F2F2};
    // Black, middle grey and white have no hue to turn, and their lightness must not matter
    // either: all three give the same palette.
    for (const quint32 seed : {0x000000, 0x808080, 0xFFFFFF})
        EXPECT_EQ(VelariPaletteGenerator::generate(seed), grey);
}

TEST_F(AppearanceTest, Generator_StrongSeeds_TurnToTheGoldenAngleAndStayReadable)
{
    // The hue turns back by about 137.5 degrees: red at 0 lands near 222.5, green at 120 near
    // 342.5, blue at 240 near 102.5. The strongest channel is 0xF2 each time, however bright the
    // seed.
    EXPECT_EQ(VelariPaletteGenerator::goldenAccent(0xFF0000), 0x0047F2u);
    EXPECT_EQ(VelariPaletteGenerator::goldenAccent(0x00FF00), 0xF20047u);
    EXPECT_EQ(VelariPaletteGenerator::goldenAccent(0x0000FF), 0x47F200u);

    const VelariPalette green = VelariPaletteGenerator::generate(0x00FF00);
    // The warm colour is the golden accent as it is, while the action colour starts from the same
    // hue and may move away from it for the sake of contrast.
    EXPECT_EQ(green.warm, 0xF20047u);
    EXPECT_NE(green.action, green.warm) << "too dark to read, so it is lightened";
    // Generated palettes are held to 4.5, a little less than the 5 asked of the presets.
    for (const quint32 seed : {0xFF0000, 0x00FF00, 0x0000FF, 0xFFFF00, 0x29565A, 0xFF00FF})
        EXPECT_GE(VelariAppearance::fromSeed(seed).minimumContrast(), 4.5) << std::hex << seed;
}

TEST_F(AppearanceTest, Select_SameAppearanceBuiltAnew_TellsNobody)
{
    QSignalSpy changes(&store, &VelariAppearanceStore::currentChanged);
    store.select(VelariAppearance::fromSeed(0x123456));
    // The two are built in different ways but are equal by value. The first select leaves jade and
    // counts as the one change; the second must stay silent.
    store.select(preset("custom-123456"));
    EXPECT_EQ(changes.size(), 1);
}

TEST_F(AppearanceTest, Select_Porcelain_RecolorsWhatQmlPainted)
{
    // Each property is a binding that has to follow the store. Besides plain properties there are
    // a lookup by name, a method call and list entries, which would keep their old values if they
    // didn't depend on the change.
    auto& root = show(R"(Item {
        width: 100; height: 100
        property color base: VelariTheme.base
        property color named: VelariTheme["sky"]
        property color wrong: VelariTheme.verdict(false)
        property string name: VelariTheme.appearance.name
        property int presets: VelariTheme.appearances.length
        property string last: VelariTheme.appearances[9].rawValue
        property color group: VelariTheme.groupColors[9]
    })");
    const auto color = [&](const char* name) { return root.property(name).value<QColor>(); };
    EXPECT_EQ(color("base"), studioColor(0x0D1917));
    EXPECT_EQ(color("wrong"), studioColor(0xFFB2AF));

    // Nothing waits after this, so the bindings must be up to date by the time select returns.
    store.select(preset("porcelain"));

    EXPECT_EQ(color("base"), studioColor(0xF2EFE8));
    EXPECT_EQ(color("named"), studioColor(0x125579));
    EXPECT_EQ(color("wrong"), studioColor(0x972D39));
    EXPECT_EQ(color("group"), studioColor(0x385266));
    EXPECT_EQ(root.property("name"), "Porzellan");
    EXPECT_EQ(root.property("presets"), 10);
    EXPECT_EQ(root.property("last"), "cobalt");
}

TEST_F(AppearanceTest, ThemeTransition_AnotherAppearance_FadesFromTheOldPicture)
{
    show(R"(Rectangle { width: 60; height: 40; color: VelariTheme.base
        VelariThemeTransition { objectName: "transition"; anchors.fill: parent } })");
    const QQuickItem& transition = item("transition");
    // Reads the middle of the 60 by 40 scene as it is really drawn, with the transition on top.
    const auto shown = [&] { return QColor(view.grabWindow().pixel(30, 20)); };

    store.select(preset("porcelain"));
    EXPECT_TRUE(transition.isVisible());
    // The base of jade has a lightness of about 19, that of porcelain about 237. A value below 200
    // right after the change shows that the old picture still covers the new one.
    EXPECT_LT(shown().lightness(), 200) << "dark still, on its way";
    EXPECT_TRUE(comes([&] { return !transition.isVisible(); }));
    EXPECT_EQ(shown(), VelariTheme::base());

    // With reduced motion the change has to be immediate, so the transition must not even appear
    // for a moment.
    surroundings.setReducedMotion(true);
    store.select(preset("jade"));
    EXPECT_FALSE(transition.isVisible());
}

TEST_F(AppearanceTest, ThemeTransition_ChosenTwiceInAPanel_FadesThePanelTooAndEachTimeWhole)
{
    // An open popover lies in the window's overlay, above the scene that the transition fills, so
    // its colours could jump while the rest fades. Without an enter animation and padding, the
    // grabbed pixel shows nothing but the panel's colour.
    show(R"(Rectangle { width: 200; height: 200; color: VelariTheme.base
        VelariPopover { objectName: "panel"; padding: 0; enter: null
            Rectangle { objectName: "shown"; implicitWidth: 100; implicitHeight: 100; color: VelariTheme.base } }
        VelariThemeTransition { objectName: "transition"; anchors.fill: parent } })");
    auto* panel = view.rootObject()->findChild<QObject*>(QStringLiteral("panel"));
    QMetaObject::invokeMethod(panel, "open");
    ASSERT_TRUE(comes([&] { return panel->property("opened").toBool(); }));
    const QQuickItem& transition = item("transition");

    store.select(preset("porcelain"));
    EXPECT_LT(QColor(view.grabWindow().pixel(centerOf(item("shown")))).lightness(), 200) << "dark still, on its way";
    // The second choice has to come while the first fade is nearly over but still running.
    ASSERT_TRUE(comes([&] { return transition.opacity() < 0.2; }));

    // A fade that merely carried on would still be below 0.2 here. One that starts again from full
    // opacity is well above it when it first drops under 1.
    store.select(preset("jade"));
    ASSERT_TRUE(comes([&] { return transition.opacity() < 1; }));
    EXPECT_GT(transition.opacity(), 0.2) << "it begins anew";
}

/// A colour that covers another only in part.
quint32 over(const QColor& above, quint32 below)
{
    // Mixes one channel and puts it back in its place. White with an alpha of 0.2 over black gives
    // 0.2 * 255 = 51, so 0x333333 in all; an alpha of 1 hides what is below.
    const auto mixed = [&](int part, int shift) {
        return quint32(std::lround(above.alphaF() * part + (1 - above.alphaF()) * (below >> shift & 0xFF))) << shift;
    };
    return mixed(above.red(), 16) | mixed(above.green(), 8) | mixed(above.blue(), 0);
}

TEST_F(AppearanceTest, Buttons_OnEverySurface_KeepTheirLabelsReadable)
{
    show(
        R"(Column { VelariActionStyle { objectName: "action"; text: "A" } VelariActionStyle { objectName: "destructive"; text: "A"; destructive: true }
        VelariPrimaryStyle { objectName: "primary"; text: "A" } VelariPrimaryStyle { objectName: "deletes"; text: "A"; destructive: true } })");
    for (const auto& appearance : VelariAppearance::allCases()) {
        // Must come before the colours are read, as the buttons take theirs from the current
        // appearance.
        store.select(appearance);
        const VelariPalette& palette = appearance.palette();
        for (const char* name : {"action", "destructive", "primary", "deletes"})
            for (const bool down : {false, true})
                for (const quint32 surface : {palette.base, palette.surface, palette.panel, palette.glass}) {
                    item(name).setProperty("down", down);
                    const auto* plate = item(name).property("background").value<QQuickItem*>();
                    // Plate and label may both be translucent, so they are laid on each other from
                    // the bottom up: plate on surface, then label on that result. Contrast is only
                    // meaningful between the opaque colours that come out.
                    const quint32 background = over(plate->property("color").value<QColor>(), surface);
                    const quint32 label = over(item(name).property("labelColor").value<QColor>(), background);
                    const double least = down ? 4 : 4.5; // a press is over before anyone has read
                    EXPECT_GE(VelariPaletteGenerator::contrast(label, background), least)
                        << appearance.rawValue().toStdString() << " " << name << (down ? " pressed" : "");
                }
    }
}

} // namespace
