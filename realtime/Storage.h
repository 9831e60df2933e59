#pragma once

#include "Records/Records.h"

#include <cstdint>
#include <optional>
#include <string>
#include <string_view>
#include <system_error>

#include <tl/expected.hpp>

/// The service's files, all in its working directory.
namespace storage {

/// Makes this process the only service in the directory, until it ends. The directory must be closed to others.
std::error_code lock();

/// The file that holds one learner's journey through one lesson. It is replaced whole or not at all.
class JourneyFile
{
public:
    JourneyFile(std::uint8_t slot, std::string_view lesson);

    /// The stored journey, or none when it hasn't begun. One that a later release wrote is `not_supported`.
    template <class Journey>
    tl::expected<std::optional<Journey>, std::error_code> read() const
    {
        const auto bytes = read_bytes();
        if (!bytes)
            return tl::unexpected(bytes.error());
        if (!*bytes)
            return std::nullopt;
        const auto journey = records::read<Journey>(**bytes);
        if (!journey)
            return tl::unexpected(
                std::make_error_code(journey.error().newer ? std::errc::not_supported : std::errc::bad_message));
        return *journey;
    }

    template <class Journey>
    std::error_code save(const Journey& journey) const
    {
        return save_bytes(records::write(journey, {}, records::Order::declared).value());
    }

private:
    tl::expected<std::optional<std::string>, std::error_code> read_bytes() const;
    std::error_code save_bytes(std::string_view bytes) const;

    std::string m_path;
};

} // namespace storage
