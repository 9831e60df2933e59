/*
 * Answers what an editor or player screen needs to know about a module: its texts, category, clip
 * and traits, and how it is stored. Most answers come from looking into the variant, either by
 * visiting it or by asking for one family with as(). The codec at the end turns a module into an
 * object and back, and depends on the family names having the same order as the alternatives of
 * Module::Kind.
 */
#include "questions/CreatorQuestionModule.h"

#include "platform/RecordTypes.h"

using namespace Qt::StringLiterals;
using Module = CreatorQuestionModule;

// The second column is the key under which the codec stores a plain kind, so a changed name no
// longer matches stored questions. The last column, the placeholder, is left out where a row has
// none of its own.
template <>
struct records::Names<Module::Plain> {
    static constexpr TitledKindRow<Module::Plain> table[] = {
        {Module::singleChoice, "singleChoice", u"Single Choice", u"largecircle.fill.circle", u"Eine richtige Antwort"},
        {Module::multipleChoice, "multipleChoice", u"Multiple Choice", u"checkmark.square",
         u"Mehrere richtige Antworten möglich"},
        {Module::trueFalse, "trueFalse", u"Wahr oder falsch", u"checkmark.circle", u"Aussage beurteilen",
         u"Aussage eingeben …"},
        {Module::freeText, "freeText", u"Freitext", u"text.cursor", u"Antwort eintippen"},
        {Module::cloze, "cloze", u"Lückentext", u"text.word.spacing", u"Wörter im Text markieren",
         u"Vollständigen Text eingeben …"},
        {Module::completion, "completion", u"Vervollständigen", u"ellipsis.rectangle", u"Eine Lücke ergänzen",
         u"Text vor der Lücke"},
        {Module::acronym, "acronym", u"Akronym", u"abc", u"Vollform einer Abkürzung", u"Abkürzung, z. B. NASA"},
        {Module::quote, "quote", u"Wer hat’s gesagt?", u"quote.bubble", u"Zitat und Urheber",
         u"Zitat ohne Anführungszeichen …"},
        {Module::wordRelation, "wordRelation", u"Synonym & Antonym", u"arrow.left.arrow.right",
         u"Gleiche oder gegenteilige Bedeutung", u"Ausgangswort"},
        {Module::definitions, "definitions", u"Definition zuordnen", u"rectangle.connected.to.line.below",
         u"Begriffspaare bilden", u"Aufgabenstellung (optional)"},
        {Module::distance, "distance", u"Entfernung schätzen", u"point.topleft.down.to.point.bottomright.curvepath",
         u"Zwei Orte und Distanz", u"Ort A"},
        {Module::estimateChain, "estimateChain", u"Schätzkette", u"ruler", u"Bis zu zehn Schätzfragen"},
    };
};

namespace {

const KindInfo& infoOf(const Module& module)
{
    // The info overload is picked by the type of the alternative. The return type has to be
    // spelled out: without it the lambda would return a copy, and the reference given back would
    // dangle.
    return std::visit([](auto kind) -> const KindInfo& { return info(kind); }, module.kind());
}

template <class Kind>
bool isOneOf(const Module& module, std::initializer_list<Kind> kinds)
{
    // A module of another family has no value here and gives false. All kinds of one call must
    // share a family, which is why some callers chain several calls.
    const auto kind = module.as<Kind>();
    return kind && std::find(kinds.begin(), kinds.end(), *kind) != kinds.end();
}

template <class Family>
void append(std::vector<Module>& modules)
{
    modules.insert(modules.end(), records::allCases<Family>.begin(), records::allCases<Family>.end());
}

} // namespace

const std::vector<Module>& Module::allCases()
{
    // Built once, on the first call, and shared from then on. Callers get a reference that stays
    // valid, with the kinds grouped by family in the order below.
    static const std::vector<Module> cases = [] {
        std::vector<Module> all;
        append<Plain>(all);
        append<QuizVisualKind>(all);
        append<QuizMediaKind>(all);
        append<QuizActivityKind>(all);
        append<QuizLogicKind>(all);
        append<QuizAnimeKind>(all);
        append<QuizCatalogKind>(all);
        // The lock came in with its family, so it has to be taken out after the families are
        // joined.
        std::erase(all, QuizLogicKind::lock);
        return all;
    }();
    return cases;
}

const QString& Module::title() const { return infoOf(*this).title; }
const QString& Module::symbol() const { return infoOf(*this).symbol; }
const QString& Module::detail() const { return infoOf(*this).detail; }
const QString& Module::placeholder() const { return infoOf(*this).placeholder; }

QuizCategory Module::category() const
{
    // One overload for each alternative of the variant: a family added to Kind without one here
    // stops the build.
    struct {
        QuizCategory operator()(Plain) const { return QuizCategory::text; }
        QuizCategory operator()(QuizVisualKind) const { return QuizCategory::visual; }
        QuizCategory operator()(QuizMediaKind) const { return QuizCategory::media; }
        QuizCategory operator()(QuizActivityKind) const { return QuizCategory::activity; }
        QuizCategory operator()(QuizLogicKind) const { return QuizCategory::logic; }
        QuizCategory operator()(QuizAnimeKind) const { return QuizCategory::anime; }
        QuizCategory operator()(QuizCatalogKind kind) const
        {
            // Catalogue kinds are split by their first scope alone, so the order of scopes
            // matters, and the list must not be empty.
            return scopes(kind).front() == QuizCatalogScope::music ? QuizCategory::music : QuizCategory::screen;
        }
    } category;
    return std::visit(category, m_kind);
}

