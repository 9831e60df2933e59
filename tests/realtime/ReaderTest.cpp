#include "realtime/Companion.h"
#include "support/DamagedDocuments.h"

#include "realtime/catalog/Lesson.h"
#include "realtime/Requests.h"

#include <filesystem>
#include <fstream>

using namespace catalog;

namespace {

/// A service in this process, where the sanitizers see its faults, with a folder of its own.
class Readers : public testing::Test
{
protected:
    Readers() { std::filesystem::current_path(m_folder.path()); }
    ~Readers() override { std::filesystem::current_path(m_before); }

    Host host;

private:
    const std::filesystem::path m_before = std::filesystem::current_path();
    const companion::Folder m_folder;
};

std::string line(const transport::Request& body) { return *records::write(transport::Envelope{1, Uuid(), body}); }

} // namespace

TEST_F(Readers, Requests)
{
    const personal::Exercise exercise{
        Uuid::random(), "3 + 4 = ?", "7", {"Zähle weiter.", "4, 5, 6, 7", "3 + 1 = ?", "4"}};
    readDamaged({line(transport::LearningTopics()),
                 line(transport::LearningJourney{"de.mathematik.brueche", journey::Answer{Uuid(), "3/4"}}),
                 line(transport::LearningJourney{"de.mathematik.addition", journey::Schedule{3}}),
                 line(transport::PersonalJourney{exercise, journey::Help{Uuid(), assistance::Kind::graphic}})},
                [this](auto bytes) {
                    if (const auto envelope = records::read<transport::Envelope>(bytes))
                        transport::answer(*envelope, host);
                });
}

TEST_F(Readers, Journeys)
{
    for (const Lesson* lesson : {by_id("de.mathematik.brueche"), by_id("de.mathematik.addition")}) {
        ASSERT_TRUE(host.store.handle(1, *lesson, journey::Resume(), 0));
        const auto file = *std::filesystem::directory_iterator(".");
        std::ostringstream stored;
        stored << std::ifstream(file.path()).rdbuf();
        readDamaged({stored.str()}, [&](auto bytes) {
            std::ofstream(file.path()) << bytes;
            host.store.handle(1, *lesson, journey::Schedule{3}, 1'000'000);
        });
        std::filesystem::remove(file);
    }
}
