/*
 * Turns a JSON text built into the program into the catalogue's substances, with a table that ties
 * each JSON key to a field.
 */
#include "realtime/catalog/Substance.h"

extern const char* const substance_text; // made of stoffe.json by the build

namespace catalog {

const std::vector<Substance>& items()
{
    // The first call parses the whole text and later ones return the same vector, so references to
    // its substances stay valid between calls. A text that can't be read fails here at value(), at
    // first use.
    static const auto items = records::read<std::vector<Substance>>(std::string_view(substance_text)).value();
    return items;
}

const records::Description<Substance>& Substance::description()
{
    static const records::Closed<Substance> fields{
        records::field<&Substance::id>("id"),
        records::field<&Substance::name>("name"),
        records::field<&Substance::tags>("tags"),
        records::defaulted<&Substance::aliases>("aliases"),
        records::field<&Substance::edges>("edges"),
        records::defaulted<&Substance::stereo>("stereo"),
        records::defaulted<&Substance::formula_variants>("formula_variants"),
        records::field<&Substance::formula>("formula"),
        records::field<&Substance::pieces>("pieces"),
        records::field<&Substance::polymer>("polymer"),
        records::field<&Substance::bonds>("bonds"),
    };
    return fields;
}

} // namespace catalog
