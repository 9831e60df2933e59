#pragma once

#include "platform/ClosedRange.h"
#include "platform/RecordTypes.h"

/// What a won stake is multiplied by. It is used like the number it holds; one outside the limits becomes the
/// nearest within, whether assigned or read.
class RiskMultiplier
{
public:
    static constexpr ClosedRange<qint64> limits{2, 10};

    constexpr RiskMultiplier() = default;
    constexpr RiskMultiplier(qint64 value) : m_value(limits.clamp(value)) {}
    constexpr operator qint64() const { return m_value; }

private:
    qint64 m_value = limits.lower;
};

template <>
struct records::Codec<RiskMultiplier> {
    static void read(const Value& value, RiskMultiplier& into, Reader& reader)
    {
        qint64 number = 0;
        reader.read(value, number);
        into = number;
    }
    static void write(RiskMultiplier value, Writer& writer) { writer.write(qint64(value)); }
    static bool same(RiskMultiplier a, RiskMultiplier b) { return a == b; }
};
