/*
 * Times the checkers on large requests that are put together as JSON text. Small helpers write
 * lists, points and quoted words, and one function for each case joins them into a Request. The
 * loop in check then parses both halves and hands their roots to the common dispatch, so parsing
 * is part of the measured time.
 */
#include "realtime/assignments/subjects/Subjects.h"

#include "Records/Records.h"

#include <cmath>
#include <functional>

#include <benchmark/benchmark.h>

namespace {

// The hardest requests that each checker takes. Learners wait for the reply after every stroke: it may cost 5 ms, and
// 50 ms for a molecule.

struct Request {
    // JSON that names the checker by its "kind" and holds what it compares with.
    std::string spec;
    std::string answer;
};

/// A list of what `item` gives for each number.
std::string list(int count, const std::function<std::string(int)>& item)
{
    // The comma goes before each item but the first, so three items give "[a,b,c]" and a count of
    // zero gives "[]".
    std::string items;
    for (int i = 0; i < count; ++i)
        items += (i > 0 ? "," : "") + item(i);
    return "[" + items + "]";
}
// The casts cut off fractions, since the points are written as whole numbers.
std::string place(double x, double y) { return "[" + std::to_string(int(x)) + "," + std::to_string(int(y)) + "]"; }
// Nothing is escaped, so the text must hold no quotes or backslashes.
std::string text(const std::string& text) { return '"' + text + '"'; }

/// Every piece is a centre whose groups differ only far away from it.
Request molecule()
{
    // Piece 0 is CH3, piece 31 is OH and the 30 between them are CHCl. The 31 bonds join
    // neighbours, and the centres are atoms 1 to 30, so both ends are left out.
    const auto piece = [](int i) { return text(i == 0 ? "CH3" : i == 31 ? "OH" : "CHCl"); };
    const auto bond = [](int i) { return "[" + std::to_string(i) + "," + std::to_string(i + 1) + ",1]"; };
    const auto center = [](int i) {
        return R"({"type":"center","configuration":"R","atom":)" + std::to_string(i + 1) + "}";
    };
    const std::string chain =
        R"({"pieces":)" + list(32, piece) + R"(,"edges":)" + list(31, bond) + R"(,"stereo":)" + list(30, center) + "}";
    // Target and answer are the same chain, so the checker can't stop early at a difference.
    return {R"({"kind":"molecule","target":)" + chain + "}", chain};
}

/// Two nets in which every atom looks the same, but that aren't.
Request net()
{
    // The 32 atoms stand in four rows of eight, and each starts two bonds: one to the right, one
    // to the row below. Both directions wrap around, so every atom has four neighbours. The shift
    // twists only the step from the last row to the first: atom 24 leads to atom 0 with a shift of
    // 0, and to atom 3 with 3.
    const auto net = [](int shift) {
        return R"({"pieces":)" + list(32, [](int) { return text("C"); }) + R"(,"edges":)"
               + list(64,
                      [=](int i) {
                          // Dividing by 8 and multiplying again gives the first atom of the row:
                          // atom 13 has row 8, so beside is 14, and for atom 15 it wraps to 8.
                          const int atom = i / 2, row = atom / 8 * 8;
                          const int beside = row + (atom + 1) % 8, below = atom < 24 ? atom + 8 : (atom + shift) % 8;
                          return "[" + std::to_string(atom) + "," + std::to_string(i % 2 ? beside : below) + ",1]";
                      })
               + "}";
    };
    return {R"({"kind":"molecule","target":)" + net(0) + "}", net(3)};
}

/// A short straight line that a very slow hand has drawn: each sample lies close to many others.
Request line()
{
    // Sixteen samples in a row share one x while y runs through 0 to 6, so 1,024 samples cover a
    // width of just 64.
    const auto sample = [](int i) { return "[" + std::to_string(i / 16) + "," + std::to_string(i % 7) + ",9]"; };
    return {R"({"kind":"ink_assist"})",
            R"({"input":"stylus","samples":)" + list(1024, sample) + R"(,"now_ms":900,"action":"preview"})"};
}

Request square()
{
    // Each side gets 256 points, 15 apart. Point 255 is (3825,0) and point 256 is the corner
    // (3840,0), where the next side begins, so the rim has no gap.
    const auto rim = [](int i) {
        const int side = i / 256, at = i % 256 * 15;
        return side == 0   ? place(at, 0)
               : side == 1 ? place(3840, at)
               : side == 2 ? place(3840 - at, 3840)
                           : place(0, 3840 - at);
    };
    return {R"({"kind":"ink_geometry","target":"square"})", R"({"strokes":[)" + list(1024, rim) + "]}"};
}

Request symbol()
{
    // Each of the 64 strokes jumps between x = 0 and x = 4095 at every point, which makes it as
    // long as possible. The largest y is 60 * 63 + 4 * 15 = 3840.
    const auto stroke = [](int i) { return list(16, [i](int j) { return place(j % 2 * 4095, 60 * i + 4 * j); }); };
    const std::string strokes = list(64, stroke);
    return {R"({"kind":"ink_symbol","reference":)" + strokes + "}", R"({"strokes":)" + strokes + "}"};
}

Request arc()
{
    // The points run from (3900,2000) over 1023 / 1500 radians, about 39 degrees, around the
    // triangle's first corner. The dot in 1500. matters: whole-number division would put every
    // point at angle 0.
    const auto rim = [](int i) { return place(2000 + 1900 * std::cos(i / 1500.), 2000 + 1900 * std::sin(i / 1500.)); };
    return {R"({"kind":"ink_arc"})",
            R"({"points":)" + list(1024, rim) + R"(,"triangle":[[2000,2000],[4000,2000],[2000,4000]],"held_ms":900})"};
}

Request construction()
{
    // Steps 0 and 1 set two points, steps 2 and 3 a compass at each, and the other 124 repeat the
    // same intersection.
    const auto step = [](int i) -> std::string {
        if (i < 2)
            return R"({"op":"point","at":)" + place(1000 + 1000 * i, 2000) + "}";
        if (i < 4)
            return R"({"op":"compass","center":)" + std::to_string(i - 2) + R"(,"span":[0,1]})";
        return R"({"op":"intersect","objects":[2,3],"branch":1})";
    };
    return {R"({"kind":"ink_construction"})", R"({"steps":)" + list(128, step) + "}"};
}

// The query goes into the JSON unescaped, as in text.
Request search(const std::string& query) { return {R"({"kind":"material_search","query":")" + query + R"("})", "{}"}; }

void check(benchmark::State& state, const Request& request)
{
    for (auto _ : state) {
        // Both documents are kept in variables because dispatch works on their roots. Only a
        // missing reply counts as a refusal; whether the answer was right isn't looked at.
        const auto spec = records::parse(request.spec);
        const auto answer = records::parse(request.answer);
        if (!spec || !answer || !assignments::subjects::dispatch(spec->root(), answer->root()))
            return state.SkipWithError("the checker refuses");
    }
}
// The macro puts the argument into the call itself, so the request is built anew for each run, but
// before the timed loop.
BENCHMARK_CAPTURE(check, molecule, molecule())->Unit(benchmark::kMillisecond);
BENCHMARK_CAPTURE(check, net, net())->Unit(benchmark::kMillisecond);
BENCHMARK_CAPTURE(check, line, line())->Unit(benchmark::kMillisecond);
BENCHMARK_CAPTURE(check, square, square())->Unit(benchmark::kMillisecond);
BENCHMARK_CAPTURE(check, symbol, symbol())->Unit(benchmark::kMillisecond);
BENCHMARK_CAPTURE(check, arc, arc())->Unit(benchmark::kMillisecond);
BENCHMARK_CAPTURE(check, construction, construction())->Unit(benchmark::kMillisecond);
BENCHMARK_CAPTURE(check, search, search("nirgends"))->Unit(benchmark::kMillisecond);

} // namespace
