#pragma once

#include <QString>

/// What people read about a kind of question.
struct KindInfo {
    QString symbol; ///< the name of a system symbol
    QString detail; ///< one line for the catalogue
    /// Stands in the empty prompt field; many new questions start with it as their prompt.
    QString placeholder = QStringLiteral("Frage eingeben …");
};
