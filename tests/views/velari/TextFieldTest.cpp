/*
 * Types, pastes, undoes and composes in text fields and checks both the text shown and the
 * property it is written to. Pasting goes through the system clipboard, which the tests share, so
 * each one fills it before its first paste. For composing, an input context made here replaces the
 * platform's and records what the control asks of it.
 */
#include "support/Finger.h"
#include "support/ViewTest.h"

#include <private/qinputmethod_p.h>
#include <QClipboard>
#include <QGuiApplication>
#include <QInputMethod>
#include <qpa/qplatforminputcontext.h>

class TextFieldTest : public ViewTest
{
};

namespace {

/// As on a computer on which people write Korean: it holds back the syllable that is being put together.
class SyllableInput : public QPlatformInputContext
{
public:
    // Qt asks the test context before the platform's own. The pointer is global, so only one
    // object may exist at a time, and it has to be cleared before this one is gone.
    SyllableInput() { QInputMethodPrivate::get(QGuiApplication::inputMethod())->testContext = this; }
    ~SyllableInput() override { QInputMethodPrivate::get(QGuiApplication::inputMethod())->testContext = nullptr; }

    // The syllable reaches the focused item as preedit text only: it is shown, but doesn't belong
    // to the text until it is committed.
    void compose(const QString& syllable)
    {
        m_syllable = syllable;
        QInputMethodEvent event(syllable, {});
        QCoreApplication::sendEvent(QGuiApplication::focusObject(), &event);
    }
    // The syllable is taken out before the event is sent, so another commit, even one made while
    // the event is handled, finds nothing and can't insert it twice.
    void commit() override
    {
        if (m_syllable.isEmpty())
            return;
        QInputMethodEvent event;
        event.setCommitString(std::exchange(m_syllable, QString()));
        QCoreApplication::sendEvent(QGuiApplication::focusObject(), &event);
    }
    // Drops the syllable without sending it, so a control that resets where it should commit loses
    // what was typed.
    void reset() override { m_syllable.clear(); }
    void invokeAction(QInputMethod::Action, int cursor) override { clicks.append(cursor); }
    bool isValid() const override { return true; }

    QList<int> clicks; ///< in the syllable

private:
    QString m_syllable;
};

} // namespace

// Each line break character becomes a space of its own: the newline gives one, the \r\n two.
// Backspace then takes the brace, which shows that the cursor is at the end and that edits still
// reach the name.
TEST_F(TextFieldTest, SeveralLines_PastedIntoAField_BecomeOne)
{
    QQuickItem& field = show(R"(VelariTextField {
        property string name: "Quiz\nWorld"
        property int edits: 0

        width: 200
        text: name
        onTextEdited: {
            edits++
            name = text
        }
    })");
    EXPECT_EQ(field.property("edits"), 0) << "what is only shown is not changed";
    field.forceActiveFocus();
    QGuiApplication::clipboard()->setText(QStringLiteral("{\n \"a\": 1\r\n}"));
    press(Qt::Key_A, Qt::ControlModifier);
    press(Qt::Key_V, Qt::ControlModifier);
    EXPECT_EQ(field.property("name"), QStringLiteral("{  \"a\": 1  }"));
    press(Qt::Key_Backspace);
    EXPECT_EQ(field.property("name"), QStringLiteral("{  \"a\": 1  "));
}

// The text has 11 of 12 characters, so the n fits and u, r and the emoji don't. What was refused
// leaves no step behind: a single undo takes back the n.
TEST_F(TextFieldTest, WhatFitsOnlyInPart_TypedOrPasted_CanBeUndone)
{
    QQuickItem& field = show(R"(VelariTextField { width: 200; text: "Hauptstädte"; mostCharacters: 12 })");
    const auto text = [&] { return field.property("text").toString().toStdString(); };
    const auto undo = [&] { press(Qt::Key_Z, Qt::ControlModifier); };
    field.forceActiveFocus();
    press(Qt::Key_End);
    for (const char letter : std::string("nur"))
        QTest::keyClick(&view, letter);
    QTest::sendKeyEvent(QTest::Click, &view, Qt::Key_unknown, QStringLiteral("😀"), Qt::NoModifier);
    EXPECT_EQ(text(), "Hauptstädten");
    undo();
    EXPECT_EQ(text(), "Hauptstädte");

    press(Qt::Key_A, Qt::ControlModifier);
    press(Qt::Key_E);
    QGuiApplication::clipboard()->setText(QStringLiteral("\nZelle\n")); // as spreadsheets give it
    press(Qt::Key_V, Qt::ControlModifier);
    press(Qt::Key_N);
    EXPECT_EQ(text(), "e Zellen");
    // The pasted line break in front became a space and the one at the end was dropped. Typing e,
    // pasting and typing n are three steps, taken back one by one.
    for (const char* before : {"e Zelle", "e", "Hauptstädte"}) {
        undo();
        EXPECT_EQ(text(), before);
    }
}

