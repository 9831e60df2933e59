/*
 * Computes a landscape point by point from noise. paint() first samples the outline of each ridge
 * into m_lines, then worker threads ask at() for the colour of four points in each pixel. Above
 * the shore, at() lays the ridges over the sky; below it, waterAt() looks up the same scene
 * mirrored and shaken by ripples. Both read m_lines by the ridge's index, so paint() has to fill
 * it before at() is used, and ridges must not change in between.
 */
#include "Landscape.h"

#include <QtConcurrentMap>

#include <array>
#include <cmath>
#include <numeric>

namespace {

double random(int x, int y)
{
    // The same x and y give the same number, from 0 to just under 1, without any state, so threads
    // may ask in any order. Unsigned arithmetic lets negative cells wrap around.
    std::uint32_t h = std::uint32_t(x) * 0x8DA6B343u ^ std::uint32_t(y) * 0xD8163841u;
    h = (h ^ (h >> 13)) * 0x5BD1E995u;
    h = (h ^ (h >> 15)) * 0x27D4EB2Fu;
    return (h ^ (h >> 16)) / 4294967296.0;
}

double hills(double x, double y)
{
    static const auto directions = [] {
        std::array<std::pair<double, double>, 256> all;
        for (int i = 0; i < 256; ++i)
            all[i] = {std::cos(i * M_PI / 128), std::sin(i * M_PI / 128)};
        return all;
    }();
    const double left = std::floor(x), top = std::floor(y);
    const auto corner = [&](int dx, int dy) {
        const auto& [right, down] = directions[int(random(int(left) + dx, int(top) + dy) * 256)];
        return right * (x - left - dx) + down * (y - top - dy);
    };
    const auto ease = [](double t) { return t * t * t * (t * (6 * t - 15) + 10); };
    const double u = ease(x - left), v = ease(y - top);
    // The blend of the corners reaches at most 0.71, in the middle of a cell, so 1.5 stretches it
    // to about -1 to 1. At whole x and y it is 0.
    return 1.5 * std::lerp(std::lerp(corner(0, 0), corner(1, 0), u), std::lerp(corner(0, 1), corner(1, 1), u), v);
}

/// The line of a rocky chain: peaks of all sizes, the highest about 1.
double rocks(double x, double seed)
{
    double sum = 0, share = 0.62;
    // A peak is where the noise crosses 0, because the absolute value folds it there into a sharp
    // crest. The sum can be negative; paint() cuts that off.
    for (int i = 0; i < 7; ++i, share *= 0.42, x = x * 2.17 + 5.3)
        sum += share * (1 - 1.7 * std::abs(hills(x, seed + i)));
    return sum;
}

/// Firs side by side, of all heights up to 1.
double firs(double x, double seed)
{
    double highest = 0;
    // A fir reaches at most 1 / 1.5 = 0.67 to each side of a middle between 0.2 and 0.8 of its
    // cell, so it can enter the next cell but none beyond.
    for (const double place = std::floor(x); const int neighbour : {-1, 0, 1}) {
        const int fir = int(place) + neighbour;
        const double middle = fir + 0.2 + 0.6 * random(fir, int(seed * 10));
        const double size = 0.35 + 0.65 * random(fir, int(seed * 10) + 1);
        const double branches = 0.08 * std::abs(std::sin(x * 23));
        highest = std::max(highest, size - std::abs(x - middle) * 1.5 - branches);
    }
    return highest;
}

constexpr int samples = 1 << 13; // of a ridge's line, from one edge of the picture to the other

double lineAt(const std::vector<float>& line, double x)
{
    // The limit of 0.9999 keeps left + 1 inside the line: 0.9999 * 8191 is 8190.18, so the last
    // pair is 8190 and 8191. Points beyond the edges get the border's height.
    const double place = std::clamp(x / Landscape::width, 0.0, 0.9999) * (samples - 1);
    const int left = int(place);
    return std::lerp(line[left], line[left + 1], place - left);
}

} // namespace

