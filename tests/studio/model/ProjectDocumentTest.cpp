/*
 * Checks that questions and projects survive the way into JSON and back, and that faulty documents
 * are refused with the place of the fault. The fixture writes and reads through one asset folder.
 * Its strictness check walks a document, spoils one member at a time, reads the result and
 * restores the member before going on. The tests without the fixture look at the consistency check
 * of a project, at the sharing of questions between copies and at reading damaged bytes.
 */
#include "questions/AssetFolder.h"
#include "support/DamagedDocuments.h"
#include "support/SampleProject.h"

#include <QTemporaryDir>

#include <nlohmann/json.hpp>

#include <gmock/gmock.h>

using namespace testing;
using Json = nlohmann::json;

namespace {

/// Something of no type that the value could be read as.
Json another(const Json& value)
{
    // Numbers, booleans and null become a text; texts, arrays and objects become true. So 7 turns
    // into "x", and "practice" into true.
    return value.is_number() || value.is_boolean() || value.is_null() ? Json("x") : Json(true);
}

/// Every object member of a document, as the objects that hold them and their keys.
void forEachMember(Json& value, const std::string& path,
                   const std::function<void(Json&, const std::string&, std::string)>& visit)
{
    if (value.is_array())
        for (std::size_t i = 0; i < value.size(); ++i)
            forEachMember(value[i], path + '[' + std::to_string(i) + ']', visit);
    if (!value.is_object())
        return;
    // The keys are copied first because visit erases and inserts members of this very object,
    // which would upset a running iteration.
    std::vector<std::string> keys;
    for (const auto& [key, member] : value.items())
        keys.push_back(key);
    for (const std::string& key : keys) {
        const std::string place = path.empty() ? key : path + '.' + key;
        visit(value, key, place);
        // visit has to leave the member in place under its key, since operator[] would otherwise
        // insert a null here and the walk would go on inside that.
        forEachMember(value[key], place, visit);
    }
}

class Documents : public Test
{
protected:
    template <class Record>
    std::string write(const Record& record)
    {
        const auto written = records::write(record, records::Context(m_assets));
        EXPECT_TRUE(written) << written.error().message();
        // A failed write has been reported by now; the empty text lets the test go on instead of
        // throwing.
        return written.value_or("");
    }
    template <class Record>
    auto read(const std::string& text)
    {
        return records::read<Record>(text, records::Context(m_assets));
    }
    /// Misspells each member in turn, then gives it a value of another type. The second has to be refused at its place,
    /// and the first too, unless the member may be absent: then it stays so.
    template <class Record>
    void expectStrict(const std::string& text)
    {
        Json document = Json::parse(text);
        int members = 0;
        forEachMember(document, "", [&](Json& owner, const std::string& key, const std::string& place) {
            ++members;
            // A place is checked once for each test, not once for each document. Members that
            // question kinds have in common are spoilt for the first kind and skipped for the
            // others.
            if (!m_strict.insert(place).second)
                return; // read alike in documents of all kinds
            const Json value = owner[key];
            owner.erase(key);
            // This is the document with the member absent, kept for comparison with what a
            // tolerated misspelling reads as.
            const Json without = document;
            owner[key + "x"] = value;
            // If the misspelt document is accepted, writing it again must give the document
            // without the member. The reader may neither take the value from the wrong key nor
            // fill in one that then gets written.
            if (const auto misspelt = read<Record>(document.dump())) {
                ASSERT_EQ(Json::parse(write(*misspelt)), without) << place << " came from nowhere";
            }
            owner.erase(key + "x");
            owner[key] = another(value);
            const auto mistyped = read<Record>(document.dump());
            ASSERT_FALSE(mistyped) << place;
            // The path of the error has to match the one built by the walk, with dots between keys
            // and indexes in brackets, as in a.b[0].c.
            EXPECT_EQ(mistyped.error().path, place);
            owner[key] = value;
        });
        // Guards against a walk that found next to nothing and so proved nothing.
        EXPECT_GT(members, 20);
        // With all members restored the document must be readable, so the refusals came from the
        // spoilt members alone.
        EXPECT_TRUE(read<Record>(document.dump()));
    }

private:
    QTemporaryDir m_folder;
    // Built from the path of the folder, so it has to be declared after it.
    AssetFolder m_assets{m_folder.path()};
    std::set<std::string> m_strict; ///< the places that were found to be strict
};

} // namespace

TEST_F(Documents, Question_OfEveryKind_ReadsBackTheSameAndRefusesAnyFaultyMember)
{
    auto kinds = CreatorQuestionModule::allCases();
    kinds.push_back(QuizLogicKind::lock);
    for (const CreatorQuestionModule& kind : kinds) {
        SCOPED_TRACE(kind.title().toStdString());
        // The bare question covers the defaults, the filled one the members that may otherwise be
        // absent. Strictness is checked on the filled one, as a member that is not written cannot
        // be spoilt.
        for (const CreatorQuestion& question : {CreatorQuestion(kind), filledQuestion(kind)}) {
            const std::string text = write(question);
            const auto again = read<CreatorQuestion>(text);
            ASSERT_TRUE(again) << again.error().message();
            EXPECT_TRUE(records::same(*again, question));
            EXPECT_EQ(write(*again), text);
        }
        expectStrict<CreatorQuestion>(write(filledQuestion(kind)));
    }
}