std::optional<QuizMediaKind> Module::clipKind() const
{
    // The anime theme and the catalogue kinds are settled first, as they belong to other families
    // than the media kinds. What remains is a media kind itself, or nothing.
    if (*this == QuizAnimeKind::theme)
        return QuizMediaKind::audio;
    if (const auto kind = as<QuizCatalogKind>())
        return clip(*kind);
    return as<QuizMediaKind>();
}

bool Module::isExclusion() const { return isOneOf(*this, {QuizLogicKind::odd, QuizLogicKind::elimination}); }

bool Module::isMath() const { return isOneOf(*this, {QuizLogicKind::math, QuizLogicKind::lock}); }

bool Module::usesImageSlots() const
{
    // Each visual kind counts, whichever it is. From the anime, catalogue and activity families
    // only the picture kinds do.
    return as<QuizVisualKind>() || isExclusion() || *this == QuizActivityKind::pictures
           || *this == QuizAnimeKind::pictures || *this == QuizCatalogKind::pictures;
}

// Removing practice fields relies on this too: where it is false, the image beside the prompt is
// cleared.
bool Module::allowsPromptImage() const { return !wideEditor(); }

// Elements gets the wide editor without having image slots, and so loses the prompt image as well.
bool Module::wideEditor() const { return usesImageSlots() || *this == QuizLogicKind::elements; }

bool Module::offersMultiple() const
{
    return *this == QuizVisualKind::picture || *this == QuizAnimeKind::theme
           || isOneOf(*this, {QuizMediaKind::audio, QuizMediaKind::voice, QuizMediaKind::video, QuizMediaKind::sound})
           || isOneOf(*this, {QuizCatalogKind::soundtrack, QuizCatalogKind::director, QuizCatalogKind::composer,
                              QuizCatalogKind::song, QuizCatalogKind::artist, QuizCatalogKind::album});
}

bool Module::hasStandardPrompt() const
{
    return as<QuizMediaKind>() || as<QuizAnimeKind>() || as<QuizCatalogKind>()
           || isOneOf(*this, {QuizVisualKind::hotspot, QuizVisualKind::differences, QuizVisualKind::logo,
                              QuizVisualKind::sequence, QuizVisualKind::flag});
}

bool Module::basicChoice() const { return isOneOf(*this, {singleChoice, multipleChoice, trueFalse}); }

// Where this holds, answers can be neither added nor removed, and an empty list does not count as
// lacking answers.
bool Module::fixedChoices() const { return *this == trueFalse || *this == QuizLogicKind::fact; }

bool Module::requiresTextInput() const
{
    // For these kinds the answer list is emptied before practice, and the solution carries what is
    // expected.
    return isOneOf(*this, {freeText, cloze, completion, acronym}) || *this == QuizMediaKind::beats
           || isOneOf(*this, {QuizLogicKind::analogy, QuizLogicKind::anagram, QuizLogicKind::cipher,
                              QuizLogicKind::sequence, QuizLogicKind::crossword});
}

namespace {

// The members of the families, in the order of Module::Kind; a plain kind has a member of its own name.
constexpr std::string_view familyNames[] = {{}, "visual", "media", "activity", "logic", "anime", "catalog"};

// A record without fields, so a plain kind is stored as its name with an empty object, as in
// {"quote":{}}.
struct NoPayload {
    static const records::Description<NoPayload>& description()
    {
        static const records::Description<NoPayload> fields{};
        return fields;
    }
};

// Holds the kind of a family in a single member named _0, one level below the family name. That
// key is part of the stored form.
template <class Family>
struct Payload {
    Family kind{};
    static const records::Description<Payload>& description()
    {
        static const records::Description<Payload> fields{records::field<&Payload::kind>("_0")};
        return fields;
    }
};

// Index picks both the key and the type, so the two lists must stay in step: 4 is "logic" among
// the names and QuizLogicKind among the alternatives.
template <std::size_t Index>
bool readFamily(const records::Member& member, Module& into, records::Reader& reader)
{
    if (member.key != familyNames[Index])
        return false;
    Payload<std::variant_alternative_t<Index, Module::Kind>> payload;
    reader.readAt(member.key, member.value, payload);
    into = payload.kind;
    return true;
}

bool readKind(const records::Member& member, Module& into, records::Reader& reader)
{
    // Plain names are tried first, then the families until one matches. A key that fits none gives
    // false and changes nothing.
    if (const auto plain = records::named<Module::Plain>(member.key)) {
        NoPayload payload;
        reader.readAt(member.key, member.value, payload);
        into = *plain;
        return true;
    }
    return readFamily<1>(member, into, reader) || readFamily<2>(member, into, reader)
           || readFamily<3>(member, into, reader) || readFamily<4>(member, into, reader)
           || readFamily<5>(member, into, reader) || readFamily<6>(member, into, reader);
}

} // namespace

void records::Codec<Module>::read(const Value& value, Module& into, Reader& reader)
{
    reader.expect(value, Kind::object);
    int found = 0;
    // Each recognised member adds one. Unknown members are passed over, while none or two known
    // ones, such as "quote" beside "logic", are refused. By then the module may already hold the
    // last kind that was read.
    for (const Member& member : value.members())
        found += readKind(member, into, reader);
    if (found != 1)
        reader.refuse("Invalid number of keys found, expected one.");
}

void records::Codec<Module>::write(const Module& value, Writer& writer)
{
    writer.beginObject();
    // Plain kinds need their own branch because their entry in the family names is empty. The
    // visit still has to compile for them, though they don't reach it.
    if (const auto plain = value.as<Module::Plain>())
        writer.member(nameOf(*plain), NoPayload());
    else
        std::visit(
            [&]<class Family>(Family kind) { writer.member(familyNames[value.kind().index()], Payload<Family>{kind}); },
            value.kind());
    writer.endObject();
}
