/*
 * Turns questions into sets of separate texts plus picture blobs, reads them back and compares the
 * results. Two questions count as equal here if they encode to the same texts, so most tests
 * encode twice under one shared id and compare. The others change a single text or flag and expect
 * encoding, decoding or the reading of hashes to refuse it. A text has exactly one accepted form,
 * which lets studios compare drafts text by text.
 */
#include "drafts/DraftModule.h"
#include "questions/AssetFolder.h"

#include "support/Pictures.h"
#include "support/SampleProject.h"

#include <gmock/gmock.h>

#include <QTemporaryDir>

using namespace Qt::StringLiterals;

namespace {

// The id is part of each text's key, so two encodings can be compared only if they were made with
// the same one.
const QUuid id = QUuid::createUuid();

DraftTexts textsOf(const CreatorQuestion& question) { return DraftModule::encode(question, id).value().texts; }

/// The question as it is read after the program was closed.
CreatorQuestion reopened(const CreatorQuestion& question)
{
    static const QTemporaryDir place; // its pictures stay in their files
    AssetFolder written{place.path()};
    const std::string document = records::write(question, records::Context(written)).value();
    // A second folder object on the same path, so that reading has to rely on what is on disk and
    // not on anything the writing object still holds.
    AssetFolder read{place.path()};
    return records::read<CreatorQuestion>(document, records::Context(read)).value();
}

CreatorQuestion cloze(const QString& prompt, std::initializer_list<qint64> words)
{
    // Builds a question whose gaps are given as word positions in the prompt, counted from 0: in
    // "Die Elbe ist lang" position 1 is "Elbe" and 3 is "lang".
    CreatorQuestion question(CreatorQuestionModule::cloze);
    question.setPrompt(prompt);
    for (const qint64 word : words)
        question.gaps.append({QUuid::createUuid(), word, {}});
    return question;
}

} // namespace

TEST(DraftModule, Decode_EachKind_GivesTheSameQuestion)
{
    for (const auto& kind : CreatorQuestionModule::allCases()) {
        CreatorQuestion question = filledQuestion(kind);
        question.image = picture(Qt::red);
        const auto encoded = DraftModule::encode(question, id).value();
        DraftMedia media(encoded.blobs);
        const auto decoded = DraftModule::decode(encoded.texts, id, media);
        ASSERT_TRUE(decoded) << question.title().toStdString();
        // The texts name a picture only by its hash, so the picture itself is compared separately
        // below.
        EXPECT_EQ(textsOf(*decoded), encoded.texts);
        EXPECT_EQ(decoded->image.picture(), question.image.picture());
        EXPECT_EQ(DraftModule::hashes(encoded.texts.at({id, {DraftField::module}})), QStringList(encoded.blobs.keys()));
    }
}

TEST(DraftModule, Encode_OneEdit_ChangesOneText)
{
    const CreatorQuestion before = filledQuestion(CreatorQuestionModule::multipleChoice);
    // Applies the edit to a copy and returns the kinds of the texts that differ. An edit must not
    // add a field, because at() throws for one that the question did not have before.
    const auto changed = [&](const auto& edit) {
        CreatorQuestion after = before;
        edit(after);
        std::vector<DraftField::Kind> changed;
        for (const auto& [field, text] : textsOf(after))
            if (textsOf(before).at(field) != text)
                changed.push_back(field.part.kind);
        return changed;
    };
    using testing::ElementsAre;
    EXPECT_THAT(changed([](auto& q) { q.setPrompt(u"Neu"_s); }), ElementsAre(DraftField::prompt));
    EXPECT_THAT(changed([](auto& q) { q.hint = u"Neu"_s; }), ElementsAre(DraftField::hint));
    EXPECT_THAT(changed([](auto& q) { q.seconds = 99; }), ElementsAre(DraftField::seconds));
    EXPECT_THAT(changed([](auto& q) { q.answers[1].text = u"Neu"_s; }), ElementsAre(DraftField::answer));
    EXPECT_THAT(changed([](auto& q) { q.answers[1].correct = true; }), ElementsAre(DraftField::solution));
    // The solution text tells which answers are correct; this sample solution is kept in the
    // module text instead.
    EXPECT_THAT(changed([](auto& q) { q.solution.primary = u"Neu"_s; }), ElementsAre(DraftField::module));
}

