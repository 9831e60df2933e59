#pragma once

#include "chemistry/SpatialExample.h"

/// The axes around which a molecule may be other than its mirror image, one line each: cumulated double bonds, and
/// single bonds between two benzene rings. Their sense is read from the molecule's model. Empty where the model is of
/// another molecule.
QStringList detectedAxes(const MoleculeSheet& sheet, const SpatialExample& model);
