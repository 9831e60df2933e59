// Composes the studio's background music and writes it as a WAV file: sixteen slow bars of felt piano over warm pads,
// which end where they begin, so that they can go on for hours.
// tools/music/make turns that into the file that the studio plays.

#include <algorithm>
#include <array>
#include <cmath>
#include <complex>
#include <cstdint>
#include <fstream>
#include <iostream>
#include <numbers>
#include <random>
#include <span>
#include <vector>

namespace {

constexpr int rate = 32'000; // nothing here sounds above 12 kHz
constexpr double beat = 60.0 / 66;
constexpr double bar = 4 * beat;
constexpr int bars = 16;

struct Ears {
    double left = 0, right = 0;

    Ears operator+(Ears other) const { return {left + other.left, right + other.right}; }
    Ears operator*(double gain) const { return {left * gain, right * gain}; }
};

/// The sound of one round. What rings on beyond its end is heard at its beginning.
using Round = std::vector<Ears>;

Round silence() { return Round(std::size_t(std::lround(bars * bar * rate))); }

/// From 0, at the left, to 1, at the right; equally loud everywhere.
Ears placed(double place)
{
    return {std::cos(place * std::numbers::pi / 2), std::sin(place * std::numbers::pi / 2)};
}

/// Pitches count semitones as MIDI does: 69 is the A of tuning forks.
double frequency(double pitch) { return 440 * std::exp2((pitch - 69) / 12); }

/// Adds a sine whose loudness follows `envelope(seconds)` for so long.
template <class Envelope>
void addSine(Round& round, double start, double length, double hertz, double phase, Ears gain, Envelope envelope)
{
    if (hertz > rate * 0.4)
        return;
    const std::complex<double> step = std::polar(1.0, 2 * std::numbers::pi * hertz / rate);
    std::complex<double> wave = std::polar(1.0, phase);
    const auto size = std::int64_t(round.size());
    std::int64_t at = (std::llround(start * rate) % size + size) % size;
    for (int i = 0; i < length * rate; ++i, wave *= step) {
        round[std::size_t(at)] = round[std::size_t(at)] + gain * (wave.imag() * envelope(double(i) / rate));
        at = at + 1 == size ? 0 : at + 1;
    }
}

/// A piano with felt between hammers and strings: few overtones, the higher the shorter.
void addPiano(Round& round, double start, int pitch, double loudness)
{
    constexpr std::array overtones{1.0, 0.34, 0.13, 0.07, 0.025, 0.012};
    const double hertz = frequency(pitch);
    const double ring = 2.6 * std::exp2((60 - pitch) / 18.0); // low strings ring longer
    const Ears place = placed(0.5 + (pitch - 71) * 0.007);
    for (std::size_t i = 0; i < overtones.size(); ++i) {
        const double n = double(i + 1);
        const double stiffness = std::sqrt(1 + 0.0004 * n * n);
        const double decay = ring / (1 + 0.55 * double(i));
        const double gain = overtones[i] * std::pow(loudness, 1 + 0.25 * double(i)); // soft touches sound darker
        addSine(round, start, 5 * decay, hertz * n * stiffness, 0, place * gain, [decay](double t) {
            return (1 - std::exp(-t / 0.006)) * (0.75 * std::exp(-t / (0.45 * decay)) + 0.25 * std::exp(-t / decay));
        });
    }
}

/// A choir of soft strings: each voice sounds twice, slightly apart in pitch and place.
void addPad(Round& round, double start, double length, int pitch, double loudness, std::mt19937& chance)
{
    constexpr double swell = 2.2;
    constexpr double fade = 3.2;
    std::uniform_real_distribution<double> phase(0, 2 * std::numbers::pi);
    for (const double side : {-1.0, 1.0}) {
        const Ears place = placed(0.5 + side * 0.3);
        const double breath = phase(chance);
        for (int n = 1; n <= 5; ++n) {
            const double gain = loudness / std::pow(n, 2.1);
            const double hertz = frequency(pitch + side * 0.035) * n;
            addSine(round, start, length + fade, hertz, phase(chance), place * gain, [=](double t) {
                const double in = std::min(t / swell, 1.0), out = std::clamp((length + fade - t) / fade, 0.0, 1.0);
                const double shape = in * in * (3 - 2 * in) * out * out * (3 - 2 * out);
                return shape * (1 + 0.12 * std::sin(breath + t * 0.9));
            });
        }
    }
}

void addBass(Round& round, double start, int pitch, double loudness)
{
    for (int n = 1; n <= 3; ++n)
        addSine(round, start, 7, frequency(pitch) * n, 0, placed(0.5) * (loudness / std::pow(n, 2.6)),
                [](double t) { return (1 - std::exp(-t / 0.05)) * std::exp(-t / 2.4); });
}

/// A large, dark room: eight echoes that feed each other.
class Room
{
public:
    Room()
    {
        constexpr double silent = 3.8; // seconds
        for (std::size_t i = 0; i < m_echoes.size(); ++i)
            m_kept[i] = std::pow(0.001, double(m_echoes[i].size()) / rate / silent);
    }

