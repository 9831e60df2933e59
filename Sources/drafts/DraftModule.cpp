/*
 * Takes a question apart by writing it as a document, giving prompt, hint, seconds, solution and
 * answers texts of their own and leaving the rest to the text "module". A cloze gets a further
 * text that holds its prompt and gaps together. Decoding goes the other way: it completes the
 * module document with empty values, reads a question from it and sets the single texts. It then
 * encodes the result once more and accepts it only if the same texts come out, so encode decides
 * what is valid in both directions.
 */
#include "drafts/DraftModule.h"

#include "platform/ClosedRange.h"
#include "Records/ParsedValue.h"

#include <QRegularExpression>

namespace DraftModule {

namespace {

using records::Member;
using records::Value;

constexpr qsizetype largestText = 262'144; ///< bytes of a text that is a document itself
constexpr ClosedRange<qint64> playTime{5, 3600};

using Fault = tl::unexpected<DraftFailure>;
const Fault invalid(DraftFailure::invalidSnapshot);

using Members = std::vector<Member>;

// Such a value only points to the members, which have to stay alive and in place as long as it is
// used.
Value object(const Members& members) { return Value(std::span<const Member>(members)); }
Value list(const std::vector<Value>& items) { return Value(std::span<const Value>(items)); }

Members without(const Value& object, const std::vector<std::string_view>& keys)
{
    Members members;
    for (const Member& member : object.members())
        if (std::find(keys.begin(), keys.end(), member.key) == keys.end())
            members.push_back(member);
    return members;
}

// The members to add must have keys that the object lacks, as none is replaced here. Sorting by
// key puts them in a fixed order among the others.
Members with(const Value& object, Members members)
{
    members.insert(members.end(), object.members().begin(), object.members().end());
    std::sort(members.begin(), members.end(), [](const Member& a, const Member& b) { return a.key < b.key; });
    return members;
}

/// A question's document in which every answer is changed.
class Rewritten
{
public:
    Rewritten(Members question, const auto& change) : m_question(std::move(question))
    {
        const auto answers =
            std::find_if(m_question.begin(), m_question.end(), [](const Member& m) { return m.key == "answers"; });
        // A question without a list of answers is kept as it is.
        if (answers == m_question.end() || answers->value.kind() != records::Kind::list)
            return;
        for (const Value& answer : answers->value.items())
            m_answers.push_back(change(answer));
        // The items point to the answers' members, so they are made only when no more answers are
        // added.
        m_items.resize(m_answers.size());
        std::transform(m_answers.begin(), m_answers.end(), m_items.begin(), object);
        answers->value = list(m_items);
    }
    Rewritten(const Rewritten&) = delete; // values point into it
    Rewritten& operator=(const Rewritten&) = delete;

