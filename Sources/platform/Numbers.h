#pragma once

#include <QString>

#include <optional>

enum class Grouping {
    thousands, ///< 12.345,6: to be read
    none       ///< 12345,6: in a field, where it is also typed
};

/// A number as a German reader expects it, rounded to so many decimals; zeros at its end stay only within `least`.
QString numberText(double value, int decimals, int least = 0, Grouping grouping = Grouping::thousands);

/// A count: 12.345.
QString countText(qint64 count);

/// The shortest text that gives the same number again, with a point: for documents and programs.
QString plainNumber(double value);

/// A number that somebody writes, without what stands between its thousands: 1.200 isn't meant as 1,2. In Switzerland
/// that is an apostrophe, and a point parts the decimals: of 1'200.50 comes 1200,50. Any other text stays as it is.
QString withoutGroups(const QString& text);

/// Reads a whole text as a finite number with a point; a plus sign may lead it. The user's language plays no part.
std::optional<double> readNumber(QStringView text);
