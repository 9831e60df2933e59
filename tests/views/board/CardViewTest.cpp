/*
 * Sends mouse, keyboard and screen reader requests to a single card and compares what it reports.
 * showCard() builds a page around the card and connects its signals to a list of short texts;
 * happened() hands that list over and empties it, so each check sees only what came since the
 * last. The card doesn't change itself on most input but tells the board, so tests play the
 * board's part with change(). The card is shown at half its size, which exposes any mix-up between
 * lengths of the card and of the view.
 */
#include "board/views/cards/CreatorCard.h"
#include "board/views/cards/CreatorMemberReveal.h"
#include "samples/SampleCards.h"
#include "support/Stillness.h"
#include "support/ViewTest.h"

using namespace testing;
using Trigger = CreatorBoardInput::Trigger;
using enum CreatorFloorSide;

namespace {

/// One card on a board that is shown at half its size. What is done to the card is written down.
class CardViewTest : public ViewTest
{
protected:
    // The state goes into the QML source as it is, as an object literal, so texts within it need
    // their own quotes, as in kind: 'Single Choice'.
    CreatorCard& showCard(const QByteArray& state)
    {
        show("Item { id: board; objectName: 'board'; width: 900; height: 600; SampleCards { id: cards; objectName: "
             "'cards' }"
             "Item { x: 400; y: 300; scale: 0.5; CreatorCardView { objectName: 'view'; boardView: board;"
             "session: cards.session; card: cards.make("
             + state + ") } } }");
        card = item("view").property("card").value<CreatorCard*>();
        write(&CreatorCard::triggered, [](Trigger trigger) {
            // Indexed by the value of the trigger, so the names have to stand in the order of that
            // enum.
            static const char* const names[] = {"click", "double click", "activate", "link"};
            return QString::fromLatin1(names[int(trigger)]);
        });
        write(&CreatorCard::moved, [](CreatorFloorSide side) { return "move " + records::textOf(side); });
        write(&CreatorCard::dragged,
              [](QPointF from, QPointF to) { return "drag " + place(from) + " to " + place(to); });
        write(&CreatorCard::dropped, [](QPointF at) { return "drop " + place(at); });
        write(&CreatorCard::dragCancelled, [] { return QStringLiteral("cancel"); });
        write(&CreatorCard::menuRequested, [](QPointF at) { return "menu " + place(at); });
        write(&CreatorCard::focused, [] { return QStringLiteral("focus"); });
        write(&CreatorCard::toggled, [] { return QStringLiteral("toggle"); });
        return *card;
    }
    void change(const QVariantMap& state) { view.rootObject()->findChild<SampleCards*>()->change(card, state); }

    /// What has happened since the last time.
    QStringList happened() { return std::exchange(m_happened, {}); }

    void move(QPoint to) { QTest::mouseMove(&view, to); }
    void press(QPoint at, Qt::MouseButton button = Qt::LeftButton) { QTest::mousePress(&view, button, {}, at); }
    void release(QPoint at) { QTest::mouseRelease(&view, Qt::LeftButton, {}, at); }
    using ViewTest::press;

    /// The button whose text begins like this, once it is there.
    QQuickItem& button(const QString& text)
    {
        QQuickItem* found = nullptr;
        // Looks again until the button is there, since content may be made some time after the
        // card. Throwing ends the test before a null reference could be used.
        if (!comes([&] { return (found = buttonIn(*view.rootObject(), text)); }))
            throw std::runtime_error("no button " + text.toStdString());
        return *found;
    }

    // Where the card's centre lies in the view, which is also the place its menu is expected at.
    static constexpr QPoint middle{400, 300};
    CreatorCard* card = nullptr;

private:
    static QQuickItem* buttonIn(QQuickItem& item, const QString& text)
    {
        // Goes depth first and compares only the beginning, so "Frage 1" would also find a "Frage
        // 10" that comes earlier.
        if (item.inherits("QQuickAbstractButton") && item.property("text").toString().startsWith(text))
            return &item;
        for (QQuickItem* child : item.childItems())
            if (QQuickItem* found = buttonIn(*child, text))
                return found;
        return nullptr;
    }
    static QString place(QPointF at) { return QStringLiteral("%1,%2").arg(at.x()).arg(at.y()); }

