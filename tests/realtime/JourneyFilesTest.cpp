/*
 * Checks what the service keeps of a learning journey on disk through kills, orderly ends, damaged
 * files and files from earlier releases. Each test starts a service on its own folder, acts
 * through a client, and compares the replies with the files there. The folder is declared before
 * the service, so the process is gone before its files are removed.
 */
#include "realtime/Companion.h"
#include "support/Places.h"

#include <chrono>
#include <filesystem>
#include <fstream>
#include <sys/stat.h>
#include <thread>

#include <gmock/gmock.h>

using namespace testing;
using companion::Client;
using companion::Folder;
using companion::Service;
using nlohmann::json;

namespace {

constexpr const char* fractions = "de.mathematik.brueche";
constexpr const char* addition = "de.mathematik.addition";

std::string content(const std::string& path)
{
    // A file that cannot be opened reads as an empty text.
    std::ifstream file(path);
    return {std::istreambuf_iterator<char>(file), {}};
}

// Gives the whole reply where Client::act would throw, so that a test can see a failure or an
// ended connection.
json ask(Client& client, const char* lesson, const json& action)
{
    return client.ask(json{{"type", "learning_journey"}, {"id", lesson}, {"action", action}}.dump());
}

} // namespace

TEST(JourneyFiles, Act_ServiceKilledAtAnyMoment_GoesOnWhereItStopped)
{
    const Folder folder;
    int shown = 0; // hints whose answer arrived
    for (int round = 0; round < 40; ++round) {
        Service service(folder.path());
        Client client(service);
        json view = client.act(fractions, {{"op", "resume"}});
        ASSERT_TRUE(view.is_object()) << "round " << round;
        // The hint in flight when the service was killed may have counted or not.
        const int counted = view["progress"]["hints_shown"];
        // A count below shown would mean that an answer went out before its hint was stored.
        ASSERT_THAT(counted, AnyOf(shown, shown + 1)) << "round " << round;
        shown = counted;

        // The delay grows from 0 to 39 * 211 = 8229 microseconds, so the kills fall on different
        // moments. The thread is declared after the service and therefore joined before the
        // service is destroyed.
        std::jthread killer([&] {
            std::this_thread::sleep_for(std::chrono::microseconds(round * 211));
            service.process.kill();
        });
        for (;;) {
            const json reply =
                ask(client, fractions, {{"op", "help"}, {"attempt", view["attempt"]}, {"kind", "graphic"}});
            // This is the only regular way out of the loop: the kill ends the connection.
            if (reply.is_null())
                break;
            view = reply["result"];
            ++shown;
            ASSERT_EQ(view["progress"]["hints_shown"], shown);
        }
    }
    const Service last(folder.path());
    // Forty kills may leave no half-written file beside the journey.
    for (const auto& file : std::filesystem::directory_iterator(folder.path()))
        EXPECT_THAT(file.path().filename(), AnyOf("host.lock", "live.sock", "fraction-journey-v1-1.json"));
}

TEST(JourneyFiles, Act_ServiceEndsMeanwhile_LeavesOnlyWholeFiles)
{
    const Folder folder;
    for (int round = 0; round < 40; ++round) {
        Service service(folder.path());
        Client client(service);
        // No reply is read, so the service can still have requests open when its input closes.
        for (int i = 0; i < 20; ++i)
            client.send_request(
                R"({"type":"learning_journey","id":"de.mathematik.addition","action":{"op":"schedule","days":1}})");
        std::this_thread::sleep_for(std::chrono::microseconds(round * 101));
        // Closing the input asks for an orderly end. status() waits for it, so the next round
        // starts on a folder that nobody uses.
        service.process.close_input();
        EXPECT_EQ(service.process.status(), 0);
    }
    // live.sock is not in this list: a service that ends in order has to take its socket away.
    for (const auto& file : std::filesystem::directory_iterator(folder.path()))
        EXPECT_THAT(file.path().filename(), AnyOf("host.lock", StartsWith("journey-v1-1-")));
}

