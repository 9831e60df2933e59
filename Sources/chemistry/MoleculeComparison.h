#pragma once

#include "chemistry/MoleculeSheet.h"

/// Whether two drawings show the same molecule, wherever their pieces lie and in whatever order they were drawn. None
/// where that can't be told: one of them isn't whole, they have unequal numbers of marks, or it would take too long.
std::optional<bool> comparison(const MoleculeSheet& a, const MoleculeSheet& b);
