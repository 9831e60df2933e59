#pragma once

#include "support/Places.h"

#include <clocale>
#include <cstdlib>
#include <filesystem>
#include <stdexcept>
#include <string>

/// A home of its own for one test program. Tests that run side by side share no data, settings, caches or temporary
/// files, and never touch those of the person who runs them. At home one speaks German, as most people do who use
/// what is tested: numbers have a comma there, which the functions of C heed. TAVVEL_TEST_LOCALE names another
/// language.
class TestHome
{
public:
    TestHome()
    {
        const char* const chosen = std::getenv("TAVVEL_TEST_LOCALE");
        const std::string locale = chosen ? chosen : "de_DE.UTF-8";
        ::setenv("LOCPATH", places::locales, true);
        ::setenv("LC_ALL", locale.c_str(), true);
        if (!std::setlocale(LC_ALL, ""))
            throw std::runtime_error("there is no locale " + locale);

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
