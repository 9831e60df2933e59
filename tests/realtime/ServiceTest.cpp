/*
 * Starts the program as a process of its own and checks how it begins and ends: its arguments, its
 * folder, its socket "live.sock" and its exit status. Runs that should fail use Process directly
 * and expect status 1 with no output; runs that should serve use Service, whose ticket lets a
 * Client connect.
 */
#include "realtime/Companion.h"

#include <chrono>
#include <filesystem>
#include <fstream>
#include <sys/stat.h>

#include <gmock/gmock.h>

using namespace testing;
using companion::Client;
using companion::Folder;
using companion::Process;
using companion::Service;

namespace {

// Tells only that something has this name, which need not be a socket.
bool has_socket(const Folder& folder) { return std::filesystem::exists(folder.path() + "/live.sock"); }

} // namespace

TEST(Process, Run_ArgumentNobodyKnows_TellsItsUsageAndFails)
{
    for (const char* argument : {"--help", "", "--SKETCH-V1", "--grade-offline-v2"}) {
        Process process({argument});
        EXPECT_THAT(process.errors(),
                    AllOf(StartsWith("Error: "), HasSubstr("usage: BrindorRealtime"), EndsWith("\n")));
        EXPECT_EQ(process.output(), "");
        EXPECT_EQ(process.status(), 1) << argument;
    }
}

TEST(Service, Run_PrivateFolder_TellsItsTicketServesAndEndsWithItsInput)
{
    // Two ways to end the service: the first round writes nothing and closes the input, the second
    // writes one character and leaves the input open.
    for (const char* last_word : {"", "x"}) {
        const Folder folder;
        Service service(folder.path());
        Client client(service);
        EXPECT_EQ(client.ask(R"({"type":"learning_topics"})")["result"].size(), 3);

        service.process.write(last_word);
        if (!*last_word)
            service.process.close_input();

        EXPECT_EQ(service.process.output(), "") << "nothing but the ticket";
        EXPECT_EQ(service.process.status(), 0);
        EXPECT_FALSE(has_socket(folder));
        EXPECT_EQ(client.line(), "");
    }
}

TEST(Service, Run_SocketOfAKilledService_TakesItsPlace)
{
    const Folder folder;
    // The temporary service lives to the end of this statement and is killed in it, so it leaves
    // its socket behind.
    Service(folder.path()).process.kill();
    ASSERT_TRUE(has_socket(folder));

    const Service service(folder.path());
    Client client(service);
    EXPECT_FALSE(client.ask(R"({"type":"learning_topics"})").is_null());
}

TEST(Service, Run_SecondInTheSameFolder_FailsAndLeavesTheFirstAlone)
{
    const Folder folder;
    const Service first(folder.path());

    Process second({}, folder.path());
    EXPECT_EQ(second.output(), "");
    EXPECT_EQ(second.status(), 1);

    // Connecting only after the second start has failed shows that the first service still owns
    // its socket.
    Client client(first);
    EXPECT_FALSE(client.ask(R"({"type":"learning_topics"})").is_null());
}

TEST(Service, Run_FolderThatOthersMayEnter_Fails)
{
    const Folder folder;
    ASSERT_EQ(::chmod(folder.path().c_str(), 0755), 0);
    Process process({}, folder.path());
    EXPECT_EQ(process.output(), "");
    EXPECT_EQ(process.status(), 1);
    // The refusal comes before anything is created in the folder.
    EXPECT_TRUE(std::filesystem::is_empty(folder.path()));
}

TEST(Service, Run_OtherFileInTheSocketsPlace_FailsAndKeepsIt)
{
    const Folder folder;
    // The temporary stream is closed at the end of this statement, so the four bytes are in the
    // file before the process starts.
    std::ofstream(folder.path() + "/live.sock") << "mine";
    Process process({}, folder.path());
    EXPECT_EQ(process.output(), "");
    EXPECT_EQ(process.status(), 1);
    EXPECT_EQ(std::filesystem::file_size(folder.path() + "/live.sock"), 4);
}
