#pragma once

#include "Records/Names.h"

#include <QString>

#include <optional>

/// An estimate that may be wrong by a fixed amount. It is made from a question's value when needed and never stored.
struct AbsoluteEstimate {
    enum class Unit { year, score, minutes };

    Unit unit = Unit::year;
    QString value;
    qint64 tolerance = 0; ///< in whole units, for a score in hundredths of a point

    bool valid() const;
    bool accepts(const QString& guess) const;
};

/// The names are the labels beside values.
template <>
struct records::Names<AbsoluteEstimate::Unit> {
    static constexpr std::pair<AbsoluteEstimate::Unit, std::string_view> table[] = {
        {AbsoluteEstimate::Unit::year, "Jahre"},
        {AbsoluteEstimate::Unit::score, "Punkte"},
        {AbsoluteEstimate::Unit::minutes, "Minuten"},
    };
};

/// The title of its editor.
QString heading(AbsoluteEstimate::Unit unit);