    template <class Signal, class Text>
    void write(Signal signal, Text text)
    {
        // The card is also the context of the connection, so this ends together with the card when
        // another one is shown.
        QObject::connect(card, signal, card, [=, this](auto... arguments) { m_happened.append(text(arguments...)); });
    }

    QStringList m_happened;
};

} // namespace

TEST_F(CardViewTest, Click_Twice_IsToldAtEachRelease)
{
    showCard("{ questions: 2 }");
    press(middle);
    EXPECT_EQ(happened(), QStringList("focus"));
    release(middle);
    EXPECT_EQ(happened(), QStringList("click"));
    // Sends both presses and releases by itself, so a click comes before the double click. There
    // is no second "focus", as the card already has the keyboard.
    QTest::mouseDClick(&view, Qt::LeftButton, {}, middle);
    EXPECT_EQ(happened(), QStringList({"click", "double click"}));
}

TEST_F(CardViewTest, Drag_ACard_StartsAfterFourPointsOfTheView)
{
    showCard("{ questions: 2 }");
    press(middle);
    happened();
    // 3 points of the view are 6 of the card at half size. Nothing may happen yet, which shows
    // that the distance is counted in the view.
    move(middle + QPoint(3, 0));
    EXPECT_TRUE(happened().isEmpty());
    move(middle + QPoint(40, 10));
    // The drag is told from where the button went down, not from where the limit was passed.
    EXPECT_EQ(happened(), QStringList("drag 400,300 to 440,310"));
    release(middle + QPoint(50, 10));
    // Only the last entry counts, since letting go somewhere else may first tell of one more drag.
    EXPECT_EQ(happened().last(), "drop 450,310");
}

TEST_F(CardViewTest, Drag_Escape_EndsItWhileTheButtonIsStillDown)
{
    showCard("{ questions: 2 }");
    press(middle);
    move(middle + QPoint(40, 10));
    happened();
    // After this the hand still moves and lets go, but neither a drop nor a click may follow the
    // "cancel".
    press(Qt::Key_Escape);
    move(middle + QPoint(60, 10));
    release(middle + QPoint(60, 10));
    EXPECT_EQ(happened(), QStringList("cancel"));
}

TEST_F(CardViewTest, Drag_TheHandIsTakenAway_IsCancelled)
{
    showCard("{ questions: 2 }");
    press(middle);
    move(middle + QPoint(40, 10));
    // Takes the mouse away in the middle of the drag, so no release will come to end it. The card
    // has to tell the board by itself.
    view.mouseGrabberItem()->ungrabMouse();
    EXPECT_EQ(happened().last(), "cancel");
}

TEST_F(CardViewTest, Drag_WhileQuestionsArePicked_LeavesTheCard)
{
    showCard("{ selecting: true }");
    press(middle);
    // Far beyond the 4 points that start a drag otherwise. While questions are picked it remains a
    // click, told at the release.
    move(middle + QPoint(20, 0));
    release(middle + QPoint(20, 0));
    EXPECT_EQ(happened(), QStringList({"focus", "click"}));
}

TEST_F(CardViewTest, Keys_OnACard_OpenMoveAndConnectIt)
{
    showCard("{ questions: 2, keyboard: true }");
    // The first child of the view is the item that takes the keyboard and the mouse for the card.
    item("view").childItems().first()->forceActiveFocus();
    happened();
    for (const Qt::Key key : {Qt::Key_Return, Qt::Key_Enter, Qt::Key_Space, Qt::Key_V, Qt::Key_Left, Qt::Key_Down})
        press(key);
    // With Ctrl the key belongs to pasting: the list below has only one "link", from V alone.
    press(Qt::Key_V, Qt::ControlModifier);
    EXPECT_EQ(happened(), QStringList({"activate", "activate", "activate", "link", "move left", "move bottom"}));

    // Keys have no place of their own, so their menu opens at the card's middle, just where the
    // right click is made.
    press(Qt::Key_Menu);
    press(Qt::Key_F10, Qt::ShiftModifier);
    QTest::mouseClick(&view, Qt::RightButton, {}, middle);
    EXPECT_EQ(happened(), QStringList({"menu 400,300", "menu 400,300", "menu 400,300"}));
}

