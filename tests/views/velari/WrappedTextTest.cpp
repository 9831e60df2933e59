/*
 * Checks how text copes with a place that is too narrow. The first test lets the width of two
 * texts depend on their own content, changes room and text scale many times and expects no warning
 * from Qt. The second checks where VelariTextWidth::parted puts soft hyphens into German words.
 */
#include "support/QtWarnings.h"
#include "support/ViewTest.h"
#include "VelariUI/Typography/VelariTextWidth.h"

class WrappedTextTest : public ViewTest
{
};

TEST_F(WrappedTextTest, ATextAsWideAsItNeeds_InAnyRoom_SettlesAtOnce)
{
    // Both widths follow from the text itself, limited by the room. If wrapping in turn changed
    // the wanted width, the binding would run in a circle and Qt would warn of a loop.
    QQuickItem& page = show(R"(Item {
        id: page

        property real room: 400

        width: 400; height: 200

        VelariLabel {
            objectName: "label"
            width: Math.min(implicitWidth, page.room)
            text: "Klicke auf eine freie Kante, um den Ring anzufügen."
            symbol: "checkmark"
            wrapMode: Text.Wrap
        }
        Text {
            objectName: "text"
            width: Math.min(VelariTextWidth.of(text, font), page.room)
            text: "Hier passt kein Ring.\nProbiere eine andere Stelle."
            font: VelariTypography.detail
            wrapMode: Text.Wrap
        }
    })");
    // The text has one line break of its own, so a third line would mean that it was wrapped.
    EXPECT_EQ(item("text").property("lineCount"), 2) << "nothing is wrapped that has its room";
    QtWarnings warnings;
    for (int size = 10; size < 30; ++size) {
        surroundings.setTextScale(size / 13.0);
        // The room jumps about instead of growing evenly: step 5 gives 50 + 385 = 435, step 6
        // gives 50 + 462 % 400 = 112.
        for (int step = 0; step < 60; ++step)
            page.setProperty("room", 50 + step * 77 % 400);
    }
    EXPECT_EQ(warnings.take(), "");
}

TEST_F(WrappedTextTest, AWordWiderThanItsPlace_IsPartedBetweenSyllables)
{
    const QFont font;
    // Takes the width in letters n, so the cases hold for whatever default font is there, and
    // shows soft hyphens as bars.
    const auto parted = [&](const QString& text, double letters) {
        const double width = letters * VelariTextWidth::of(QStringLiteral("n"), font);
        return VelariTextWidth::parted(text, font, width).replace(QChar(QChar::SoftHyphen), u'|').toStdString();
    };
    EXPECT_EQ(parted("Die Sprache der Naturwissenschaften", 10), "Die Sprache der Natur|wis|sen|schaf|ten");
    EXPECT_EQ(parted("Fläche, Dreiecksflächen", 6), "Fläche, Drei|ecks|flä|chen");
    EXPECT_EQ(parted("Naturwissenschaften", 40), "Naturwissenschaften") << "it has its room";
    // Each word is its own expected result: the bars are taken out, and at a width of one letter
    // they must all come back. "Staubecken" can be read as two different compounds and stays
    // whole.
    for (const char* word :
         {"Haus|auf|gabe", "KLAS|SEN|AR|BEIT", "Donau|dampf|schiff|fahrt", "Prim|zahl|zer|le|gung", "Pho|to|syn|these",
          "Lern|stands|er|he|bung", "Text|auf|ga|ben", "Zei|len|um|bruch", "Stra|ßen|bahn", "Staubecken"})
        EXPECT_EQ(parted(QString::fromUtf8(word).remove(u'|'), 1), word);
    EXPECT_EQ(parted("Schüler:innenvertretung, www.beispielschule.de/Arbeitsblaetter, lehrerzimmer@example.org", 4),
              "Schüler:innen|ver|tre|tung, www.beispielschule.de/Arbeitsblaetter, lehrerzimmer@example.org")
        << "an address takes no hyphens";
    EXPECT_EQ(parted("Rhythmisch 123456789012 Strengstens", 4), "Rhyth|misch 123456789012 Strengs|tens");
}
