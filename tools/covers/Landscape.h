#pragma once

#include <QImage>

#include <cstdint>
#include <vector>

/// A colour of light, as shares of red, green and blue.
struct Light {
    double r = 0, g = 0, b = 0;

    static Light hex(std::uint32_t rgb);
    friend Light operator+(Light a, Light b) { return {a.r + b.r, a.g + b.g, a.b + b.b}; }
    friend Light operator*(Light a, double k) { return {a.r * k, a.g * k, a.b * k}; }
};
inline Light mix(Light a, Light b, double share) { return a * (1 - share) + b * share; }

double smooth(double from, double to, double x);

/// Noise between -1 and 1 whose hills are about as wide as 1; each octave adds hills of half the size.
double noise(double x, double y, int octaves = 1);

/// A chain of mountains or hills.
struct Ridge {
    double foot;   ///< how far below the top of the picture it stands
    double height; ///< how far its peaks rise above its foot
    double width;  ///< of one mountain
    double peaks;  ///< 0 for round hills, 1 for rocks
    double trees;  ///< their height
    Light color;
    double haze; ///< how much mist lies before all of it
    double seed;
};

/// A view over water, or into a valley. Lengths are shares of the picture's height; it is 16 to 9.
struct Landscape {
    static constexpr double width = 16.0 / 9;

    std::vector<std::pair<double, Light>> sky; ///< colours from the top down, with their heights
    struct {
        double x, y, radius;
        Light color;
        Light glow;
    } lamp; ///< sun or moon
    double stars = 0;
    double clouds = 0;
    Light mist;
    std::vector<Ridge> ridges; ///< the farthest first
    double shore = 2;          ///< where the water begins; there is none when it lies below the picture
    Light water;
    double glitter = 0; ///< of the lamp's light on the water

    QImage paint(int height);

private:
    Light at(double x, double y) const;
    Light above(double x, double y, bool mirrored) const;
    Light skyAt(double x, double y, bool mirrored) const;
    Light waterAt(double x, double y) const;

    struct Line {
        std::vector<float> hills; ///< heights above the foot
        std::vector<float> trees; ///< the same with the trees on them
    };
    std::vector<Line> m_lines; ///< of the ridges
};