TEST_F(CardViewTest, Keyboard_ComingFromTheBoardOrFromTab_MeetsOnTheCard)
{
    showCard("{ questions: 2 }");
    QQuickItem& hand = *item("view").childItems().first();
    EXPECT_FALSE(hand.hasActiveFocus());
    change({{"keyboard", true}});
    EXPECT_TRUE(hand.hasActiveFocus());
    // The board gave the keyboard, so the card doesn't tell it back. Below, Tab brings it without
    // the board knowing, and then the card does.
    EXPECT_TRUE(happened().isEmpty());

    change({{"keyboard", false}});
    view.rootObject()->forceActiveFocus();
    press(Qt::Key_Tab);
    EXPECT_TRUE(hand.hasActiveFocus());
    EXPECT_EQ(happened(), QStringList("focus"));
}

TEST_F(CardViewTest, Port_DraggedClickedAndHovered_LeavesTheCardAlone)
{
    showCard("{ questions: 2, interactive: true }");
    QStringList port;
    CreatorCardPort& right = card->port(CreatorFloorSide::right);
    QObject::connect(&right, &CreatorCardPort::hovered, [&](bool inside) { port += inside ? "in" : "out"; });
    QObject::connect(&right, &CreatorCardPort::clicked, [&] { port += "click"; });
    QObject::connect(&right, &CreatorCardPort::dragged, [&](QPointF) { port += "drag"; });
    QObject::connect(&right, &CreatorCardPort::dropped,
                     [&](QPointF at) { port += QStringLiteral("drop %1,%2").arg(at.x()).arg(at.y()); });

    // The card reaches 107 points from its middle, which is 53 in the view; 12 more is outside the
    // card but still within reach of the port. This gives 465,310.
    const QPoint at = middle + QPoint(107 / 2 + 12, 10); // 16 points to each side, whatever the zoom
    move(at);
    ASSERT_TRUE(comes([&] { return port == QStringList("in"); })); // ports are made between the pictures
    press(at);
    release(at);
    EXPECT_EQ(port, QStringList({"in", "click"}));
    port.clear();
    press(at);
    move(at + QPoint(60, 60));
    release(at + QPoint(60, 60));
    // From 465,310 the hand moves by 60,60, which makes 525,370. What was hovered before the drag
    // is left out of the comparison.
    EXPECT_EQ(port.mid(port.indexOf("drag")), QStringList({"drag", "drop 525,370"}));
    // The port lies on the card, yet the card must not take its clicks and drags for its own.
    EXPECT_EQ(happened(), QStringList());
}

TEST_F(CardViewTest, OpenedQuestion_TypedInto_ChangesTheProjectAndNeverMovesTheCard)
{
    showCard("{ kind: 'Single Choice', prompt: 'Wo', opening: 1 }");
    auto& session = *view.rootObject()->findChild<SampleCards*>()->session();
    const auto prompt = [&] { return session.data().questions.at(card->floorID())->prompt(); };
    QQuickItem* field = nullptr;
    ASSERT_TRUE(comes([&] { return (field = shownItem("prompt")); }));
    // The card is still opening when the field appears, and a click at a moving field could miss
    // it.
    ASSERT_TRUE(waitUntilStill(view));
    click(*field);
    press(Qt::Key_End);
    // The cursor is already at the end, so the field has no use for this key. It must not reach
    // the card, where it would be a "move right".
    press(Qt::Key_Right);
    QTest::keyClick(&view, '?');
    EXPECT_EQ(prompt(), "Wo?");
    change({{"keyboard", true}}); // as the board answers
    EXPECT_FALSE(card->isHighlighted()) << "the field shows that it has the keyboard";

    // A change from elsewhere has to show in the field even while that has the keyboard.
    session.updateQuestion(card->floorID(), [](CreatorQuestion& question) { question.setPrompt("Wann?"); });
    EXPECT_EQ(field->property("text"), "Wann?");
    EXPECT_EQ(happened(), QStringList{"focus"});
}

