#pragma once

#include <cstdlib>
#include <filesystem>
#include <string>

/// A home of its own for one test program. Tests that run side by side share no data, settings, caches or temporary
/// files, and never touch those of the person who runs them.
class TestHome
{
public:
    TestHome()
    {
        std::string name = std::filesystem::temp_directory_path() / "tavvel-test-XXXXXX";
        m_folder = ::mkdtemp(name.data());
        for (const char* place : {"XDG_DATA_HOME", "XDG_CONFIG_HOME", "XDG_CACHE_HOME", "XDG_RUNTIME_DIR", "TMPDIR"}) {
            std::filesystem::create_directory(m_folder / place);
            std::filesystem::permissions(m_folder / place, std::filesystem::perms::owner_all);
            ::setenv(place, (m_folder / place).c_str(), true);
        }
    }
    ~TestHome()
    {
        std::error_code ignored;
        std::filesystem::remove_all(m_folder, ignored);
    }
    TestHome(const TestHome&) = delete;
    TestHome& operator=(const TestHome&) = delete;

private:
    std::filesystem::path m_folder;
};
