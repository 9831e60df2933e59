#pragma once

#include "Records/Writer.h"

/// A value that was parsed, or put together, is written as it stands. So a document can pass on parts of another one.
template <>
struct records::Codec<records::Value> {
    static void write(const Value& value, Writer& writer);
};