TEST_F(CardViewTest, OpenedStage_ItsQuestions_AreChosenFromTheListAndOneAfterAnother)
{
    showCard("{ questions: 3, opening: 1 }");
    QSignalSpy measured(card, &CreatorCard::measured);
    std::optional<qint64> chosen;
    // Answers as the board would: the card only says which question is wanted and shows it once
    // its state says so. The state counts members from 1, with 0 for the whole list, so the second
    // question becomes 2.
    QObject::connect(card, &CreatorCard::memberSelected, [&](std::optional<qint64> member) {
        chosen = member;
        const auto& members = card->shown().state.floor.members;
        change({{"member", member ? members.indexOf(*member) + 1 : 0}});
    });
    const QList<qint64> members = card->shown().state.floor.members;

    click(button("Frage 2"));
    EXPECT_EQ(chosen, members[1]);
    click(button("Nächste Frage"));
    EXPECT_EQ(chosen, members[2]);
    // The third question is the last of three, so there is no next one.
    EXPECT_TRUE(comes([&] { return !button("Nächste Frage").isEnabled(); }));
    click(*shownItem("prompt"));
    // Moves the keyboard from the prompt to a button before it, which disappears when the list
    // comes back.
    press(Qt::Key_Backtab);
    click(button("Alle Fragen"));
    EXPECT_EQ(chosen, std::nullopt);
    EXPECT_TRUE(comes([&] { return item("view").childItems().first()->hasActiveFocus(); }))
        << "the card has the keyboard of a button that is gone";
    click(button("Frage 1"));
    EXPECT_EQ(chosen, members[0]);
    // The card's content changed in size on the way, and the board has to hear of it.
    EXPECT_FALSE(measured.isEmpty());
    click(button("Etage schließen"));
    EXPECT_EQ(happened().last(), "toggle");
}

TEST_F(CardViewTest, ScreenReader_AnyCard_LearnsWhatItIsAndWhatCanBeDone)
{
    // A floor is called by its number. Without one it is "Entwurf" when it is linked and
    // "unverbunden" when it isn't; a question is called by its prompt and kind. The help follows
    // what a click would do now, so a begun connection or the picking of questions changes it.
    const struct {
        const char *state, *name, *help;
    } cases[] = {
        {"{ questions: 4, number: 3 }", "Etage 3, 4 Fragen",
         "Geschlossen. V beginnt eine Verbindung. Return wechselt den Zustand."},
        {"{ questions: 1 }", "Etage, unverbunden, 1 Fragen",
         "Geschlossen. V beginnt eine Verbindung. Return wechselt den Zustand."},
        {"{ questions: 1, linked: true }", "Etage, Entwurf, 1 Fragen",
         "Geschlossen. V beginnt eine Verbindung. Return wechselt den Zustand."},
        {"{ questions: 3, number: 2, world: true, source: 'left' }", "Checkpoint 2, 3 Fragen",
         "Geschlossen. Verbindung abbrechen"},
        {"{ kind: 'Single Choice', prompt: 'Wo?' }", "Wo?, Single Choice", "Geschlossen. Frage öffnen"},
        {"{ kind: 'Single Choice', prompt: 'Wo?', selecting: true }", "Wo?, Single Choice",
         "Geschlossen. Frage auswählen"},
    };
    for (const auto& [state, name, help] : cases) {
        showCard(state);
        QAccessibleInterface& read = spoken(*item("view").childItems().first());
        EXPECT_EQ(read.role(), QAccessible::Button);
        EXPECT_EQ(read.text(QAccessible::Name), name);
        EXPECT_EQ(read.text(QAccessible::Description), help);
    }
}

TEST_F(CardViewTest, Help_OfACard_SaysWhatItsClicksDoNow)
{
    // The help is about the next click: a question that is picked from is chosen when closed, but
    // closed when open. A stage has nothing to offer while questions are picked, so its help is
    // empty.
    const std::pair<const char*, const char*> cases[] = {
        {"{ kind: 'Single Choice' }", "Doppelklick: Frage öffnen"},
        {"{ kind: 'Single Choice', selecting: true }", "Frage auswählen"},
        {"{ kind: 'Single Choice', selecting: true, opening: 1 }", "Frage schließen"},
        {"{ questions: 2, selecting: true }", ""},
        {"{ questions: 2, source: 'left' }", "Verbindung abbrechen"},
    };
    for (const auto& [state, help] : cases)
        EXPECT_EQ(showCard(state).help(), help) << state;
}

