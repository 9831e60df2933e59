/*
 * Checks the connection beneath the requests: the greeting with the ticket, the time and the
 * places a client gets, the order of replies and the limits on long lines and unread replies. A
 * Client made from the service can ask at once, while one made from the folder's path has not
 * shown a ticket yet, which greeting() uses to try out first words.
 */
#include "realtime/Companion.h"

#include "realtime/Uuid.h"

#include <chrono>
#include <sys/socket.h>

#include <gmock/gmock.h>

using namespace testing;
using companion::Client;
using companion::Folder;
using companion::Service;

namespace {

constexpr const char* topics = R"({"type":"learning_topics"})";

class Transport : public Test
{
protected:
    /// What a client hears that says this first.
    std::string greeting(const std::string& words)
    {
        Client client(m_folder.path());
        client.send(words);
        ::shutdown(client.socket(), SHUT_WR);
        // The writing side is closed by now, so words without a line end cannot leave the service
        // waiting for more; the reply can still be read.
        return client.line();
    }

    const Folder m_folder;
    const Service m_service{m_folder.path()};
};

/// A whole request line of so many bytes.
std::string request_of(std::size_t size)
{
    // The request itself takes 90 bytes, so a size below 91 would cut it. Blanks fill the rest and
    // the line end counts too: 100 gives 9 blanks and "\n".
    std::string line = R"({"v":1,"request":"00000000-0000-0000-0000-000000000000","body":{"type":"learning_topics"}})";
    line.resize(size - 1, ' ');
    return line + "\n";
}

} // namespace

TEST_F(Transport, Connect_TicketInAnyUsualForm_IsReady)
{
    const std::string ticket = m_service.ticket;
    std::string capitals = ticket, simple = ticket;
    std::transform(ticket.begin(), ticket.end(), capitals.begin(), [](unsigned char c) { return std::toupper(c); });
    std::erase(simple, '-');
    for (const std::string& form : {ticket, capitals, simple, "{" + ticket + "}", "urn:uuid:" + ticket})
        EXPECT_EQ(greeting(" \"" + form + "\"  \n"), R"({"ready":true})") << form;
}

TEST_F(Transport, Connect_WithoutTheTicket_IsLetGoWithoutAWord)
{
    const std::string ticket = m_service.ticket;
    // In turn: no quotes, no line end, another id, something after the ticket, an empty line, and
    // nothing at all.
    for (const std::string& words : {ticket + "\n", "\"" + ticket + "\"", "\"" + Uuid::random().text() + "\"\n",
                                     "\"" + ticket + "\" 1\n", std::string("\n"), std::string()})
        EXPECT_EQ(greeting(words), "") << words;
}

TEST_F(Transport, Connect_SilentClient_IsLetGoButNotOneWithATicket)
{
    using namespace std::chrono;
    Client idle(m_service), silent(m_folder.path());
    const auto start = steady_clock::now();
    EXPECT_EQ(silent.line(), "");
    // The clock starts after both clients have connected, so the wait may measure slightly short.
    // The other client was silent just as long and is still served.
    EXPECT_THAT(duration<double>(steady_clock::now() - start).count(), AllOf(Ge(2.9), Le(30)));
    EXPECT_FALSE(idle.ask(topics).is_null());
}

TEST_F(Transport, Connect_OneMoreThanThereArePlaces_WaitsForAPlace)
{
    std::vector<std::unique_ptr<Client>> clients;
    for (int i = 0; i < 32; ++i)
        clients.push_back(std::make_unique<Client>(m_service));
    EXPECT_EQ(greeting("\"" + m_service.ticket + "\"\n"), "");

    clients.pop_back();
    std::string welcome;
    using std::chrono::steady_clock;
    // The service learns of the closed connection in its own time, so each round tries again with
    // a new connection, for up to 20 seconds.
    for (const auto start = steady_clock::now(); // until the service has noticed
         welcome.empty() && steady_clock::now() - start < std::chrono::seconds(20);)
        welcome = greeting("\"" + m_service.ticket + "\"\n");
    EXPECT_EQ(welcome, R"({"ready":true})");
}

TEST_F(Transport, Send_RequestsBackToBack_AreAnsweredInTheirOrder)
{
    Client client(m_service);
    std::string requests;
    std::vector<std::string> ids;
    for (int i = 0; i < 50; ++i) {
        ids.push_back(Uuid::random().text());
        requests += R"({"v":1,"request":")" + ids.back() + R"(","body":{"type":"learning_topics"}})" + "\n";
    }
    // All 50 requests go out before the first reply is read.
    client.send(requests);
    for (const std::string& id : ids)
        EXPECT_EQ(nlohmann::json::parse(client.line())["request"], id);
}

TEST_F(Transport, Send_LongestLine_IsReadButNoneLonger)
{
    Client client(m_service);
    // The size includes the line end: 4 MiB are read and the connection goes on, one byte more
    // ends it.
    client.send(request_of(4'194'304));
    EXPECT_NE(client.line(), "");
    client.send(request_of(4'194'305));
    EXPECT_EQ(client.line(), "");
}

TEST_F(Transport, Receive_ClientThatNeverReads_IsCutOff)
{
    constexpr int sent = 20'000;
    Client client(m_service);
    for (int i = 0; i < sent; ++i)
        client.send(request_of(100));
    int received = 0;
    while (!client.line().empty())
        ++received;
    // Some replies were on their way before the cut, so a number above zero is expected, but not
    // one for each request.
    EXPECT_THAT(received, AllOf(Ge(160), Lt(sent)));
}