    Ears operator()(Ears dry)
    {
        std::array<double, 8> heard;
        double sum = 0;
        for (std::size_t i = 0; i < heard.size(); ++i) {
            heard[i] = m_echoes[i][m_at[i]];
            sum += heard[i];
        }
        Ears wet;
        for (std::size_t i = 0; i < heard.size(); ++i) {
            const double mixed = heard[i] - sum / 4; // turns all into each other and keeps their energy
            m_dulled[i] += 0.42 * (mixed - m_dulled[i]);
            m_echoes[i][m_at[i]] = (i % 2 ? dry.right : dry.left) + m_kept[i] * m_dulled[i];
            m_at[i] = (m_at[i] + 1) % m_echoes[i].size();
            (i % 2 ? wet.right : wet.left) += (i % 4 < 2 ? 0.5 : -0.5) * heard[i];
        }
        return wet;
    }

private:
    static std::vector<double> echo(int frames) { return std::vector<double>(std::size_t(frames)); }

    std::array<std::vector<double>, 8> m_echoes{echo(1187), echo(1301), echo(1459), echo(1613),
                                                echo(1777), echo(1949), echo(2131), echo(2309)};
    std::array<std::size_t, 8> m_at{};
    std::array<double, 8> m_dulled{};
    std::array<double, 8> m_kept{}; // of what an echo gave
};

/// Two bars each.
struct Harmony {
    int bass;
    std::array<int, 4> pad;
    std::array<int, 4> figure; ///< of the left hand
};
constexpr std::array<Harmony, 8> harmonies{{
    {38, {57, 61, 64, 66}, {50, 57, 64, 66}}, // D major with its ninth
    {35, {57, 61, 62, 66}, {47, 54, 61, 62}}, // B minor
    {31, {57, 59, 62, 66}, {43, 50, 57, 59}}, // G major
    {33, {55, 59, 62, 64}, {45, 52, 59, 62}}, // A, which waits to resolve
    {42, {57, 62, 64, 69}, {54, 57, 62, 64}}, // D over its third
    {40, {55, 59, 62, 66}, {52, 59, 62, 66}}, // E minor
    {31, {57, 59, 62, 66}, {43, 50, 59, 62}}, // G major
    {33, {55, 59, 62, 64}, {45, 52, 59, 64}}, // A, and home
}};

struct Tone {
    double bar, beat;
    int pitch;
    double loudness;
};
constexpr std::array melody{
    Tone{0, 0, 78, 0.62},  Tone{0, 2, 76, 0.5},    Tone{0, 3, 69, 0.46},  Tone{1, 0, 71, 0.55},
    Tone{2, 0, 74, 0.58},  Tone{2, 2, 73, 0.48},   Tone{2, 3, 69, 0.44},  Tone{3, 0, 66, 0.52},
    Tone{4, 1, 71, 0.5},   Tone{4, 2, 74, 0.54},   Tone{4, 3, 78, 0.6},   Tone{5, 1, 76, 0.52},
    Tone{6, 0, 76, 0.5},   Tone{6, 2, 74, 0.48},   Tone{6, 3, 71, 0.44},  Tone{7, 0, 69, 0.5},
    Tone{8, 0, 78, 0.6},   Tone{8, 2, 81, 0.56},   Tone{8, 3, 76, 0.5},   Tone{9, 0, 74, 0.54},
    Tone{10, 1, 78, 0.52}, Tone{10, 2.5, 76, 0.46}, Tone{11, 0, 71, 0.5}, Tone{12, 1, 71, 0.48},
    Tone{12, 2, 69, 0.44}, Tone{12, 3, 74, 0.52},  Tone{13, 1, 78, 0.5},  Tone{14, 0, 76, 0.5},
    Tone{14, 2, 71, 0.42}, Tone{15, 1, 69, 0.36},
};

Round composed()
{
    std::mt19937 chance(66); // the same music with every build
    std::normal_distribution<double> late(0.012, 0.007);
    Round round = silence();
    for (std::size_t i = 0; i < harmonies.size(); ++i) {
        const Harmony& harmony = harmonies[i];
        const double start = 2 * double(i) * bar;
        addBass(round, start + late(chance), harmony.bass, 0.3);
        for (const int pitch : harmony.pad)
            addPad(round, start - 0.9, 2 * bar, pitch, 0.055, chance);
        for (int step = 0; step < 7; ++step) { // up and down again, in slow halves of a beat's pair
            const int note = step < 4 ? step : 6 - step;
            addPiano(round, start + step * beat + late(chance), harmony.figure[std::size_t(note)],
                     0.26 - 0.015 * step);
        }
    }
    for (const Tone& tone : melody)
        addPiano(round, tone.bar * bar + tone.beat * beat + late(chance), tone.pitch, tone.loudness * 0.8);
    return round;
}

/// Twice round: what the first leaves in the room is there when the second begins.
Round inRoom(const Round& dry)
{
    Room room;
    Round heard = dry;
    for (int time = 0; time < 2; ++time)
        for (std::size_t i = 0; i < dry.size(); ++i)
            heard[i] = dry[i] * 0.8 + room(dry[i]) * 0.2;
    return heard;
}

/// The echoes of held tones favour one ear; this makes both equally loud.
Round balanced(Round round)
{
    Ears energy;
    for (const Ears& ears : round)
        energy = energy + Ears{ears.left * ears.left, ears.right * ears.right};
    const double gain = std::sqrt(std::sqrt(energy.left / energy.right));
    for (Ears& ears : round)
        ears = {ears.left / gain, ears.right * gain};
    return round;
}

void writeNumber(std::ostream& file, std::uint32_t number, int bytes)
{
    for (int i = 0; i < bytes; ++i)
        file.put(char(number >> 8 * i));
}

/// Sixteen bits a sample, after a header of 44 bytes.
void write(std::ostream& file, const Round& round)
{
    constexpr int frameSize = 4;
    double loudest = 0;
    for (const Ears& ears : round)
        loudest = std::max({loudest, std::abs(ears.left), std::abs(ears.right)});

    const auto size = std::uint32_t(round.size() * frameSize);
    file << "RIFF";
    writeNumber(file, 36 + size, 4);
    file << "WAVEfmt ";
    writeNumber(file, 16, 4);
    writeNumber(file, 1, 2); // plain samples
    writeNumber(file, 2, 2); // channels
    writeNumber(file, rate, 4);
    writeNumber(file, rate * frameSize, 4);
    writeNumber(file, frameSize, 2);
    writeNumber(file, 16, 2);
    file << "data";
    writeNumber(file, size, 4);
    for (const Ears& ears : round)
        for (const double sample : {ears.left, ears.right})
            writeNumber(file, std::uint32_t(std::lround(sample / loudest * 0.9 * INT16_MAX)), 2);
}

} // namespace

int main(int argc, char** argv)
{
    if (argc != 2) {
        std::cerr << "compose-music FILE\n";
        return 2;
    }
    std::ofstream file(argv[1], std::ios::binary);
    write(file, balanced(inRoom(composed())));
    file.close();
    if (!file)
        std::cerr << "can't write " << argv[1] << '\n';
    return file ? 0 : 1;
}
