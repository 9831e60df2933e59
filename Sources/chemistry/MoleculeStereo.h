#pragma once

#include "Records/Records.h"

#include <array>
#include <optional>
#include <variant>

/// How the groups of a molecule stand in space: around one of its atoms, or at the two ends of a double bond.
struct MoleculeStereo {
    enum class Type { center, alkene };

    /// The value is the letter that chemists write.
    enum class Configuration : char { none = 0, R = 'R', S = 'S', r = 'r', s = 's', E = 'E', Z = 'Z' };

    /// The configuration follows from where the pieces lie.
    struct Planar {
        static constexpr std::string_view caseName = "planar";
        static const records::Description<Planar>& description();
    };
    /// The configuration follows from a bond that leaves the drawing's plane.
    struct Wedge {
        static constexpr std::string_view caseName = "wedge";
        int tip = 0;         ///< the piece at its broad end
        bool toward = false; ///< towards the viewer
        static const records::Description<Wedge>& description();
    };
    using Projection = std::variant<Planar, Wedge>;

    Type type = Type::center;
    std::optional<int> atom;                ///< of a centre
    std::optional<std::array<int, 2>> bond; ///< of a double bond
    Configuration configuration = Configuration::none;
    std::optional<Projection> projection; ///< none: only the letter is known

    /// What the mark is set at: an atom and -1, or the two ends of a bond in ascending order. There is one mark at
    /// most.
    std::array<int, 2> target() const;
    /// The bond out of the plane, if that is how the mark is drawn.
    const Wedge* wedge() const { return projection ? std::get_if<Wedge>(&*projection) : nullptr; }
    Wedge* wedge() { return projection ? std::get_if<Wedge>(&*projection) : nullptr; }

    static const records::Description<MoleculeStereo>& description();
    friend bool operator==(const MoleculeStereo& a, const MoleculeStereo& b) { return records::same(a, b); }
};

template <>
struct records::Names<MoleculeStereo::Type> {
    static constexpr std::pair<MoleculeStereo::Type, std::string_view> table[] = {
        {MoleculeStereo::Type::center, "center"},
        {MoleculeStereo::Type::alkene, "alkene"},
    };
};

template <>
struct records::Names<MoleculeStereo::Configuration> {
    using Configuration = MoleculeStereo::Configuration;
    static constexpr std::pair<Configuration, std::string_view> table[] = {
        {Configuration::none, ""}, {Configuration::R, "R"}, {Configuration::S, "S"}, {Configuration::r, "r"},
        {Configuration::s, "s"},   {Configuration::E, "E"}, {Configuration::Z, "Z"},
    };
};
