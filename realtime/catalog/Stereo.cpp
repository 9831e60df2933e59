/*
 * Names the fields under which stereo marks are read and written as records: a center goes by its
 * atom, an alkene by its bond, and both carry a configuration.
 */
#include "realtime/catalog/Stereo.h"

namespace catalog::stereo {

const records::Description<CenterMark>& CenterMark::description()
{
    static const records::Closed<CenterMark> fields{
        records::field<&CenterMark::atom>("atom"),
        records::field<&CenterMark::configuration>("configuration"),
    };
    return fields;
}

const records::Description<AlkeneMark>& AlkeneMark::description()
{
    static const records::Closed<AlkeneMark> fields{
        records::field<&AlkeneMark::bond>("bond"),
        records::field<&AlkeneMark::configuration>("configuration"),
    };
    return fields;
}

} // namespace catalog::stereo