Light Light::hex(std::uint32_t rgb)
{
    return {((rgb >> 16) & 255) / 255.0, ((rgb >> 8) & 255) / 255.0, (rgb & 255) / 255.0};
}

double smooth(double from, double to, double x)
{
    // A from larger than to gives a falling step, as for the lamp's disc. The two must differ
    // because of the division.
    const double t = std::clamp((x - from) / (to - from), 0.0, 1.0);
    return t * t * (3 - 2 * t);
}

double noise(double x, double y, int octaves)
{
    double sum = 0, share = 1, total = 0;
    // The shifts keep the zeros of the octaves at whole numbers from falling together. At least
    // one octave is needed, or the total is 0.
    for (int i = 0; i < octaves; ++i, share /= 2, x = x * 2 + 5.3, y = y * 2 + 1.7) {
        sum += share * hills(x, y);
        total += share;
    }
    return sum / total;
}

Light Landscape::skyAt(double x, double y, bool mirrored) const
{
    // Needs at least one colour, sorted from top to bottom: each blend is 0 until the previous
    // colour's place and 1 from its own on, so only neighbours mix.
    Light color = sky.front().second;
    for (std::size_t i = 1; i < sky.size(); ++i)
        color = mix(color, sky[i].second, smooth(sky[i - 1].first, sky[i].first, y));
    const double distance = std::hypot(x - lamp.x, y - lamp.y);
    color = color + lamp.glow * (0.75 * std::exp(-distance * 6) + 0.45 * std::exp(-distance * 1.8));

    if (clouds > 0) {
        const double bands = noise(x * 1.5 + ridges.front().seed * 5, y * 10 + noise(x * 2, y * 3, 2), 5);
        const Light lit = color + lamp.glow * (0.35 + 0.5 * std::exp(-distance * 2.5));
        color = mix(color, lit, clouds * smooth(-0.05, 0.6, bands));
    }
    if (stars > 0) {
        constexpr double cells = 70;
        const int column = int(std::floor(x * cells)), row = int(std::floor(y * cells));
        const double starX = (column + 0.2 + 0.6 * random(column, row + 900)) / cells;
        const double starY = (row + 0.2 + 0.6 * random(column + 900, row)) / cells;
        const double bright = std::pow(random(column + 77, row + 33), 10);
        const double size = 0.0006 + 0.0006 * bright;
        const double spot = std::exp(-std::pow(std::hypot(x - starX, y - starY) / size, 2));
        color = color + Light{0.9, 0.95, 1} * (stars * bright * spot * smooth(0.15, 0.6, distance));
    }
    if (mirrored)
        return color; // the lamp itself is the glitter on the water
    const double seas = 0.13 * smooth(-0.05, 0.5, noise(x * 13 + 2, y * 13 + 9, 4)) * (stars > 0);
    return mix(color, lamp.color * (1 - seas), smooth(lamp.radius + 0.001, lamp.radius - 0.001, distance));
}

Light Landscape::above(double x, double y, bool mirrored) const
{
    Light color = skyAt(x, y, mirrored);
    // Later ridges cover earlier ones, so the list has to run from far to near. Each fills
    // everything below its line, even under its foot.
    for (std::size_t i = 0; i < ridges.size(); ++i) {
        const Ridge& ridge = ridges[i];
        const double inside = smooth(-0.0005, 0.0005, y - (ridge.foot - lineAt(m_lines[i].trees, x)));
        if (inside <= 0)
            continue;
        const double rise = lineAt(m_lines[i].hills, x);
        const double depth = (y - ridge.foot + rise) / ridge.height; // below the line, as a share of the highest peak
        const double relief = noise(x / ridge.width * 6 + ridge.seed + depth, y * 16 + ridge.seed, 5);
        const double edge = std::exp(-std::max(0.0, depth) * 14) * std::exp(-1.6 * std::abs(x - lamp.x));
        const Light slope = ridge.color * (1 + 0.28 * relief) + lamp.glow * (0.35 * edge);
        const double drift = 0.03 * noise(x * 2.5 + ridge.seed * 3, y * 9, 4);
        const double fog = smooth(ridge.foot - ridge.height * 0.75, ridge.foot + 0.01, y + drift);
        color = mix(color, mix(slope, mist, ridge.haze + (1 - ridge.haze) * 0.9 * fog), inside);
    }
    return color;
}

