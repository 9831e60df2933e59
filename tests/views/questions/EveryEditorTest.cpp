/*
 * Checks that an editor which has already shown a question reads, once another question of the
 * same kind replaces it, like an editor that was only ever given the second. Both stand side by
 * side, and read() turns each into lines of text that can be compared. The first question has to
 * be written and read before it is replaced, or there would be nothing old that could linger.
 */
#include "support/PlayableQuestion.h"
#include "support/QuestionEditorTest.h"

using namespace Qt::StringLiterals;

namespace {

class EveryEditor : public QuestionEditorTest
{
protected:
    /// What an editor shows and lets the author do, line by line, with all of its sections open.
    static std::string read(QQuickItem& editor)
    {
        std::string lines;
        for (QQuickItem* child : editor.childItems()) {
            if (!child->isVisible())
                continue;
            // Opened before the recursion below, so that what the section shows from then on is
            // read as well.
            if (child->metaObject()->indexOfProperty("expanded") >= 0)
                child->setProperty("expanded", true);
            if (const QString text = child->property("text").toString(); !text.isEmpty())
                lines += text.toStdString() + (child->isEnabled() ? "\n" : " (disabled)\n");
            lines += read(*child);
        }
        return lines;
    }
};

} // namespace

TEST_F(EveryEditor, OfAQuestionThatAnotherAuthorHasReplaced_IsAsIfItWereOpenedAnew)
{
    surroundings.setReducedMotion(true);
    for (const CreatorQuestionModule& kind : CreatorQuestionModule::allCases()) {
        show("Row { CreatorQuestionEditor { objectName: 'open'; width: 800; question: SampleQuestion {} }"
             "CreatorQuestionEditor { objectName: 'anew'; width: 800; question: SampleQuestion {} } }");
        QQuickItem &open = item("open"), &anew = item("anew");
        const auto write = [](const QQuickItem& editor, const CreatorQuestion& question) {
            editor.property("question").value<QuestionController*>()->show(question);
        };
        write(open, playableQuestion(kind));
        look();
        read(open);
        look();
        const CreatorQuestion other = playableQuestion(kind); // has rows of its own
        write(open, other);
        write(anew, other);
        ASSERT_TRUE(comes([&] { return read(open) == read(anew); })) << kind.title().toStdString();
    }
}
