#include "samples/SampleNotebook.h"
#include "support/ViewTest.h"
#include "VelariUI/Layout/VelariFloatingPanel.h"

using namespace testing;
using namespace Qt::StringLiterals;

namespace {

class NotebookViews : public ViewTest
{
protected:
    /// Properties as of the scene of notebooks.
    NotebookWorkspace& open(const QByteArray& properties, const QByteArray& practice = "null")
    {
        QQuickItem& root = show(R"(
            Item {
                id: root

                property alias notebook: sample.notebook
                property PracticeSketches sketches

                width: 1000
                height: 700

                SampleNotebook {
                    id: sample
                    )" + properties
                                + R"(
                }
                Loader {
                    anchors.fill: parent
                    active: root.notebook !== null
                    sourceComponent: NotebookView {
                        notebook: root.notebook
                        practice: )"
                                + practice + R"(
                    }
                }
                Component {
                    id: task

                    PracticeSketchLayer {
                        sketches: PracticeSketches {
                            notebook: root.notebook
                            topic: "t"
                            prompt: "p"
                            Component.onCompleted: root.sketches = this
                        }
                    }
                }
            })");
        m_notebook = root.property("notebook").value<NotebookWorkspace*>();
        EXPECT_TRUE(QTest::qWaitFor([&] { return m_notebook->loaded(); }));
        return *m_notebook;
    }

    void click(const char* name) { ViewTest::click(item(name)); }
    void type(const QString& text)
    {
        for (const QChar letter : text)
            QTest::keyClick(&view, letter.toLatin1());
    }
    void drag(QPoint from, QPoint to)
    {
        QTest::mousePress(&view, Qt::LeftButton, {}, from);
        QTest::mouseMove(&view, (from + to) / 2);
        QTest::mouseMove(&view, to);
        QTest::mouseRelease(&view, Qt::LeftButton, {}, to);
    }

private:
    NotebookWorkspace* m_notebook = nullptr;
};

} // namespace

TEST_F(NotebookViews, AFirstFolder_IsNamedAndWrittenIn)
{
    for (const char* look : {"", "desk: true; "}) {
        NotebookWorkspace& notebook = open(look + QByteArray("content: 'empty'"));
        click("firstFolder");
        rest();
        type(u"Mathe"_s);
        press(Qt::Key_Return);
        EXPECT_EQ(notebook.subject(), u"Mathe"_s);
        rest();

        type(u"ab"_s); // nobody has to look for the page first
        press(Qt::Key_Left);
        type(u"x"_s);
        click("title");
        press(Qt::Key_A, Qt::ControlModifier);
        type(u"Kuerzen"_s);
        EXPECT_EQ(notebook.title(), u"Kuerzen"_s);
        EXPECT_EQ(notebook.text(), u"axb"_s) << "the cursor stays where it is";

        click("newPage");
        rest();
        press(Qt::Key_Down);
        press(Qt::Key_Return);
        rest();
        type(u"c"_s);
        EXPECT_EQ(notebook.text(), u"c"_s);
    }
}

TEST_F(NotebookViews, Pages_AreFoundAndOpened_EachWithAFieldOfItsOwn)
{
    NotebookWorkspace& notebook = open("");
    const QString first = notebook.text();
    click("search");
    type(u"zaehler"_s);
    EXPECT_TRUE(QTest::qWaitFor([&] { return !shownItem("Fotosynthese"); }));
    press(Qt::Key_A, Qt::ControlModifier);
    type(u"nenner"_s);
    click("Brüche kürzen");
    EXPECT_EQ(notebook.subject(), u"Mathematik"_s);
    EXPECT_EQ(item("text").property("text").toString(), notebook.text());

    press(Qt::Key_Tab);
    notebook.setQuery({});
    click("Fotosynthese");
    EXPECT_EQ(notebook.text(), first) << "the other page's text stays on its page";
}

TEST_F(NotebookViews, TheDesksFolders_OpenByTheRail_AndCloseWithEscape)
{
    open("desk: true");
    click("folders");
    rest();
    EXPECT_TRUE(item("closeFolders").isVisible());
    press(Qt::Key_Escape);
    rest();
    EXPECT_FALSE(shownItem("closeFolders") && shownItem("closeFolders")->isVisible());
    EXPECT_TRUE(item("folders").hasActiveFocus());
    EXPECT_EQ(item("hint").property("text"), u"Ordner · Biologie"_s);
}

TEST_F(NotebookViews, TheDesk_IsSquared_WhileAnAnswerIsWrittenByHand)
{
    open("desk: true", "Component { Item { property bool drawing: false } }");
    click("task");
    EXPECT_FALSE(item("squares").isVisible());
    item("practice").property("item").value<QQuickItem*>()->setProperty("drawing", true);
    EXPECT_TRUE(item("squares").isVisible());
}

TEST_F(NotebookViews, ScratchSheets_AreDrawnOn_Moved_Resized_AndCopied)
{
    NotebookWorkspace& notebook = open("desk: true", "task");
    click("task");
    auto& sketches = *view.rootObject()->property("sketches").value<QAbstractItemModel*>();
    QMetaObject::invokeMethod(&sketches, "add");
    QMetaObject::invokeMethod(&sketches, "add");
    const auto stored = [&] { return notebook.sheets({u"t"_s, u"p"_s}); };
    const auto top = [&] { return itemsIn(*view.contentItem(), u"handle"_s).last(); };
    rest();

    QQuickItem* paper = itemsIn(*view.contentItem(), u"paper"_s).first();
    const QPoint middle = paper->mapToScene({20, 100}).toPoint();
    drag(middle, middle + QPoint(30, 40));
    ASSERT_THAT(stored(), SizeIs(1)) << "on the other nothing was drawn";
    EXPECT_EQ(stored()[0].lines[0].size(), 5);

    const QPoint handle = centerOf(*top());
    drag(handle, handle - QPoint(2000, 0));
    EXPECT_EQ(stored()[0].placement->x(), 0);
    EXPECT_EQ(stored()[0].dimensions, QSizeF(286, 220));

    ViewTest::click(*itemsIn(*view.contentItem(), u"copySheet"_s).last());
    click("copied");
    EXPECT_EQ(notebook.title(), u"Skizze · p"_s);
    EXPECT_TRUE(notebook.hasSheet());
}

TEST(VelariFloatingPanel, DraggedAtACorner_KeepsTheOppositeOne_AndStaysInItsArea)
{
    const QRectF frame(100, 100, 300, 200);
    const QSizeF area(500, 400), least(220, 132);
    const auto resized = [&](Qt::Corner corner, QPointF way) {
        return VelariFloatingPanel::resized(frame, corner, way, area, least);
    };
    EXPECT_EQ(resized(Qt::TopLeftCorner, {900, 900}), QRectF(180, 168, 220, 132));
    EXPECT_EQ(resized(Qt::TopLeftCorner, {-900, -900}), QRectF(0, 0, 400, 300));
    EXPECT_EQ(resized(Qt::BottomRightCorner, {900, 10}), QRectF(100, 100, 400, 210));
    EXPECT_EQ(resized(Qt::TopRightCorner, {-900, 5}), QRectF(100, 105, 220, 195));
    EXPECT_EQ(VelariFloatingPanel::resized({0, 0, 200, 100}, Qt::BottomRightCorner, {-50, 0}, area, least).width(),
              200);
}