Light Landscape::waterAt(double x, double y) const
{
    const double near = (y - shore) / (1 - shore);   // from the far shore to the viewer
    const double rows = 30 * std::log(1 + near * 9); // ripples look larger the nearer they are
    const double wave = noise(x * std::lerp(16.0, 3.5, near), rows, 3);
    const double mirrored = shore - (y - shore) * 1.1 - wave * 0.05 * smooth(0, 0.5, near);
    // A high shore leaves more water than sky to mirror: for 0.3 the lowest point lands, without
    // ripples, at 0.3 - 0.77 = -0.47, and the limit holds it at the top edge.
    Light color = above(x + wave * 0.01 * near, std::clamp(mirrored, 0.0, shore - 0.002), true);
    color = mix(color, water, 0.25 + 0.4 * near);

    const double path = std::exp(-std::pow((x - lamp.x) / (lamp.radius * (0.7 + 1.5 * near)), 2));
    const double glint = smooth(0.05, 0.5, noise(x * std::lerp(26.0, 7.0, near) + 40, rows * 1.6, 2) + 0.25 * path);
    color = color + lamp.color * (glitter * path * glint * smooth(0, 0.04, near) * (1 - 0.55 * near));
    return mix(color, mist, 0.6 * std::exp(-near * 16));
}

Light Landscape::at(double x, double y) const { return y < shore ? above(x, y, false) : waterAt(x, y); }

QImage Landscape::paint(int height)
{
    m_lines.clear();
    for (const Ridge& ridge : ridges) {
        Line& line = m_lines.emplace_back();
        for (int i = 0; i < samples; ++i) {
            const double x = i * width / (samples - 1);
            const double at = x / ridge.width + ridge.seed * 17.3;
            const double round = 0.55 + 0.6 * noise(at, ridge.seed, 2);
            const double rise = ridge.height * std::max(0.0, std::lerp(round, rocks(at, ridge.seed), ridge.peaks));
            line.hills.push_back(float(rise));
            // Trees of height 0 would divide by 0. Otherwise the firs stand a third of the
            // greatest tree height apart.
            line.trees.push_back(
                float(rise + ridge.trees * (ridge.trees > 0 ? firs(x / ridge.trees * 3, ridge.seed) : 0)));
        }
    }

    QImage picture(height * 16 / 9, height, QImage::Format_RGB32);
    // bits() can detach the image's data, so it is called once, before the threads start. Each row
    // is then written by one call only and needs no lock.
    uchar* const bits = picture.bits();
    std::vector<int> rows(height);
    std::iota(rows.begin(), rows.end(), 0);
    QtConcurrent::blockingMap(rows, [&](int row) {
        auto* line = reinterpret_cast<QRgb*>(bits + row * picture.bytesPerLine());
        for (int column = 0; column < picture.width(); ++column) {
            Light sum;
            for (const auto& [dx, dy] : {std::pair{0.25, 0.25}, {0.75, 0.25}, {0.25, 0.75}, {0.75, 0.75}})
                sum = sum + at((column + dx) / height, (row + dy) / height) * 0.25;
            const double grain = (random(column, row) - 0.5) * 1.5; // so that wide gradients show no steps
            // Added glow can exceed 1, so the value is limited before it becomes a byte. One grain
            // for all three channels avoids tinting.
            const auto byte = [grain](double share) { return int(std::clamp(share * 255 + grain + 0.5, 0.0, 255.0)); };
            line[column] = qRgb(byte(sum.r), byte(sum.g), byte(sum.b));
        }
    });
    return picture;
}
