/*
 * Checks what choosing a catalogue item does to a question: which spellings the solution takes,
 * where the correct answer lands and which wrong answers are offered. The item passes through
 * selectCatalogItem, which fills the solution, the choices or the number by the question's kind.
 * Wrong choices are then suggested in a separate step, and setCatalogSolution is also tried
 * directly.
 */
#include "questions/catalog/CatalogQuestion.h"

#include <gmock/gmock.h>

using namespace Qt::StringLiterals;
using testing::ElementsAre;

namespace {

QuizCatalogItem film(const QString& id, const QString& title, const QList<QString>& aliases = {})
{
    return {.id = id, .title = title, .aliases = aliases};
}

// Marks a correct answer with an asterisk, so one list shows both the texts and their marks.
QList<QString> choices(const CreatorQuestion& question)
{
    QList<QString> texts;
    for (const auto& answer : question.answers)
        texts.append(answer.correct ? u'*' + answer.text : answer.text);
    return texts;
}

QList<QString> spellings(const CreatorQuestion& question)
{
    QList<QString> texts{question.solution.primary};
    for (const auto& variant : question.solution.alternatives)
        texts.append(variant.text);
    return texts;
}

} // namespace

TEST(CatalogQuestion, SelectItem_TitleKind_TakesTitlesAndOffersTheOtherResults)
{
    CreatorQuestion question(QuizCatalogKind::scene);
    // This choice equals the title but for case and spaces. It has to be emptied once the title
    // becomes the correct answer, or the same answer would stand there twice.
    question.answers[2].text = u" DAS boot"_s;
    const auto chosen = film(u"1"_s, u"Das Boot"_s, {u"das boot "_s, u"The Boat"_s});
    selectCatalogItem(question, chosen, QuizCatalogScope::movie,
                      {film(u"2"_s, u"Heimat"_s), chosen, film(u"3"_s, u"Metropolis"_s)});
    EXPECT_THAT(spellings(question), ElementsAre(u"Das Boot"_s, u"The Boat"_s));
    EXPECT_THAT(choices(question), ElementsAre(u"*Das Boot"_s, QString(), QString(), QString()));
    EXPECT_THAT(question.catalog.candidates, ElementsAre(u"Heimat"_s, u"Metropolis"_s));
}

TEST(CatalogQuestion, SelectItem_Actor_AsksForTheFirstNamedRole)
{
    CreatorQuestion question(QuizCatalogKind::actor);
    QuizCatalogItem series = film(u"1"_s, u"Die Serie"_s);
    // Ada's role is blank, so Ben's is the first named one. Cleo plays the same role in other case
    // and becomes a second spelling of the solution.
    series.cast = {
        {u"Ada"_s, u" "_s}, {u"Ben"_s, u"Die Maus"_s}, {u"Cleo"_s, u"die maus"_s}, {u"Dora"_s, u"Die Katze"_s}};
    selectCatalogItem(question, series, QuizCatalogScope::series, {});
    EXPECT_EQ(question.catalog.role, u"Die Maus"_s);
    EXPECT_THAT(spellings(question), ElementsAre(u"Ben"_s, u"Cleo"_s));

    // Only Ada and Dora are left as wrong answers, so the fourth choice stays empty. The matcher
    // ignores the order, as the places depend on the generator.
    QRandomGenerator random(1);
    suggestCatalogChoices(question, random);
    EXPECT_THAT(choices(question), testing::UnorderedElementsAre(u"*Ben"_s, u"Ada"_s, u"Dora"_s, QString()))
        << "who plays the role is no wrong answer";
}

TEST(CatalogQuestion, SelectItem_NumericKind_FillsTheNumberAlone)
{
    CreatorQuestion question(QuizCatalogKind::runtime);
    QuizCatalogItem item = film(u"1"_s, u"Das Boot"_s);
    item.year = 1981;
    selectCatalogItem(question, item, QuizCatalogScope::movie, {});
    // The year is known but not the minutes, and a runtime question must not take one for the
    // other.
    EXPECT_EQ(question.catalog.value, QString());
    item.minutes = 149;
    selectCatalogItem(question, item, QuizCatalogScope::movie, {});
    EXPECT_EQ(question.catalog.value, u"149"_s);
    EXPECT_EQ(question.solution.primary, QString());

    // A question that is not of a catalogue kind is left without an item.
    CreatorQuestion other(QuizVisualKind::picture);
    selectCatalogItem(other, item, QuizCatalogScope::movie, {});
    EXPECT_FALSE(other.catalog.item);
}

TEST(CatalogQuestion, SetSolution_MarkedAnswer_KeepsItsPlace)
{
    CreatorQuestion question(QuizCatalogKind::director);
    question.answers[0].text = u"Neun"_s;
    question.answers[2].correct = true;
    // Of nine names, the first becomes the primary spelling and six more the alternatives. "Neun"
    // is beyond those seven, yet the choice that holds it is emptied too.
    const auto names = u"Eins,Zwei,Drei,Vier,Fünf,Sechs,Sieben,Acht,Neun"_s.split(u',');
    setCatalogSolution(question, names);
    EXPECT_EQ(spellings(question).size(), 7);
    EXPECT_THAT(choices(question), ElementsAre(QString(), QString(), u"*Eins"_s, QString()));
    // Blank names leave no solution, so the marked answer loses both its text and its mark.
    setCatalogSolution(question, {u" "_s});
    EXPECT_THAT(choices(question), ElementsAre(QString(), QString(), QString(), QString()));
}
