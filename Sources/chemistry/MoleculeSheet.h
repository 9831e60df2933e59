#pragma once

#include "chemistry/MoleculeStereo.h"
#include "platform/RecordTypes.h"

#include <map>
#include <string>
#include <vector>

/// A molecule as it is drawn: pieces, the bonds between them, and how its groups stand in space. An edit is taken
/// whole, or refused where it would leave a drawing that can't be.
struct MoleculeSheet {
    using Configuration = MoleculeStereo::Configuration;
    using Edge = std::array<int, 3>;               ///< two pieces, and the order of their bond
    using Bonds = std::vector<std::map<int, int>>; ///< for each piece the order of its bond to each neighbour

    static constexpr std::size_t pieceLimit = 32;
    static constexpr std::size_t bondLimit = 64;
    static constexpr double farthest = 1'000'000; ///< from the origin, to each side

    std::vector<std::string> pieces; ///< labels of the palette
    std::vector<QPointF> points;     ///< one for each piece; downwards is positive
    std::vector<Edge> edges;
    std::vector<MoleculeStereo> stereo;
    bool polymer = false; ///< the pieces are a unit that repeats

    // What is drawn.

    /// None where the pieces and bonds can't be put together like this. Pieces may still have bonds left.
    std::optional<Bonds> adjacency() const;
    /// Whether all pieces hang together.
    static bool connected(const Bonds& bonds);
    /// The bond orders of a piece together.
    static int used(const std::map<int, int>& neighbours);
    /// The pieces bound to this one, in the order of the bonds.
    std::vector<int> neighbours(int piece, std::optional<int> excluded = std::nullopt) const;
    /// Whether this can be drawn and stored. It need not be a whole molecule.
    bool valid() const;
    /// What it still takes to a whole molecule, in the words shown to whoever draws it.
    std::optional<QString> validationIssue() const;
    bool readyForTrial() const { return !validationIssue(); }
    /// What belongs to a polymer only, if some piece does.
    std::optional<QString> polymerIssue() const;
    /// The labels that can be added.
    std::vector<std::string_view> availablePieces() const;

    // What can be done to it. Each tells whether the sheet now is as asked. Marks that an edit leaves without a reason
    // go, and those that follow from the drawing are read from it again.

    bool add(std::string_view piece, const QPointF& point);
    bool move(int piece, const QPointF& point);
    bool remove(int piece);
    /// Order 0 takes the bond away.
    bool setBond(int a, int b, int order);
    /// Sets the mark of an atom or a double bond; one without configuration takes it away.
    bool setStereo(MoleculeStereo mark);
    /// Draws a bond out of the plane.
    bool project(int center, int tip, bool toward);
    /// Takes the configuration of a double bond from where its pieces lie.
    bool project(int a, int b);
    /// Gives marks that are only known by their letters a drawing that shows them.
    void illustrateStereo();

    // How groups stand in space.

    /// The configuration of an atom or, with the other end, of a double bond, if its groups stand in the first or the
    /// second possible way. None where they don't differ, or where pieces around them have bonds left.
    Configuration cip(int atom, std::optional<int> other, int orientation) const;
    /// Whether there is a configuration to set.
    bool distinguishable(int atom, std::optional<int> other = std::nullopt) const;
    /// The mark that follows from the drawing of a double bond.
    std::optional<MoleculeStereo> planarStereo(int a, int b) const;
    /// The mark that follows from a bond that leaves the plane.
    std::optional<MoleculeStereo> spatialStereo(int center, int tip, bool toward) const;

    /// How a bond is drawn out of the plane, if it is.
    struct DrawnWedge {
        int center = 0;
        int tip = 0;
        bool toward = false;
    };
    std::optional<DrawnWedge> wedge(int a, int b) const;

    /// The molecule as the toolkit for chemistry reads it. None where it has no such form.
    std::optional<std::vector<std::int32_t>> nativeInput() const;

    static const records::Description<MoleculeSheet>& description();
    friend bool operator==(const MoleculeSheet& a, const MoleculeSheet& b) { return records::same(a, b); }

private:
    static bool reachable(const QPointF& point);
    static std::vector<bool> fragment(int piece, const Bonds& bonds); ///< which pieces hang together with this one
    static bool acyclic(int piece, const Bonds& bonds);               ///< whether no ring hangs together with it
    static int orderOf(int a, int b, const Bonds& bonds);
    bool accept(MoleculeSheet candidate);
    bool supports(const MoleculeStereo& mark, const Bonds& bonds) const;
    std::optional<MoleculeStereo> resolved(const MoleculeStereo& mark) const;
    std::optional<std::vector<std::int32_t>> nativeInput(int target, int orientation, const Bonds& bonds,
                                                         const std::vector<bool>& component) const;
    bool manualSite(int piece, std::optional<int> excluded, const Bonds& bonds) const;
    std::optional<double> side(int atom, int other, const QPointF& axis) const;
    bool illustrate(const MoleculeStereo& mark, const Bonds& bonds);
};
