/*
 * Sends single request lines to a running service and checks the reply. The fixture starts one
 * service per test, while reply() opens a new connection for each line, so a line that ends its
 * connection leaves the next one untouched. Three outcomes are told apart: a result, a null result
 * without a failure, and a closed connection, which reply() turns into a null JSON value.
 */
#include "realtime/Companion.h"

#include <gmock/gmock.h>

using namespace testing;
using companion::Client;
using companion::Folder;
using companion::Service;
using nlohmann::json;

namespace {

class Requests : public Test
{
protected:
    /// The reply to a line, or null when the connection ended.
    json reply(const std::string& line)
    {
        Client client(m_service);
        client.send(line + "\n");
        const std::string reply = client.line();
        return reply.empty() ? json() : json::parse(reply);
    }

    // The body is pasted in as text, not built as JSON, so a caller can close it early and add a
    // member to the envelope, as `{"type":"learning_topics"},"more":1` does.
    static std::string with_body(const std::string& body)
    {
        return R"({"v":1,"request":"6D2B0B2E-0000-4000-8000-0000000000AF","body":)" + body + "}";
    }

    static std::string with_action(const std::string& action)
    {
        return with_body(R"({"type":"learning_journey","id":"de.mathematik.addition","action":)" + action + "}");
    }

    // Declared before the service, because members are built in this order and the service needs
    // the path; the service is also destroyed first.
    const Folder m_folder;
    const Service m_service{m_folder.path()};
};

} // namespace

TEST_F(Requests, Answer_Topics_ListsTheLessonsByTitle)
{
    // An unknown member is ignored in this body, whereas the same addition to a "learning_journey"
    // body ends the connection.
    const json answer = reply(with_body(R"({"type":"learning_topics","extra":true})"));
    // The id was sent with capitals and comes back in small letters.
    EXPECT_EQ(answer["request"], "6d2b0b2e-0000-4000-8000-0000000000af");
    EXPECT_EQ(answer["result"], json::parse(R"([{"id":"de.mathematik.addition","title":"Addition"},
                                                {"id":"de.mathematik.brueche","title":"Bruchrechnen"},
                                                {"id":"de.physik.geschwindigkeit","title":"Geschwindigkeit"}])"));
    EXPECT_TRUE(answer["elapsed_us"].is_number_unsigned());
    EXPECT_FALSE(answer.contains("failure"));
}

TEST_F(Requests, Answer_EnvelopeAsAList_IsTheSame)
{
    // The list holds the version, the id and the body by position. This id has its 32 digits but
    // also a blank, which ends the connection; the next one needs no hyphens.
    EXPECT_EQ(reply(R"([1,"6d2b0b2e00004000800000000000 00af",{"type":"learning_topics"}])"), json());
    EXPECT_EQ(reply(R"([1,"6d2b0b2e0000400080000000000000af",{"type":"learning_topics"}])")["result"].size(), 3);
}

TEST_F(Requests, Answer_LineThatIsNoRequest_EndsTheConnection)
{
    for (const std::string& line : {
             std::string("hello"),
             std::string(
                 R"({"v":2,"request":"6d2b0b2e-0000-4000-8000-0000000000af","body":{"type":"learning_topics"}})"),
             std::string(
                 R"({"v":1.0,"request":"6d2b0b2e-0000-4000-8000-0000000000af","body":{"type":"learning_topics"}})"),
             std::string(R"({"v":1,"request":"6d2b0b2e","body":{"type":"learning_topics"}})"),
             std::string(
                 R"({"v":1,"v":1,"request":"6d2b0b2e-0000-4000-8000-0000000000af","body":{"type":"learning_topics"}})"),
             with_body(R"({"type":"learning_topics"},"more":1)"),
             with_body(R"({"type":"lessons"})"),
             with_body(R"({"type":"learning_journey","id":"x","action":{"op":"resume"},"more":1})"),
             with_action(R"({"op":"resume","kind":"basics"})"),
             with_action(R"({"op":"prefer","kind":"video"})"),
             with_action(R"({"op":"schedule","days":256})"),
             with_action(R"({"op":"schedule","days":true})"),
             with_action(R"({"op":"restart"})"),
             with_action(R"({"op":"defer"})"),
         })
        EXPECT_EQ(reply(line), json()) << line;
}

TEST_F(Requests, Answer_WhatDoesNotApply_HasNoResultAndNoFailure)
{
    reply(with_action(R"({"op":"resume"})"));
    for (const std::string& line : {
             with_body(R"({"type":"learning_journey","id":"Addition","action":{"op":"resume"}})"),
             with_action(R"({"op":"schedule","days":2})"),
             with_action(R"({"op":"prefer","kind":"graphic"})"),
             with_action(R"({"op":"defer","attempt":"6d2b0b2e-0000-4000-8000-0000000000af"})"),
             with_action(R"({"op":"answer","attempt":"6d2b0b2e-0000-4000-8000-0000000000af","answer":"3"})"),
         }) {
        const json answer = reply(line);
        // A lost connection gives null here, and looking up "result" in null would throw, so
        // is_object() has to come first.
        EXPECT_TRUE(answer.is_object() && answer["result"].is_null() && !answer.contains("failure")) << line;
    }
}
