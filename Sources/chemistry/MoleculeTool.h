#pragma once

#include "chemistry/MoleculeStereo.h"

#include <QString>

#include <string>
#include <variant>

/// What a click on a drawn molecule does.
struct MoleculeTool {
    struct Select { ///< pieces can be moved
        friend bool operator==(const Select&, const Select&) = default;
    };
    struct Place {
        std::string piece;
        friend bool operator==(const Place&, const Place&) = default;
    };
    struct Connect {
        int order = 1;
        friend bool operator==(const Connect&, const Connect&) = default;
    };
    struct Label { ///< sets a configuration by its letter, or takes it away
        MoleculeStereo::Configuration configuration{};
        friend bool operator==(const Label&, const Label&) = default;
    };
    struct Wedge {
        bool toward = true;
        friend bool operator==(const Wedge&, const Wedge&) = default;
    };
    struct Planar { ///< reads the configuration of a double bond
        friend bool operator==(const Planar&, const Planar&) = default;
    };
    struct Erase {
        friend bool operator==(const Erase&, const Erase&) = default;
    };

    std::variant<Select, Place, Connect, Label, Wedge, Planar, Erase> kind;

    template <class Kind>
    const Kind* as() const
    {
        return std::get_if<Kind>(&kind);
    }
    /// How to use it, in the words shown to the user.
    QString hint() const;
    /// The letters "CH₂" of the piece "CH2".
    static QString display(std::string_view piece);

    friend bool operator==(const MoleculeTool&, const MoleculeTool&) = default;
};