    Value value() const { return object(m_question); }

private:
    Members m_question;
    std::vector<Members> m_answers;
    std::vector<Value> m_items;
};

DraftResult<QString> textOf(const Members& members)
{
    const auto text = records::write(object(members));
    // The limit is for UTF-8 bytes, as in parsed, so that what is written here isn't too large to
    // be read there.
    if (!text || qsizetype(text->size()) > largestText)
        return invalid;
    return QString::fromStdString(*text);
}

DraftResult<records::Document> parsed(const QString& text)
{
    const QByteArray bytes = text.toUtf8();
    if (bytes.size() > largestText)
        return invalid;
    auto document = records::parse({bytes.constData(), std::size_t(bytes.size())});
    if (!document || document->root().kind() != records::Kind::object)
        return invalid;
    return std::move(*document);
}

QString lowerText(const QUuid& id) { return id.toString(QUuid::WithoutBraces); }

QString correctAnswers(const CreatorQuestion& question)
{
    QStringList correct;
    for (const auto& answer : question.answers)
        if (answer.correct)
            correct.append(lowerText(answer.id));
    // Sorted, so that the order of the answers makes no difference: if the answers b and a are
    // correct, the text is "a,b" either way.
    correct.sort();
    return correct.join(u',');
}

bool encodable(const CreatorQuestion& question)
{
    // An answer's id is the key of its text, so two answers with one id would share a text.
    QSet<QUuid> ids;
    for (const auto& answer : question.answers)
        ids.insert(answer.id);
    const bool single = question.module == CreatorQuestionModule::singleChoice;
    // A comma in the list means at least two correct answers, which a single choice can't have.
    // None at all is accepted.
    return ids.size() == question.answers.size() && playTime.contains(question.seconds)
           && !(single && correctAnswers(question).contains(u','));
}

/// Whether each gap has a word of its own. That it can be played is not asked: an author may be in the middle of it.
bool haveWords(const QList<QuizGap>& gaps, const QString& prompt)
{
    const qsizetype words = QuizGap::words(prompt).size();
    QSet<qint64> taken;
    // A gap outside the prompt or on a word already taken leaves the set smaller than the list.
    // With four words, gaps at 0 and 3 pass, while 3 and 3 or a single 4 don't.
    for (const QuizGap& gap : gaps)
        if (gap.index >= 0 && gap.index < words)
            taken.insert(gap.index);
    return taken.size() == gaps.size();
}

/// The text "module": the question without what has texts of its own, or one edit would change two of them.
DraftResult<QString> moduleText(const CreatorQuestion& question, const Value& document, const DraftMedia::Blobs& blobs)
{
    std::vector<std::string_view> others{"prompt", "hint", "seconds"};
    // Other kinds of question have no text "cloze", so their gaps stay in this one.
    if (question.module == CreatorQuestionModule::cloze)
        others.push_back("gaps");
    const Rewritten rest(without(document, others), [](const Value& answer) {
        return without(answer, {"text", "correct"});
    });

    std::vector<std::string> digests;
    for (const QString& digest : blobs.keys())
        digests.push_back(digest.toStdString());
    // hashes() takes only a rising list. The strings are complete and sorted before the values are
    // made, which point into them.
    std::sort(digests.begin(), digests.end());
    std::vector<Value> hashes;
    for (const std::string& digest : digests)
        hashes.push_back(Value(std::string_view(digest)));
    return textOf({{"mediaHashes", list(hashes)}, {"question", rest.value()}});
}

/// Reads the text "module", with nothing in place of what has texts of its own.
DraftResult<CreatorQuestion> rest(const QString& module, DraftMedia& media)
{
    const auto document = parsed(module);
    const Value* question = document ? document->root().find("question") : nullptr;
    if (!question || question->kind() != records::Kind::object)
        return invalid;

    const Value empty{std::string_view("")};
    Members others{{"prompt", empty}, {"hint", empty}, {"seconds", Value(std::int64_t(0))}};
    // Only the module text of a cloze lacks its gaps. Added to one that has them, the key would
    // stand there twice.
    if (!question->find("gaps"))
        others.push_back({"gaps", Value(std::span<const Value>())});
    const Rewritten whole(with(*question, others), [&](const Value& answer) {
        return with(answer, {{"text", empty}, {"correct", Value(false)}});
    });
    auto read = records::read<CreatorQuestion>(whole.value(), records::Context(media));
    if (!read)
        return invalid;
    return std::move(*read);
}

std::optional<QString> find(const DraftTexts& texts, const QUuid& id, const DraftField::Part& part)
{
    const auto found = texts.find({id, part});
    return found == texts.end() ? std::nullopt : std::optional(found->second);
}

struct Cloze {
    QString prompt;
    QList<QuizGap> gaps;
    static const records::Description<Cloze>& description()
    {
        static const records::Description<Cloze> fields{records::field<&Cloze::prompt>("prompt"),
                                                        records::field<&Cloze::gaps>("gaps")};
        return fields;
    }
};

std::optional<Cloze> clozeOf(const QString& text)
{
    const auto document = parsed(text);
    auto cloze = document ? records::read<Cloze>(document->root()) : tl::unexpected(records::Refusal());
    return cloze ? std::optional(std::move(*cloze)) : std::nullopt;
}

} // namespace

DraftResult<Encoded> encode(const CreatorQuestion& question, const QUuid& id)
{
    if (!encodable(question))
        return invalid;
    DraftMedia media;
    // Writing the question also collects its pictures and clips in media, so the blobs are taken
    // only afterwards.
    const auto written = records::write(question, records::Context(media));
    if (!written)
        return Fault(DraftFailure::unreadableMedia);
    const records::Document document = records::parse(*written).value();

    Encoded encoded{{}, media.blobs()};
    const auto put = [&](DraftField::Part part, const QString& text) {
        encoded.texts.emplace(DraftField{id, part}, text);
    };
    put({DraftField::prompt}, question.prompt());
    put({DraftField::hint}, question.hint);
    put({DraftField::seconds}, QString::number(question.seconds));
    put({DraftField::solution}, correctAnswers(question));
    for (const auto& answer : question.answers)
        put({DraftField::answer, answer.id}, answer.text);

    const auto module = moduleText(question, document.root(), encoded.blobs);
    if (!module)
        return invalid;
    put({DraftField::module}, *module);
    if (question.module == CreatorQuestionModule::cloze) {
        const auto cloze = records::write(Cloze{question.prompt(), question.gaps});
        // clozeOf would refuse a larger text, so none is given out here.
        if (!cloze || qsizetype(cloze->size()) > largestText || !haveWords(question.gaps, question.prompt()))
            return invalid;
        put({DraftField::cloze}, QString::fromStdString(*cloze));
    }
    return encoded;
}

DraftResult<CreatorQuestion> decode(const DraftTexts& texts, const QUuid& id, DraftMedia& media)
{
    // A missing text is read as empty and isn't noticed until the comparison at the end.
    const auto text = [&](DraftField::Part part) { return find(texts, id, part).value_or(QString()); };
    auto question = rest(text({DraftField::module}), media);
    if (!question)
        return question;

    question->hint = text({DraftField::hint});
    // What isn't a number becomes 0, which encode refuses as out of range. "030" becomes 30 and is
    // written as "30", so the comparison fails.
    question->seconds = text({DraftField::seconds}).toLongLong();
    if (question->module == CreatorQuestionModule::cloze) {
        const auto cloze = clozeOf(text({DraftField::cloze}));
        if (!cloze)
            return invalid;
        question->setPrompt(cloze->prompt); // before its gaps, which would follow its words
        question->gaps = cloze->gaps;
    } else {
        question->setPrompt(text({DraftField::prompt}));
    }
    const QStringList correct = text({DraftField::solution}).split(u',');
    for (auto& answer : question->answers) {
        answer.text = text({DraftField::answer, answer.id});
        answer.correct = correct.contains(lowerText(answer.id));
    }

    // Whatever is missing, unknown or written in another way shows here.
    const auto again = encode(*question, id);
    // For a cloze this also demands that "prompt" and "cloze" hold the same prompt, since only the
    // latter was read.
    return again && again->texts == texts ? question : invalid;
}

DraftResult<QStringList> hashes(const QString& module)
{
    const auto document = parsed(module);
    const Value* named = document ? document->root().find("mediaHashes") : nullptr;
    const auto hashes = named ? records::read<QStringList>(*named) : tl::unexpected(records::Refusal());
    static const QRegularExpression digest(QStringLiteral("\\A[0-9a-f]{64}\\z"));
    const auto isDigest = [](const QString& text) { return digest.match(text).hasMatch(); };
    // Finds neighbours that don't rise, so a list out of order or with a digest twice is refused.
    // An empty list passes.
    if (!hashes || !std::all_of(hashes->begin(), hashes->end(), isDigest)
        || std::adjacent_find(hashes->begin(), hashes->end(), std::greater_equal()) != hashes->end())
        return invalid;
    return *hashes;
}

std::optional<QString> promptIn(const QString& cloze)
{
    const auto read = clozeOf(cloze);
    return read ? std::optional(read->prompt) : std::nullopt;
}

} // namespace DraftModule
