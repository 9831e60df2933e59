/*
 * Gives intact requests, stored journeys and exercises to readDamaged, each with a function that
 * reads the bytes it gets and goes on with whatever can still be read. The service's parts are
 * called directly, without a process or a socket. Tests that need a Host use Readers, which makes
 * a temporary folder the current one, because the host's files are found there.
 */
#include "realtime/Companion.h"
#include "support/DamagedDocuments.h"

#include "realtime/assignments/subjects/Subjects.h"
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
    // host is built before this body runs, still in the old folder. What it stores later lands in
    // the new one, where Journeys looks for it.
    Readers() { std::filesystem::current_path(m_folder.path()); }
    // This runs before the members are destroyed, so the process has left the folder by the time
    // it is removed.
    ~Readers() override { std::filesystem::current_path(m_before); }

    Host host;

private:
    const std::filesystem::path m_before = std::filesystem::current_path();
    const companion::Folder m_folder;
};

// Wraps the body in the same envelope that the Requests test reads back. The result of write is
// used unchecked, so the body has to be one that can be written.
std::string line(const transport::Request& body) { return *records::write(transport::Envelope{1, Uuid(), body}); }

} // namespace

TEST_F(Readers, Requests)
{
    const personal::Exercise exercise{
        Uuid::random(), "3 + 4 = ?", "7", {"Zähle weiter.", "4, 5, 6, 7", "3 + 1 = ?", "4"}};
    // The samples cover a request without an action, an answer, a schedule and a request that
    // carries its whole exercise.
    readDamaged({line(transport::LearningTopics()),
                 line(transport::LearningJourney{"de.mathematik.brueche", journey::Answer{Uuid(), "3/4"}}),
                 line(transport::LearningJourney{"de.mathematik.addition", journey::Schedule{3}}),
                 line(transport::PersonalJourney{exercise, journey::Help{Uuid(), assistance::Kind::graphic}})},
                [this](auto bytes) {
                    // Bytes that are no envelope stop here. Those that still are one go on to be
                    // answered, so odd values in a well-formed request reach the code behind the
                    // reader too.
                    if (const auto envelope = records::read<transport::Envelope>(bytes))
                        transport::answer(*envelope, host);
                });
}

TEST_F(Readers, Journeys)
{
    for (const Lesson* lesson : {by_id("de.mathematik.brueche"), by_id("de.mathematik.addition")}) {
        // Resuming creates the journey's file. It has to be the only one in the folder, since the
        // next line simply takes the first entry.
        ASSERT_TRUE(host.store.handle(1, *lesson, journey::Resume(), 0));
        const auto file = *std::filesystem::directory_iterator(".");
        std::ostringstream stored;
        stored << std::ifstream(file.path()).rdbuf();
        readDamaged({stored.str()}, [&](auto bytes) {
            // The temporary stream closes at the end of the statement, so the store finds the
            // complete bytes.
            std::ofstream(file.path()) << bytes;
            // The result is ignored, as a damaged file may well be refused; what counts is that
            // the store gets through it.
            host.store.handle(1, *lesson, journey::Schedule{3}, 1'000'000);
        });
        // Otherwise the next lesson could pick up this file instead of its own.
        std::filesystem::remove(file);
    }
}

TEST(Reader, Exercises)
{
    // Each is a request's own part, then the answer.
    const std::vector<std::string> exercises{
        R"([{"kind":"quantity","target":{"value":1,"unit":"km"},"tolerance":0},{"value":1000,"unit":"m"}])",
        R"([{"kind":"ring","labels":["C","C","C","C","O"]},)"
        R"({"labels":["C","C","C","C","O"],"edges":[[0,1],[1,2],[2,3],[3,4],[4,0]]}])",
        R"([{"kind":"ring_drag","labels":["C","C","C","C","O"],"orders":[1,2,1,1,1],"tiles":{"1":"C","2":"C","3":"C",)"
        R"("4":"C","5":"O"}},{"placements":["1","2","3","4","5"],"connections":[[0,1,1],[1,2,2],[2,3,1],[3,4,1],[4,0,1]]}])",
        R"([{"kind":"triangle","right_at":0,"tolerance_deg":5},{"points":[[0,0],[0,9],[9,0]]}])",
        R"([{"kind":"dimensions","dimensions":{"a":{"um":9,"tolerance_um":1}}},{"dimensions":{"a":{"value":9,"unit":"um"}}}])",
        R"([{"kind":"code_order","order":["a","b"]},{"order":["b","a"]}])",
        R"([{"kind":"ink_construction"},{"steps":[{"op":"point","at":[1,2]},{"op":"point","at":[9,9]},{"op":"line","ends":)"
        R"([0,1]},{"op":"compass","center":0,"span":[0,1]},{"op":"intersect","objects":[2,3],"branch":1}]}])",
        R"([{"kind":"ink_arc"},{"points":[[100,0],[87,50],[50,87],[0,100],[0,99]],"triangle":[[0,0],[900,0],[0,900]],)"
        R"("held_ms":600}])",
        R"([{"kind":"ink_assist","hold_ms":500},{"input":"touch","samples":[[0,0,0],[50,1,9],[99,0,10]],"now_ms":600,)"
        R"("action":"accept"}])",
        R"([{"kind":"ink_guide","tool":"reflection"},{"input":"mouse","points":[[0,0],[9,0]],"through":[1,3]}])",
        R"([{"kind":"ink_construct","tool":"circle"},{"input":"mouse","points":[[99,99],[80,90]]}])",
        R"([{"kind":"ink_geometry","target":"square","tolerance_deg":9},{"strokes":[[[0,0],[99,0],[99,99]],[[0,0],[0,99],)"
        R"([99,99]]]}])",
        R"([{"kind":"ink_symbol","reference":[[[0,0],[99,99]]]},{"strokes":[[[0,0],[99,99]]]}])",
        R"([{"kind":"molecule","target":{"pieces":["CH3","CH","CH","CH3"],"edges":[[0,1,1],[1,2,2],[2,3,1]],"stereo":)"
        R"([{"type":"alkene","bond":[1,2],"configuration":"E"}]}},[["CH3","CH","CH","CH3"],[[0,1,1],[1,2,2],[2,3,1]]]])",
        R"([{"kind":"material","id":"h2o","mode":{"type":"missing","slot":1}},{"text":"O"}])",
        R"([{"kind":"material","id":"co2","mode":{"type":"assemble"}},{"pieces":["O","C","O"],"bonds":[2,2]}])",
        R"([{"kind":"material_search","query":"CO₃²⁻"},{}])",
    };
    // Gives nothing when the bytes are no list of exactly two items, and otherwise what dispatch
    // makes of the exercise and its answer.
    const auto judge = [](std::string_view bytes) -> std::optional<std::string> {
        const auto exercise = records::parse(bytes);
        // The size is checked before the two items are taken, because changed bytes can still
        // parse as a shorter list.
        if (!exercise || exercise->root().kind() != records::Kind::list || exercise->root().items().size() != 2)
            return std::nullopt;
        return assignments::subjects::dispatch(exercise->root().items()[0], exercise->root().items()[1]);
    };
    // Each intact sample has to get a verdict, or its changed forms would not reach the code that
    // judges. The verdict need not be a good one: the code_order sample answers b, a where a, b is
    // asked.
    for (const std::string& exercise : exercises)
        EXPECT_TRUE(judge(exercise)) << exercise;
    readDamaged(exercises, judge);
}