TEST(DraftModule, Encode_ProjectOpenedAgain_GivesTheSameTexts)
{
    // Each picture has something that storing may alter: resolution, embedded text, transparency
    // or an unusual pixel format. The module text names the picture by hash, so if it encoded
    // differently after reopening, merely opening a project would look like an edit.
    QImage photo(40, 30, QImage::Format_RGB32);
    photo.fill(Qt::darkCyan);
    photo.setDotsPerMeterX(12'000);
    photo.setText(u"Ort"_s, u"Zuhause"_s);
    QImage glass(40, 30, QImage::Format_ARGB32_Premultiplied);
    // Premultiplied colours are rounded: red 200 at alpha 77 is stored as 60, which turns back
    // into about 199.
    glass.fill(QColor(200, 100, 50, 77));
    const QImage grey = photo.convertToFormat(QImage::Format_Grayscale8);
    const QImage few = photo.convertToFormat(QImage::Format_Indexed8);
    const QImage fine = photo.convertToFormat(QImage::Format_RGBA64);
    for (const QImage& image : {photo, glass, grey, few, fine, photo.convertToFormat(QImage::Format_RGB888)}) {
        CreatorQuestion question = filledQuestion(CreatorQuestionModule::singleChoice);
        question.image = image;
        EXPECT_EQ(textsOf(reopened(question)), textsOf(question)) << image.format();
    }
}

TEST(DraftModule, Encode_WhatOthersCouldNotRead_IsRefused)
{
    CreatorQuestion single = filledQuestion(CreatorQuestionModule::singleChoice);
    single.answers[0].correct = true;
    EXPECT_TRUE(DraftModule::encode(single, id));
    single.answers[1].correct = true;
    EXPECT_FALSE(DraftModule::encode(single, id));

    CreatorQuestion timed = filledQuestion(CreatorQuestionModule::freeText);
    // Both bounds belong to the range: 5 and 3600 seconds are taken, 4 and 3601 are not.
    for (const auto& [seconds, taken] : {std::pair(4, false), {5, true}, {3600, true}, {3601, false}}) {
        timed.seconds = seconds;
        EXPECT_EQ(DraftModule::encode(timed, id).has_value(), taken) << seconds;
    }

    EXPECT_TRUE(DraftModule::encode(cloze(u"Die Elbe ist lang"_s, {1, 3}), id));
    EXPECT_FALSE(DraftModule::encode(cloze(u"Die Elbe ist lang"_s, {1, 1}), id));
    // The four words have positions 0 to 3, so 4 lies behind the last one.
    EXPECT_FALSE(DraftModule::encode(cloze(u"Die Elbe ist lang"_s, {4}), id));
}

TEST(DraftModule, Decode_TextsInAnotherForm_AreRefused)
{
    const DraftTexts texts = textsOf(cloze(u"Die Elbe ist lang"_s, {1}));
    // Decodes the sample with one text replaced. Without a text the field is removed altogether,
    // which differs from a field that holds an empty text.
    const auto decodes = [&](DraftField::Part part, const std::optional<QString>& text) {
        DraftTexts changed = texts;
        if (text)
            changed[{id, part}] = *text;
        else
            changed.erase({id, part});
        DraftMedia media;
        return DraftModule::decode(changed, id, media).has_value();
    };
    EXPECT_TRUE(decodes({DraftField::seconds}, u"60"_s));
    // "060" is the same number as the accepted "60" but not its one form, and 4 is below the
    // shortest time.
    for (const QString& seconds : {u"060"_s, u"4"_s, u""_s, u"x"_s})
        EXPECT_FALSE(decodes({DraftField::seconds}, seconds));
    EXPECT_FALSE(decodes({DraftField::hint}, {}));
    EXPECT_FALSE(decodes({DraftField::solution}, uuidText(id).toLower()));
    // JSON permits the blank at the end, so this shows that the text is held to its exact form and
    // not just to its meaning.
    EXPECT_FALSE(decodes({DraftField::module}, texts.at({id, {DraftField::module}}) + u' '));
    EXPECT_FALSE(decodes({DraftField::module}, u"{\"question\":{\"answers\":[]}}"_s));
    EXPECT_FALSE(decodes({DraftField::prompt}, u"Die Oder ist lang"_s)); // its gaps are still to come
}

TEST(DraftModule, Hashes_OnlySortedDigests_AreTaken)
{
    const QString a(64, u'a'), b(64, u'b');
    const auto hashes = [](const QStringList& named) {
        // The pattern brings the outer quotes and join the inner ones, so {a, b} becomes
        // ["a…","b…"]. An empty list would give [""], which is why the cases without hashes are
        // written out below.
        return DraftModule::hashes(u"{\"mediaHashes\":[\"%1\"]}"_s.arg(named.join(u"\",\""_s)));
    };
    EXPECT_EQ(hashes({a, b}), QStringList({a, b}));
    EXPECT_FALSE(hashes({b, a}));
    EXPECT_FALSE(hashes({a, a}));
    EXPECT_FALSE(hashes({a.toUpper()}));
    EXPECT_FALSE(hashes({a + u'\n'}));
    EXPECT_FALSE(DraftModule::hashes(u"{}"_s));
    // Well-formed JSON with an empty list, but 18 characters and 262,144 blanks make it 262,162
    // characters long.
    EXPECT_FALSE(DraftModule::hashes(u"{\"mediaHashes\":[]}"_s + QString(262'144, u' ')));
}