// One undo takes back the whole word and selects the old text again, so the b replaces it.
TEST_F(TextFieldTest, TypedAfterAnUndo_GoesWhereTheCursorIs)
{
    QQuickItem& field = show("VelariTextField { width: 200; text: 'Zelle' }");
    field.forceActiveFocus();
    press(Qt::Key_A, Qt::ControlModifier);
    for (const char letter : std::string("Blattwerk"))
        QTest::keyClick(&view, letter);
    press(Qt::Key_Z, Qt::ControlModifier);
    EXPECT_EQ(field.property("text"), QStringLiteral("Zelle"));
    press(Qt::Key_B);
    EXPECT_EQ(field.property("text"), QStringLiteral("b")) << "in place of what is selected again";
}

TEST_F(TextFieldTest, NumberFromATable_WithTheEndOfItsLine_IsTaken)
{
    QQuickItem& field = show("QuizNumberField { value: 10 }");
    field.forceActiveFocus();
    QGuiApplication::clipboard()->setText(QStringLiteral("120\r\n"));
    press(Qt::Key_A, Qt::ControlModifier);
    press(Qt::Key_V, Qt::ControlModifier);
    EXPECT_EQ(field.property("text"), QStringLiteral("120"));
}

// The clipboard holds a soft hyphen, a zero-width space and a byte order mark. They must reach
// neither the area nor the linked property, nor shift the cursor: the n typed next lands at the
// very end.
TEST_F(TextFieldTest, WhatNobodySees_PastedWithAText_StaysOutAndIsNothingToUndo)
{
    QQuickItem& root = show(R"(Column {
        property string written: "Licht"

        VelariTextArea { id: area; objectName: "area"; width: 300 }
        VelariTextLink { area: area; target: area.parent; property: "written" }
        VelariTextField { objectName: "field"; width: 300 }
    })");
    const auto area = [this] { return item("area").property("text").toString(); };
    QGuiApplication::clipboard()->setText(QStringLiteral(" und Photo\u00ADsyn\u200Bthese\uFEFF"));
    item("area").forceActiveFocus();
    press(Qt::Key_End);
    press(Qt::Key_V, Qt::ControlModifier);
    EXPECT_EQ(root.property("written"), QStringLiteral("Licht und Photosynthese"));
    EXPECT_EQ(area(), QStringLiteral("Licht und Photosynthese"));
    press(Qt::Key_N);
    EXPECT_EQ(area(), QStringLiteral("Licht und Photosynthesen")) << "the cursor is where it was";
    // The number of steps is left open, but each must change the text; the assertion also ends the
    // loop if undo does nothing.
    while (area() != QStringLiteral("Licht")) {
        const QString before = area();
        press(Qt::Key_Z, Qt::ControlModifier);
        ASSERT_NE(area(), before) << "each undo takes something back";
    }
    EXPECT_EQ(root.property("written"), QStringLiteral("Licht"));
    press(Qt::Key_Z, Qt::ControlModifier | Qt::ShiftModifier);
    // One redo may bring back the paste with or without the n, so only the beginning is compared.
    EXPECT_TRUE(area().startsWith(QStringLiteral("Licht und Photosynthese"))) << area().toStdString();

    item("field").forceActiveFocus();
    press(Qt::Key_V, Qt::ControlModifier);
    EXPECT_EQ(item("field").property("text"), QStringLiteral(" und Photosynthese"));
}

// The button takes no focus, so its handler reads the text of the field still being written in.
// The syllable must be committed before the click is handled, with the mouse as well as with a
// finger.
TEST_F(TextFieldTest, UnfinishedSyllable_IsThereForWhateverIsPressed)
{
    SyllableInput input;
    show(R"(Item { id: root; width: 300; height: 200; property string judged
        VelariTextField { objectName: "field"; width: 200 }
        VelariTextArea { objectName: "area"; y: 60; width: 200 }
        VelariPlainButton { objectName: "judge"; y: 120; text: "Prüfen"; focusPolicy: Qt.NoFocus
            onClicked: root.judged = root.Window.activeFocusItem.text } })");
    const auto judged = [this] { return view.rootObject()->property("judged").toString().toStdString(); };
    Finger finger(view);
    for (const char* name : {"field", "area"}) {
        click(name);
        input.compose(QStringLiteral("한"));
        click("judge");
        EXPECT_EQ(judged(), "한") << name;
        input.compose(QStringLiteral("국"));
        finger.tap(centerOf(item("judge")));
        EXPECT_EQ(judged(), "한국") << name;
    }

    click("field");
    press(Qt::Key_End);
    input.compose(QStringLiteral("어"));
    const QRectF cursor = item("field").property("cursorRectangle").toRectF();
    // Just left of the cursor, which stands behind the syllable, so the click hits the syllable
    // itself. It stays uncommitted and the input context is told of the click once.
    QTest::mouseClick(&view, Qt::LeftButton, {}, item("field").mapToScene(cursor.center() - QPointF(4, 0)).toPoint());
    EXPECT_EQ(item("field").property("preeditText"), "어") << "a click in the syllable is for the input method";
    EXPECT_EQ(input.clicks.size(), 1);
}
