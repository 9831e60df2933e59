#pragma once

#include "Records/Records.h"

#include <cstddef>
#include <string>
#include <variant>

/// What a sketch request can ask of the substances.
namespace catalog {

/// Give the name.
struct NameMode {
    static constexpr std::string_view caseName = "name";
    static const records::Description<NameMode>& description();
};

/// Write the formula.
struct FormulaMode {
    static constexpr std::string_view caseName = "formula";
    static const records::Description<FormulaMode>& description();
};

/// Name the piece that was taken out.
struct MissingMode {
    static constexpr std::string_view caseName = "missing";
    std::size_t slot = 0;
    static const records::Description<MissingMode>& description();
};

/// Put the pieces together.
struct AssembleMode {
    static constexpr std::string_view caseName = "assemble";
    static const records::Description<AssembleMode>& description();
};

struct Mode : std::variant<NameMode, FormulaMode, MissingMode, AssembleMode> {
    using variant::variant;
    static constexpr std::string_view tag = "type";
};

/// Find substances by a text.
struct MaterialSearch {
    static constexpr std::string_view caseName = "material_search";
    std::string query;
    static const records::Description<MaterialSearch>& description();
};

/// Do an exercise on one substance.
struct Material {
    static constexpr std::string_view caseName = "material";
    std::string id;
    Mode mode;
    static const records::Description<Material>& description();
};

struct Task : std::variant<MaterialSearch, Material> {
    using variant::variant;
    static constexpr std::string_view tag = "kind";
};

} // namespace catalog
