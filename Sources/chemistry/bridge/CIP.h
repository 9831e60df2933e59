#pragma once

// What the studio asks RDKit about a molecule. A library of its own, loaded when the first molecule asks: RDKit would
// take its share of every start. No exception leaves it; 0 stands for everything that can't be answered.
//
// A molecule is one array of numbers: how many atoms and bonds it has, then
// - for each atom its atomic number, hydrogens, charge, mass number (0 for the natural mixture) and code,
// - for each bond its two atoms, its order, a neighbour of each of the two, and its code.
// The codes tell how groups stand in space. A letter (R, S, r, s, E, Z) demands that configuration. 1 and 2 are the two
// ways to stand: clockwise and counter-clockwise in the order of the bonds, or the two neighbours on the same side of
// a double bond and on opposite ones. 0 is none.

#include <stdint.h>

#ifdef __cplusplus
extern "C" {
#endif

/// The letter of the configuration that an atom has, or a bond: those are counted on from the atoms.
int32_t kv_cip(const int32_t* molecule, int32_t length, int32_t target);

/// Puts the molecule into space. `positions` takes x, y and z of each atom, `neighbours` the atom to which an added
/// hydrogen is bound, or -1 for the others. Gives how many atoms there are, at most `capacity`.
int32_t kv_embed(const int32_t* molecule, int32_t length, double* positions, int32_t* neighbours, int32_t capacity);

/// Writes 1 for each bond that is part of an aromatic ring, else 0. Gives how many bonds there are.
int32_t kv_aromatic(const int32_t* molecule, int32_t length, int32_t* bonds, int32_t capacity);

#ifdef __cplusplus
}
#endif