TEST(JourneyFiles, Act_EachLessonHasItsFile_WrittenOnlyByChanges)
{
    const Folder folder;
    const Service service(folder.path());
    Client client(service);
    for (const auto& [lesson, name] :
         {std::pair(fractions, "fraction-journey-v1-1.json"),
          std::pair(addition, "journey-v1-1-d4baf6880ee0d49626486af9ac702e9621f94980b58d591f10a40dc52359fe7a.json")}) {
        const std::string path = folder.path() + "/" + name;
        const json begun = client.act(lesson, {{"op", "resume"}});
        // The inode number shows whether the file was replaced, which equal contents would not.
        struct stat before, after;
        ASSERT_EQ(::stat(path.c_str(), &before), 0) << path;
        EXPECT_EQ(before.st_mode & 0777, 0600);

        EXPECT_EQ(client.act(lesson, {{"op", "resume"}}), begun);
        const json refused = client.act(lesson, {{"op", "answer"}, {"attempt", begun["attempt"]}, {"answer", "ja"}});
        EXPECT_EQ(refused["input_error"], "Bitte eine ganze Zahl oder einen Bruch mit Nenner ungleich null eingeben.");
        EXPECT_EQ(refused["attempt"], begun["attempt"]);
        ::stat(path.c_str(), &after);
        // Neither the second resume nor the refused answer changes the journey, so the first file
        // must still be in place.
        EXPECT_EQ(after.st_ino, before.st_ino);

        EXPECT_EQ(client.act(lesson, {{"op", "schedule"}, {"days", 3}})["days"], 3);
        ::stat(path.c_str(), &after);
        // A change puts a new file in the old one's place instead of writing into it.
        EXPECT_NE(after.st_ino, before.st_ino);
    }
    // The four are host.lock, live.sock and one file for each of the two lessons.
    EXPECT_EQ(std::distance(std::filesystem::directory_iterator(folder.path()), {}), 4) << "no temporary files";
}

TEST(JourneyFiles, Act_FileThatHoldsNoJourney_FailsAndKeepsIt)
{
    const Folder folder;
    const std::string path = folder.path() + "/fraction-journey-v1-1.json";
    const Service service(folder.path());
    Client client(service);
    client.act(fractions, {{"op", "resume"}});
    const std::string good = content(path);
    const auto changed = [&](const char* from, const char* to) {
        // When the file does not contain the text to be changed, replace throws, so a new format
        // cannot turn a case into an unchanged file.
        return std::string(good).replace(good.find(from), std::strlen(from), to);
    };

    // The padded case has 65,537 bytes, one too many. Spaces leave the JSON valid, so its length
    // alone is the reason to refuse it.
    for (const std::string& text :
         {std::string(), good.substr(0, good.size() / 2), good + std::string(65'537 - good.size(), ' '),
          changed(R"("days":0)", R"("days":2)"), changed(R"("version":1)", R"("version":99)"),
          changed(R"("1/3 + 1/6")", R"("1/3 + 1/7")"), changed(R"("days":0)", R"("days":0,"more":1)")}) {
        // The stream is a temporary and closes with this statement, so the running service finds
        // the full text at its next request.
        std::ofstream(path) << text;
        for (const json& action : {json{{"op", "resume"}}, json{{"op", "schedule"}, {"days", 1}}}) {
            const json reply = ask(client, fractions, action);
            EXPECT_EQ(reply.value("failure", ""), "storage") << text;
            EXPECT_EQ(reply.value("newer", false), text.find(R"("version":99)") != text.npos);
            EXPECT_TRUE(reply["result"].is_null());
        }
        // Scheduling would normally write; a file that could not be read must not be overwritten
        // by it.
        EXPECT_EQ(content(path), text);
    }
    // Exactly 65,536 bytes are still accepted.
    std::ofstream(path) << good + std::string(65'536 - good.size(), ' ');
    EXPECT_TRUE(client.act(fractions, {{"op", "resume"}}).is_object());
}

/// tests/kept/ holds what earlier releases wrote. It is read for ever.
TEST(JourneyFiles, Act_OnKeptJourney_GoesOnWithIt)
{
    const Folder folder;
    const std::string kept = std::string(places::sources) + "/tests/kept/";
    // The service works on copies, so the kept files stay as they are.
    for (const auto& file : std::filesystem::directory_iterator(kept))
        if (file.path().filename().string().find("journey") != std::string::npos)
            std::filesystem::copy(file.path(), folder.path());
    const Service service(folder.path());
    Client client(service);
    for (const char* lesson : {fractions, addition}) {
        const json view = client.act(lesson, {{"op", "resume"}});
        ASSERT_TRUE(view.is_object()) << lesson;
        // A new journey starts with 0 days and no hints, so these values can only come from the
        // kept file.
        EXPECT_EQ(view["days"], 3) << view;
        EXPECT_GT(view["progress"]["hints_shown"], 0);
    }
}
