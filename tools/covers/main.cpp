// Paints the covers that come with the studio. tools/paint-covers builds and runs it.

#include "Branch.h"
#include "Landscape.h"

#include <QGuiApplication>

#include <cstdio>

namespace {

// Scene lengths are shares of this height, so they keep their proportions if it changes: the sun's
// radius of 0.075 below comes to 81 pixels.
constexpr int height = 1080;
const auto hex = Light::hex;

/// Cherry blossoms at dawn.
QImage sakura()
{
    Landscape lake;
    lake.sky = {{0.0, hex(0x7D7FA8)}, {0.3, hex(0xC79DB4)}, {0.62, hex(0xF7CDB8)}};
    // In order: x, y, radius, colour, glow. x runs to 16/9, about 1.78, so 0.98 is a little right
    // of the middle at 0.89.
    lake.lamp = {0.98, 0.37, 0.075, hex(0xFFF3E2), hex(0x3A2418)};
    lake.clouds = 0.5;
    lake.mist = hex(0xF2CBC2);
    // Must run from farthest to nearest. Haze falls along the way, 0.5, 0.3, 0.12, so nearer
    // chains keep more of their own colour. Peaks reach up to foot minus height: 0.66 - 0.28 =
    // 0.38 for the first.
    lake.ridges = {
        {0.66, 0.28, 0.7, 0.9, 0, hex(0xA488A8), 0.5, 2.2},
        {0.68, 0.2, 0.55, 0.8, 0, hex(0x866F95), 0.3, 5.4},
        {0.70, 0.12, 0.6, 0.3, 0.01, hex(0x5E5278), 0.12, 3.7},
    };
    // Equal to the foot of the nearest ridge, so that the hills end where the water begins; move
    // both together.
    lake.shore = 0.7;
    lake.water = hex(0x8C7C9E);
    lake.glitter = 0.35;

    Branch branch;
    branch.root = {1.84, 0.02};
    branch.length = 0.74;
    branch.thickness = 0.028;
    branch.bark = QColor(0x4A, 0x32, 0x40);
    branch.growth = paintBlossom;
    branch.size = 0.042;
    branch.crowd = 2.6;
    branch.seed = 7;

    QImage picture = lake.paint(height);
    // Drawn into the finished landscape, so it has to follow lake.paint; what falls comes last and
    // lies over both.
    branch.paint(picture);
    paintFalling(picture, paintPetal, 0.022, 26);
    return picture;
}

/// Maple leaves in the evening.
QImage momiji()
{
    Landscape lake;
    lake.sky = {{0.0, hex(0x8A4B3A)}, {0.3, hex(0xD98A4E)}, {0.6, hex(0xF8CE8A)}};
    lake.lamp = {1.04, 0.41, 0.07, hex(0xFFF0CB), hex(0x46300F)};
    lake.clouds = 0.6;
    lake.mist = hex(0xF3C68C);
    lake.ridges = {
        {0.66, 0.26, 0.8, 0.8, 0, hex(0xB7714E), 0.45, 6.2},
        {0.68, 0.18, 0.6, 0.5, 0, hex(0x9A4A32), 0.22, 1.4},
        {0.70, 0.11, 0.6, 0.1, 0.012, hex(0x6B2A22), 0.08, 9.7},
    };
    lake.shore = 0.7;
    lake.water = hex(0x6B3A2E);
    lake.glitter = 0.5;

    Branch branch;
    branch.root = {1.84, -0.02};
    branch.length = 0.72;
    branch.thickness = 0.024;
    branch.bark = QColor(0x3B, 0x1E, 0x1A);
    branch.growth = paintMapleLeaf;
    branch.size = 0.075;
    branch.crowd = 1;
    branch.hanging = 0.6;
    branch.seed = 3;

    QImage picture = lake.paint(height);
    branch.paint(picture);
    paintFalling(picture, paintMapleLeaf, 0.05, 7);
    return picture;
}

/// A lake under the full moon.
QImage nightglass()
{
    Landscape lake;
    lake.sky = {{0.0, hex(0x050D18)}, {0.3, hex(0x0B2134)}, {0.64, hex(0x27536A)}};
    lake.lamp = {1.22, 0.24, 0.08, hex(0xFBF4E0), hex(0x37586A)};
    // The other scenes keep the default of 0, so stars belong to this one alone.
    lake.stars = 1.2;
    lake.clouds = 0.5;
    lake.mist = hex(0x3B6A7D);
    lake.ridges = {
        {0.64, 0.30, 0.62, 1, 0, hex(0x26495C), 0.42, 1.3},
        {0.65, 0.18, 0.5, 0.9, 0, hex(0x173646), 0.22, 4.1},
        {0.66, 0.07, 0.7, 0, 0.022, hex(0x0A1B26), 0.05, 8.6},
    };
    lake.shore = 0.66;
    lake.water = hex(0x06121B);
    lake.glitter = 0.8;
    return lake.paint(height);
}

/// Green hills in the morning mist.
QImage verdant()
{
    Landscape valley;
    valley.sky = {{0.0, hex(0x4F958C)}, {0.3, hex(0x93C4B0)}, {0.55, hex(0xE3E3BE)}};
    valley.lamp = {1.15, 0.24, 0.05, hex(0xFFFBE8), hex(0x3C2C16)};
    valley.clouds = 0.5;
    valley.mist = hex(0xD3E8CF);
    // No shore is set, so it stays at 2, below the picture, and there is no water. Instead the
    // last foot, 1.06, lies under the lower edge, and each ridge's peaks rise above the foot of
    // the one behind: 0.74 - 0.30 = 0.44, against 0.62.
    valley.ridges = {
        {0.62, 0.34, 0.34, 0.3, 0, hex(0x74AD9B), 0.42, 2.6},
        {0.74, 0.30, 0.4, 0.2, 0, hex(0x428A75), 0.24, 7.1},
        {0.88, 0.26, 0.5, 0.1, 0.010, hex(0x23664F), 0.1, 4.4},
        {1.06, 0.30, 0.8, 0, 0.022, hex(0x0D3F33), 0.02, 9.1},
    };
    return valley.paint(height);
}

} // namespace

int main(int argc, char** argv)
{
    // Comes before the count is checked because Qt takes its own options out of argc and argv.
    const QGuiApplication application(argc, argv);
    if (argc != 2) {
        std::fputs("usage: paint-covers FOLDER\n", stderr);
        return 2;
    }
    const QString folder = QString::fromLocal8Bit(argv[1]);
    // The suffix selects the format, which needs Qt's WebP plugin. && stops at the first failure:
    // later covers are not even painted, while those already saved stay.
    const bool saved = sakura().save(folder + "/sakura.webp", nullptr, 88)
                       && momiji().save(folder + "/momiji.webp", nullptr, 88)
                       && nightglass().save(folder + "/nightglass.webp", nullptr, 88)
                       && verdant().save(folder + "/verdant.webp", nullptr, 88);
    return saved ? 0 : 1;
}