TEST_F(CardViewTest, Show_OnlyWhatChanged_IsDrawnAnew)
{
    showCard("{ questions: 2, number: 3 }");
    QStringList changed;
    QObject::connect(card, &CreatorCard::centerChanged, [&] { changed += "center"; });
    QObject::connect(card, &CreatorCard::faceChanged, [&] { changed += "face"; });
    QObject::connect(card, &CreatorCard::stateChanged, [&] { changed += "state"; });
    QObject::connect(card, &CreatorCard::poseChanged, [&] { changed += "pose"; });
    // The same state again must not cause any drawing.
    change({});
    EXPECT_EQ(changed, QStringList());
    change({{"place", QPointF(10, 0)}});
    EXPECT_EQ(changed, QStringList("center"));
    changed.clear();
    // Only the state is told: the place was changed before and is not reported a second time.
    change({{"keyboard", true}});
    EXPECT_EQ(changed, QStringList("state"));
}

TEST_F(CardViewTest, ScreenReader_OnASmallBoard_IsToldWhereTheCardAndItsPortsAreSeen)
{
    // Set before the card is shown, so the card and its ports are made with a reader present.
    surroundings.setScreenReader(true);
    showCard("{ questions: 2, interactive: true }");
    const auto buttons = [&] {
        QList<std::pair<QSize, QSize>> sizes; // told and seen
        itemIn(*view.rootObject(), [&](const QQuickItem& item) {
            // The query takes a pointer that isn't const, though nothing is changed through it.
            auto* told = QAccessible::queryAccessibleInterface(const_cast<QQuickItem*>(&item));
            if (told && told->role() == QAccessible::Button)
                sizes.append({told->rect().size(), item.mapRectToScene(item.boundingRect()).size().toSize()});
            return false;
        });
        return sizes;
    };
    const auto agree = [](const auto& size) { return size.first == size.second; };
    EXPECT_TRUE(comes([&] {
        const auto sizes = buttons();
        // Five are the card and a port on each of its sides. The told sizes have to include the
        // board's scale of 0.5, as those mapped to the scene do. Ports appear later than the card,
        // hence the wait.
        return sizes.size() == 5 && std::ranges::all_of(sizes, agree);
    })) << PrintToString(buttons());
}

TEST_F(CardViewTest, Presence_InTheHand_TellsWhetherTheCardCanBePutDown)
{
    showCard("{ carried: true }");
    // Presence goes down when the carried card can't simply be put down here: 0.62 when the place
    // is blocked and 0.32 when it would be inserted.
    EXPECT_EQ(card->presence(), 1);
    change({{"carried", true}, {"blocked", true}});
    EXPECT_EQ(card->presence(), 0.62);
    change({{"carried", true}, {"inserting", true}});
    EXPECT_EQ(card->presence(), 0.32);
    change({{"carried", true}, {"blocked", true}, {"opening", 1}});
    EXPECT_EQ(card->presence(), 1) << "an opened card says it in words";
}

TEST(CreatorMemberReveal, Progress_OldAndNewContent_AreNeverSeenTogether)
{
    using Reveal = CreatorMemberReveal;
    // The second argument is true for the content that leaves and false for the one that comes.
    // The old is full at 0 and gone at the handover, where the new is still at 0, so there is no
    // moment with both.
    EXPECT_EQ(Reveal::visibility(0, true), 1);
    EXPECT_EQ(Reveal::visibility(Reveal::handover, true), 0);
    EXPECT_EQ(Reveal::visibility(Reveal::handover, false), 0);
    // The new content is already full at 0.7, before the movement is over.
    EXPECT_EQ(Reveal::visibility(0.7, false), 1);
    // The content comes in slightly smaller and 7 points away, and ends at its true size and
    // place. The scale is compared with a tolerance because 0.975 can't be stored exactly.
    EXPECT_DOUBLE_EQ(Reveal::scale(0), 0.975);
    EXPECT_EQ(Reveal::offset(0), 7);
    EXPECT_EQ(Reveal::scale(1), 1);
    EXPECT_EQ(Reveal::offset(1), 0);
}
