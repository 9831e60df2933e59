/*
 * Compares the order in which a learner put some codes with the wanted one, once it is clear that
 * the two can be compared.
 */
#include "realtime/assignments/subjects/Codes.h"

#include <algorithm>
#include <set>

namespace assignments::subjects {

bool is_code(std::string_view text)
{
    constexpr std::string_view allowed = "ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789-_";
    return !text.empty() && text.size() <= 32 && text.find_first_not_of(allowed) == text.npos;
}

std::optional<bool> arrange(const CodeOrder& wanted, const Sequence& answer)
{
    const auto& codes = wanted.order;
    const bool distinct = std::set(codes.begin(), codes.end()).size() == codes.size();
    // A repeated code would leave its place open. The permutation also settles the length: for A,
    // B, C the answer C, A, B is wrong, while A, B gives nothing.
    if (codes.size() < 2 || codes.size() > 64 || !std::ranges::all_of(codes, is_code) || !distinct
        || !std::ranges::is_permutation(answer.order, codes))
        return std::nullopt;
    return answer.order == codes;
}

const records::Description<CodeOrder>& CodeOrder::description()
{
    static const records::Closed<CodeOrder> fields{records::field<&CodeOrder::order>("order")};
    return fields;
}

const records::Description<Sequence>& Sequence::description()
{
    static const auto fields =
        records::Description<Sequence>{records::field<&Sequence::order>("order")}.closed().alsoListed();
    return fields;
}

} // namespace assignments::subjects