TEST_F(Documents, Question_MultiplierOutsideItsLimits_IsBroughtWithin)
{
    const CreatorQuestion question(QuizActivityKind::risk);
    // Values are pairs of stored and read multiplier. 0 is raised to 2 and 50 lowered to 10, while
    // 7 lies between and stays; a value out of range is not refused.
    for (const auto& [stored, multiplier] : {std::pair{0, 2}, {50, 10}, {7, 7}}) {
        Json document = Json::parse(write(question));
        document["multiplier"] = stored;
        EXPECT_EQ(read<CreatorQuestion>(document.dump())->multiplier, multiplier);
    }
}

TEST_F(Documents, Project_WithFloorsAndRoutes_ReadsBackTheSameAndRefusesAnyFaultyMember)
{
    CreatorProject project = sampleProject(3, 4);
    project.floors[0].rules = {3, 50, 5};
    project.floors[0].effects = {CreatorStageEffect::noJokers};
    project.sequence.toggleShop({1, 2});
    project.sequence.configureShop({1, 2}, {CreatorShopRules::Offer::random, CreatorShopRules::Price::cheap, {}, 3});
    project.quizRules.setShops(true);
    ASSERT_TRUE(project.hasValidBoard());

    const std::string text = write(project);

    const auto again = read<CreatorProject>(text);
    ASSERT_TRUE(again) << again.error().message();
    EXPECT_TRUE(records::same(*again, project));
    // The members of questions are covered by the test of all kinds. The floors still name the
    // removed questions, and the document must be readable all the same: reading does not check
    // the board.
    project.questions = {};
    expectStrict<CreatorProject>(write(project));
}

TEST_F(Documents, Project_QuestionUnderAKeyThatIsNoNumber_IsRefused)
{
    Json document = Json::parse(write(sampleProject(1, 1)));
    // The question itself is intact, so the key is the only fault. It is reported at the map as a
    // whole, not at the entry.
    document["questions"]["zwei"] = document["questions"]["2"];
    EXPECT_EQ(read<CreatorProject>(document.dump()).error().path, "questions");
}

TEST(CreatorProject, HasValidBoard_AnyInconsistency_IsFound)
{
    // Each entry breaks one rule of a valid board. Floors and questions share one range of IDs, so
    // a floor may not take the ID of a question. A question belongs to exactly one floor, which
    // rules out both the second mention and the removal. Positions have to be finite, and the next
    // ID must lie above all IDs in use.
    const std::vector<std::function<void(CreatorProject&)>> faults{
        [](CreatorProject& p) { p.floors[0].id = 0; },
        [](CreatorProject& p) { p.floors[1].id = 1; },
        [](CreatorProject& p) { p.floors[0].id = 3; },
        [](CreatorProject& p) { p.floors[0].members.append(-1); },
        [](CreatorProject& p) { p.floors[0].members.append(99); },
        [](CreatorProject& p) { p.floors[0].members.append(p.floors[1].members[0]); },
        [](CreatorProject& p) { p.floors.append(ProjectFloor{.id = p.floors[0].members[0]}); },
        [](CreatorProject& p) { p.floors[0].members.removeFirst(); },
        [](CreatorProject& p) { p.floors[0].position.setX(std::numeric_limits<double>::infinity()); },
        [](CreatorProject& p) { p.nextID = 6; },
        [](CreatorProject& p) {
            p.quizRules = {false, true};
        },
        [](CreatorProject& p) { p.sequence.start = 99; },
        [](CreatorProject& p) {
            p.sequence.branches[{1, 2}] = {};
        },
    };
    const CreatorProject project = sampleProject(2, 4);
    // Two floors and four questions take the IDs 1 to 6. The faults rely on that: 3 is a question,
    // and a next ID of 6 would be given out twice.
    ASSERT_EQ(project.nextID, 7);
    EXPECT_TRUE(CreatorProject().hasValidBoard());
    EXPECT_TRUE(project.hasValidBoard());
    for (std::size_t i = 0; i < faults.size(); ++i) {
        CreatorProject faulty = project;
        faults[i](faulty);
        EXPECT_FALSE(faulty.hasValidBoard()) << i;
    }
}

TEST(CreatorProject, Copy_OfOneChangedQuestion_SharesAllOthers)
{
    const CreatorProject project = sampleProject(1, 3);
    CreatorProject copy = project;
    // edit() gives the copy a question of its own before the change, so the original keeps its 30
    // seconds and question 2 is still shared.
    copy.questions.at(3).edit().seconds = 99;
    EXPECT_TRUE(copy.questions.at(2).sharesWith(project.questions.at(2)));
    EXPECT_FALSE(copy.questions.at(3).sharesWith(project.questions.at(3)));
    EXPECT_EQ(project.questions.at(3)->seconds, 30);
}

TEST(Reader, Project)
{
    const QTemporaryDir folder;
    AssetFolder assets{folder.path()};
    const std::string document = *records::write(sampleProject(2, 3), records::Context(assets));
    // No result is expected from the damaged bytes. If a project can be read from them
    // nevertheless, the board check has to cope with it too.
    readDamaged({document}, [&](auto bytes) {
        if (const auto project = records::read<CreatorProject>(bytes, records::Context(assets)))
            project->hasValidBoard();
    });
}
