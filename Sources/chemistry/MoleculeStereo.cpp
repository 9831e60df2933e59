/*
 * Reduces the place of a stereo mark to one comparable pair, and names the fields under which a
 * mark and its projection are recorded.
 */
#include "chemistry/MoleculeStereo.h"

// An atom wins over a bond if both are set, and a mark with neither gives {-1, -1}. Sorting makes
// the direction of the bond irrelevant: {5, 2} yields {2, 5}.
std::array<int, 2> MoleculeStereo::target() const
{
    if (atom)
        return {*atom, -1};
    if (!bond)
        return {-1, -1};
    const auto [lower, upper] = std::minmax((*bond)[0], (*bond)[1]);
    return {lower, upper};
}

const records::Description<MoleculeStereo::Planar>& MoleculeStereo::Planar::description()
{
    static const records::Description<Planar> fields{};
    return fields;
}

const records::Description<MoleculeStereo::Wedge>& MoleculeStereo::Wedge::description()
{
    static const records::Description<Wedge> fields{
        records::field<&Wedge::tip>("tip"),
        records::field<&Wedge::toward>("toward"),
    };
    return fields;
}

const records::Description<MoleculeStereo>& MoleculeStereo::description()
{
    static const records::Description<MoleculeStereo> fields{
        records::field<&MoleculeStereo::type>("type"),
        records::field<&MoleculeStereo::atom>("atom"),
        records::field<&MoleculeStereo::bond>("bond"),
        records::field<&MoleculeStereo::configuration>("configuration"),
        records::field<&MoleculeStereo::projection>("projection"),
    };
    return fields;
}
