/*
 * Writes learning tasks and a question's aids in the editor and checks what reaches the collection
 * or the question. The scene joins sample data, a question and the editor, whose controller gets
 * the properties a test passes in. Tests then type into fields found by name, and take the editor
 * as closed once its save button no longer exists. One test measures how long a change of the
 * collection takes while the editor is open.
 */
#include "learning/LearningCollection.h"
#include "questions/views/QuestionController.h"
#include "support/Quickest.h"
#include "support/ViewTest.h"

using namespace Qt::StringLiterals;
using namespace testing;

namespace {

struct LearningMaterialEditorTest : ViewTest {
    /// `draft` says what is written.
    QQuickItem& open(const QByteArray& draft)
    {
        // The draft is spliced into the controller's braces: an empty one starts a new task,
        // "task:" edits an existing one and "question:" works on the aids of a question.
        auto& root = show(R"(
            Item {
                property LearningCollection tasks: learning.collection
                property alias question: question

                width: 1000
                height: 900

                SampleLearning { id: learning }
                QuestionController { id: question }
                LearningMaterialEditor {
                    visible: true
                    draft: LearningMaterialController { collection: learning.collection; )"
                          + draft + R"( }
                }
            })");
        rest();
        return root;
    }
    static LearningCollection& tasks(QQuickItem& root) { return *root.property("tasks").value<LearningCollection*>(); }
    // The name belongs to the surrounding item; what takes the letters is its descendant called
    // "text".
    QQuickItem& field(const char* name) { return *item(name).findChild<QQuickItem*>(u"text"_s); }
    void write(const char* name, const char* text)
    {
        // The click gives the field the keyboard, and the letters then go through the window like
        // real typing.
        click(field(name));
        for (const char* key = text; *key; ++key)
            QTest::keyClick(&view, *key);
    }
    bool opened() { return shownItem("save") != nullptr; }
};

} // namespace

TEST_F(LearningMaterialEditorTest, NewTask_IsWrittenTriedAndSaved)
{
    auto& root = open("");
    EXPECT_FALSE(item("save").isEnabled());
    EXPECT_TRUE(field("prompt").hasActiveFocus());
    write("prompt", "2+2");
    write("answer", "4");
    EXPECT_TRUE(field("answer").hasActiveFocus()) << "the preview follows and leaves the keyboard alone";
    EXPECT_EQ(item("task").property("text"), u"2+2"_s);

    click("response");
    QTest::keyClick(&view, '4');
    press(Qt::Key_Return);
    EXPECT_EQ(item("verdict").property("text"), u"Richtig"_s);
    // A verdict belongs to the answer that was judged, so typing on has to take it away.
    QTest::keyClick(&view, '4');
    EXPECT_FALSE(item("verdict").isVisible());

    click("save");
    rest();
    EXPECT_FALSE(opened());
    EXPECT_EQ(tasks(root).library()->exercises.last().prompt, u"2+2"_s);
}

TEST_F(LearningMaterialEditorTest, Return_KeepsTheTemplateThatIsNamedAndElseSavesTheTask)
{
    auto& root = open("");
    write("prompt", "2+2");
    press(Qt::Key_Return);
    EXPECT_TRUE(opened()) << "it has no answer yet";
    write("answer", "4");
    write("basics", "1+1");
    press(Qt::Key_Return);
    // Return writes a new line in this field and therefore can't save the task from here.
    EXPECT_TRUE(field("basics").property("text").toString().contains(u'\n')) << "this one has several lines";

    field("templateName").forceActiveFocus();
    QTest::keyClick(&view, 'T');
    // In the field for a name, Return stores the template and leaves the task open, though it is
    // complete by now.
    press(Qt::Key_Return);
    EXPECT_TRUE(opened());
    EXPECT_TRUE(tasks(root).library()->templates.contains(u"T"_s));

    field("answer").forceActiveFocus();
    press(Qt::Key_Return);
    rest();
    EXPECT_FALSE(opened());
    EXPECT_EQ(tasks(root).library()->exercises.last().prompt, u"2+2"_s);
}

TEST_F(LearningMaterialEditorTest, JustOpened_TakesWhatIsTypedAndIsLeftByEscape)
{
    open("");
    QTest::keyClick(&view, '2');
    EXPECT_EQ(field("prompt").property("text"), u"2"_s);

    open("question: question");
    // A question brings its own prompt, so writing begins with the aids.
    EXPECT_TRUE(field("basics").hasActiveFocus());
    press(Qt::Key_Escape);
    rest();
    EXPECT_FALSE(opened());
}

TEST_F(LearningMaterialEditorTest, UnsavedTask_IsDroppedOnlyWhenThatIsMeant)
{
    auto& root = open("task: learning.task");
    // Kept for the comparison at the end, which shows that dropping the draft leaves the
    // collection as it was.
    const auto before = tasks(root).library();
    write("answer", "5");
    press(Qt::Key_Escape);
    rest();
    press(Qt::Key_Return); // "Weiter bearbeiten"
    rest();
    EXPECT_TRUE(opened());
    // One character was there and the typed 5 makes two, so going on with the work has kept the
    // change.
    EXPECT_EQ(field("answer").property("text").toString().size(), 2);
    press(Qt::Key_Escape);
    rest();
    // Moves from the button that continues, which has the keyboard first, to the one that drops
    // the task.
    press(Qt::Key_Tab);
    press(Qt::Key_Return);
    rest();
    EXPECT_FALSE(opened());
    EXPECT_EQ(tasks(root).library(), before);
}

TEST_F(LearningMaterialEditorTest, AidsOfAQuestion_ComeFromATemplateAndGoIntoTheQuestion)
{
    auto& root = open("question: question");
    auto* question = root.property("question").value<QuestionController*>();
    // The prompt is the question's own and isn't offered for writing here.
    EXPECT_FALSE(item("prompt").isVisible());
    click("apply");
    rest();
    press(Qt::Key_Down);
    press(Qt::Key_Return);
    rest();
    EXPECT_EQ(field("expected").property("text"), u"6"_s);

    click("save");
    rest();
    EXPECT_FALSE(opened());
    // The aids are optional in the question's data and are there after saving.
    ASSERT_TRUE(question->data().learningAids);
    EXPECT_EQ(question->data().learningAids->expected, u"6"_s);
}

TEST_F(LearningMaterialEditorTest, HundredsOfTemplates_TakeNoTimeUntilTheirMenuOpens)
{
    auto& root = open("");
    // Measures the change together with whatever the open editor does at once in response to it.
    const auto store = [&](int number) {
        QElapsedTimer time;
        time.start();
        tasks(root).change(LearningLibrary::Template{
            u"Vorlage %1"_s.arg(number), {}, LearningAids{.basics = QString::number(number)}});
        return time.elapsed();
    };
    for (int number = 0; number < 150; ++number)
        store(number);
    // The 150 templates are in place before the measuring starts, so work done for each stored
    // template would show. Several attempts are made, as a single one could be slowed by the
    // computer; the limit is 20 milliseconds.
    EXPECT_LT(quickest(20, [&](int attempt) { return store(150 + attempt); }), 20);

    click("apply");
    rest();
    // Goes up from the unmarked start and so wraps round to the last entry.
    press(Qt::Key_Up);
    press(Qt::Key_Return);
    rest();
    // The end of the map follows the order of its keys, not the order of storing, so it needn't be
    // the template stored last.
    EXPECT_EQ(field("basics").property("text"), tasks(root).library()->templates.rbegin()->second.basics);
}
