/*
 * Asks a shared library, loaded at run time, about molecules written as rows of integers. The
 * first question opens it through `library`, and later ones use the same function pointers.
 * Without the library or its answer, callers get an empty optional or vector. Only `descriptor`
 * keeps its answers, in a store guarded by a mutex.
 */
#include "chemistry/ChemistryBridge.h"

#include "chemistry/bridge/CIP.h"

#include <dlfcn.h>

#include <QtGlobal>

#include <mutex>
#include <string_view>
#include <unordered_map>

namespace ChemistryBridge {

namespace {

struct Library {
    decltype(&kv_cip) cip = nullptr;
    decltype(&kv_embed) embed = nullptr;
    decltype(&kv_aromatic) aromatic = nullptr;
};

/// It lies beside the program, or where the tests have been told.
const Library* library()
{
    // The first call loads while other threads wait. A failure is kept too, so loading isn't tried
    // again. The file stays open because the pointers lead into it.
    static const Library library = [] {
        void* file = dlopen("libchemistry-bridge.so", RTLD_LAZY | RTLD_LOCAL);
        if (!file) {
            qWarning("No chemistry: %s", dlerror());
            return Library();
        }
        return Library{reinterpret_cast<decltype(&kv_cip)>(dlsym(file, "kv_cip")),
                       reinterpret_cast<decltype(&kv_embed)>(dlsym(file, "kv_embed")),
                       reinterpret_cast<decltype(&kv_aromatic)>(dlsym(file, "kv_aromatic"))};
    }();
    // A library that lacks one of the three functions counts as none, so callers needn't check
    // single pointers.
    return library.cip && library.embed && library.aromatic ? &library : nullptr;
}

std::int32_t length(const Molecule& molecule) { return std::int32_t(molecule.size()); }

struct Hash {
    std::size_t operator()(const Molecule& molecule) const
    {
        const auto* bytes = reinterpret_cast<const char*>(molecule.data());
        // These integers have no padding, so equal molecules have equal bytes and equal hashes.
        return std::hash<std::string_view>()({bytes, molecule.size() * sizeof(molecule.front())});
    }
};

/// The answers to the last questions.
class Answers
{
public:
    std::optional<char> find(const Molecule& question)
    {
        const std::lock_guard lock(m_mutex);
        const auto found = m_letters.find(question);
        return found == m_letters.end() ? std::nullopt : std::optional(found->second);
    }
    void remember(Molecule question, char letter)
    {
        const std::lock_guard lock(m_mutex);
        // At 1000 answers all are dropped, and the store fills anew.
        if (m_letters.size() >= limit)
            m_letters.clear();
        m_letters.emplace(std::move(question), letter);
    }

private:
    static constexpr std::size_t limit = 1000;
    std::mutex m_mutex;
    std::unordered_map<Molecule, char, Hash> m_letters;
};

} // namespace

bool prepare()
{
    // Bromochlorofluoromethane: it asks for all that any other molecule needs.
    const auto letter = descriptor({4, 3, 6, 1, 0, 0, 1, 35, 0, 0, 0, 0, 17, 0, 0, 0, 0, 9, 0, 0,
                                    0, 0, 0, 1, 1, 0, 0, 0,  0, 2, 1, 0, 0,  0, 0, 3, 1, 0, 0, 0},
                                   0);
    return letter.has_value();
}

std::optional<char> descriptor(const Molecule& molecule, int target)
{
    static Answers answers;
    Molecule question = molecule;
    // The target is part of the key, since one molecule can be asked about several. The library
    // gets the molecule without it.
    question.push_back(target);
    auto letter = answers.find(question);
    if (!letter) {
        letter = library() ? char(library()->cip(molecule.data(), length(molecule), target)) : 0;
        // A 0, which means no letter, is remembered as well and so not asked for again.
        answers.remember(std::move(question), *letter);
    }
    return *letter == 0 ? std::nullopt : letter;
}

std::vector<bool> aromaticBonds(const Molecule& molecule)
{
    std::vector<std::int32_t> bonds(molecule.size());
    const auto count =
        library() ? library()->aromatic(molecule.data(), length(molecule), bonds.data(), length(bonds)) : 0;
    return {bonds.begin(), bonds.begin() + count};
}

std::optional<Model> embed(const Molecule& molecule)
{
    constexpr std::int32_t most = 128;
    Model model{std::vector<double>(3 * most), std::vector<std::int32_t>(most, -1)};
    const auto count = library() ? library()->embed(molecule.data(), length(molecule), model.positions.data(),
                                                    model.neighbours.data(), most)
                                 : 0;
    // Less than 1 is no model, and more than 128 atoms don't fit the buffers. After this the
    // resizes only shrink: 5 atoms keep 15 coordinates.
    if (count < 1 || count > most)
        return std::nullopt;
    model.positions.resize(std::size_t(3 * count));
    model.neighbours.resize(std::size_t(count));
    return model;
}

} // namespace ChemistryBridge
