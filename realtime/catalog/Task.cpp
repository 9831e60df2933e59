/*
 * Ties the JSON keys of a request to the fields of its struct. The variants in the header choose
 * the struct first, Task by the key "kind" and Mode by "type", each value being a caseName.
 */
#include "realtime/catalog/Task.h"

namespace catalog {

const records::Description<NameMode>& NameMode::description()
{
    // A mode without data of its own has no keys to list.
    static const records::Description<NameMode> fields{};
    return fields;
}

const records::Description<FormulaMode>& FormulaMode::description()
{
    static const records::Description<FormulaMode> fields{};
    return fields;
}

const records::Description<MissingMode>& MissingMode::description()
{
    static const records::Closed<MissingMode> fields{records::field<&MissingMode::slot>("slot")};
    return fields;
}

const records::Description<AssembleMode>& AssembleMode::description()
{
    static const records::Description<AssembleMode> fields{};
    return fields;
}

const records::Description<MaterialSearch>& MaterialSearch::description()
{
    static const records::Closed<MaterialSearch> fields{records::field<&MaterialSearch::query>("query")};
    return fields;
}

const records::Description<Material>& Material::description()
{
    // The key "mode" holds a nested object with its own "type", which picks one of the four modes.
    static const records::Closed<Material> fields{
        records::field<&Material::id>("id"),
        records::field<&Material::mode>("mode"),
    };
    return fields;
}

} // namespace catalog
