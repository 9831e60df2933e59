#pragma once

#include "questions/trial/QuestionTrial.h"
#include "samples/SampleQuestion.h"
#include "support/ViewTest.h"

constexpr int every = -1;

/// What an author does: types a text into a field, or presses what takes none. Several of a name are counted.
struct Step {
    const char* name;
    int which = 0;
    const char* text = nullptr;
};

/// The editor of a question, used by hand or by the keyboard alone.
class QuestionEditorTest : public ViewTest
{
protected:
    CreatorQuestion& open(const char* kind, const QByteArray& more = {})
    {
        show("Rectangle { width: 800; height: 900; color: VelariTheme.questionBody;"
             "SampleQuestion { id: written; sample: '"
             + QByteArray(kind) + "'; " + more
             + "} CreatorQuestionEditor { width: parent.width; question: written; focus: true } }");
        controller = view.rootObject()->findChild<SampleQuestion*>();
        return const_cast<CreatorQuestion&>(controller->data()); // only looked at
    }
    const CreatorQuestion& question() const { return controller->data(); }

    /// All items of a name that are to be seen, from top to bottom.
    QList<QQuickItem*> all(const char* name)
    {
        QList<QQuickItem*> found;
        collect(*view.contentItem(), QString::fromUtf8(name), found);
        return found;
    }
    bool hasKeyboard(const QQuickItem& item) const
    {
        const QQuickItem* focused = view.activeFocusItem();
        return focused && (focused == &item || item.isAncestorOf(focused));
    }
    void goTo(const QQuickItem& item)
    {
        for (int i = 0; i < 100 && !hasKeyboard(item); ++i)
            press(Qt::Key_Tab);
        EXPECT_TRUE(hasKeyboard(item)) << "the Tab key doesn't lead to " << item.objectName().toStdString();
    }
    void type(const QString& text)
    {
        for (const QChar letter : text)
            QTest::sendKeyEvent(QTest::Click, &view, Qt::Key(letter.toUpper().unicode()), letter, {});
    }
    void take(const Step& step, bool byMouse)
    {
        ASSERT_TRUE(comes([&] { return all(step.name).size() > std::max(step.which, 0); })) << step.name;
        const int first = std::max(step.which, 0), last = step.which == every ? int(all(step.name).size()) - 1 : first;
        for (int i = first; i <= last; ++i) {
            const auto wanted = [&]() -> const QQuickItem& { return *all(step.name).at(i); }; // a list may make it anew
            if (byMouse) { // near the start of an item, where a text begins
                look();
                const QPointF place(std::min(wanted().width() / 2, 20.0), wanted().height() / 2);
                QTest::mouseClick(&view, Qt::LeftButton, {}, wanted().mapToScene(place).toPoint());
            } else {
                goTo(wanted());
            }
            if (step.text)
                type(QString::fromUtf8(step.text) + (step.which == every ? QString::number(i + 1) : QString()));
            else if (!byMouse)
                press(Qt::Key_Space);
        }
    }

    /// Writes a question of each of these kinds from nothing, by mouse and by the keyboard alone, until it can be
    /// tried.
    void writeEach(const QList<std::pair<const char*, QList<Step>>>& kinds)
    {
        for (const bool byMouse : {true, false})
            for (const auto& [kind, steps] : kinds) {
                open(kind);
                for (const Step& step : steps)
                    take(step, byMouse);
                EXPECT_EQ(QuestionTrial(question()).problem().value_or(QString()).toStdString(), "")
                    << kind << (byMouse ? " by mouse" : " by keyboard");
            }
    }

    SampleQuestion* controller = nullptr;

private:
    static void collect(const QQuickItem& parent, const QString& name, QList<QQuickItem*>& found)
    {
        for (QQuickItem* child : parent.childItems()) {
            if (child->isVisible() && child->objectName() == name)
                found.append(child);
            else if (child->isVisible())
                collect(*child, name, found);
        }
    }
};
