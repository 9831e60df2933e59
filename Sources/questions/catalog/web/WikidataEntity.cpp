#include "questions/catalog/web/WikidataEntity.h"

#include "questions/catalog/web/CatalogAnswers.h"

#include <span>

using namespace Qt::StringLiterals;

/// A text or an object.
template <>
struct records::Codec<WikidataEntity::Value> {
    using Type = WikidataEntity::Value;
    static const Description<Type>& parts()
    {
        static const Description<Type> fields{
            field<&Type::id>("id"),         field<&Type::text>("text"),
            field<&Type::time>("time"),     field<&Type::precision>("precision"),
            field<&Type::amount>("amount"), field<&Type::unit>("unit"),
        };
        return fields;
    }
    static void read(const Value& value, Type& into, Reader& reader)
    {
        if (value.kind() == Kind::text)
            reader.read(value, into.plain);
        else
            parts().read(value, into, reader);
    }
    static void write(const Type& value, Writer& writer) { parts().write(value, writer); }
    static bool same(const Type& a, const Type& b) { return a.plain == b.plain && parts().same(a, b); }
};

namespace {

using Entity = WikidataEntity;

constexpr QStringView films[] = {u"Q11424", u"Q24869", u"Q93204", u"Q506240", u"Q202866", u"Q29168811", u"Q24862"};
constexpr QStringView compositions[] = {u"Q105543609", u"Q2188189"};
constexpr QStringView albums[] = {u"Q482994", u"Q208569", u"Q222910", u"Q209939"};
constexpr QStringView song = u"Q7366";

constexpr qint64 toTheYear = 9; // precision of a time

bool isAny(const QList<QString>& ids, std::span<const QStringView> of)
{
    return std::any_of(of.begin(), of.end(), [&ids](QStringView one) { return ids.contains(one); });
}

/// Minutes of one of these units; 0 for others.
double minutesIn(const QString& unit)
{
    const QString id = unit.section(u'/', -1, -1, QString::SectionSkipEmpty);
    return id == u"Q7727" ? 1 : id == u"Q11574" ? 1.0 / 60 : id == u"Q25235" ? 60 : 0;
}

std::optional<qint64> minutesOf(const Entity::Statement& statement)
{
    const Entity::Value value = statement.mainsnak.datavalue.value_or(Entity::DataValue()).value;
    const double minutes = value.amount.value_or(QString()).toDouble() * minutesIn(value.unit.value_or(QString()));
    return minutes >= 0.5 && minutes < 1e9 ? std::optional<qint64>(std::llround(minutes)) : std::nullopt;
}

} // namespace

const records::Description<Entity::DataValue>& Entity::DataValue::description()
{
    static const records::Description<DataValue> fields{records::field<&DataValue::value>("value")};
    return fields;
}

const records::Description<Entity::Snak>& Entity::Snak::description()
{
    static const records::Description<Snak> fields{records::field<&Snak::datavalue>("datavalue")};
    return fields;
}

const records::Description<Entity::Qualifiers>& Entity::Qualifiers::description()
{
    static const records::Description<Qualifiers> fields{
        records::defaulted<&Qualifiers::character>("P453"),
        records::defaulted<&Qualifiers::characterName>("P4633"),
    };
    return fields;
}

const records::Description<Entity::Statement>& Entity::Statement::description()
{
    static const records::Description<Statement> fields{
        records::field<&Statement::rank>("rank"),
        records::field<&Statement::mainsnak>("mainsnak"),
        records::defaulted<&Statement::qualifiers>("qualifiers"),
    };
    return fields;
}

const records::Description<Entity::Claims>& Entity::Claims::description()
{
    static const records::Description<Claims> fields =
        records::Description<Claims>{
            records::defaulted<&Claims::instance>("P31"),      records::defaulted<&Claims::form>("P7937"),
            records::defaulted<&Claims::title>("P1476"),       records::defaulted<&Claims::publication>("P577"),
            records::defaulted<&Claims::duration>("P2047"),    records::defaulted<&Claims::director>("P57"),
            records::defaulted<&Claims::composer>("P86"),      records::defaulted<&Claims::cast>("P161"),
            records::defaulted<&Claims::performer>("P175"),    records::defaulted<&Claims::partOf>("P361"),
            records::defaulted<&Claims::publishedIn>("P1433"), records::defaulted<&Claims::genre>("P136"),
        }
            .afterReading([](Claims& claims, records::Reader&) {
                for (Statements* statements : {&claims.instance, &claims.form, &claims.title, &claims.publication,
                                               &claims.duration, &claims.director, &claims.composer, &claims.cast,
                                               &claims.performer, &claims.partOf, &claims.publishedIn, &claims.genre})
                    statements->removeIf([](const Statement& statement) { return statement.rank == u"deprecated"; });
            });
    return fields;
}

const records::Description<Entity::Label>& Entity::Label::description()
{
    static const records::Description<Label> fields{records::field<&Label::value>("value")};
    return fields;
}

const records::Description<Entity>& Entity::description()
{
    static const records::Description<Entity> fields{
        records::defaulted<&Entity::labels>("labels"),
        records::defaulted<&Entity::descriptions>("descriptions"),
        records::defaulted<&Entity::aliases>("aliases"),
        records::defaulted<&Entity::claims>("claims"),
    };
    return fields;
}

std::optional<QString> Entity::preferred(const std::map<QString, Label>& texts)
{
    for (const QString& language : {u"de"_s, u"en"_s})
        if (const auto text = texts.find(language); text != texts.end())
            return text->second.value;
    return std::nullopt;
}

QList<QString> Entity::ids(const Statements& claims, qsizetype limit)
{
    QList<QString> ids;
    for (const Statement& claim : claims)
        if (const auto id = claim.mainsnak.id())
            ids.append(*id);
    return distinct(ids).mid(0, limit);
}

bool Entity::isFilm() const { return isAny(ids(claims.instance), films); }

bool Entity::isSong() const
{
    const QList<QString> instances = ids(claims.instance);
    return instances.contains(song) || (isAny(instances, compositions) && ids(claims.form).contains(song));
}

bool Entity::isAlbum() const { return isAny(ids(claims.instance), albums); }

std::optional<qint64> Entity::year() const
{
    std::optional<qint64> first;
    for (const Statement& claim : claims.publication) {
        const Value value = claim.mainsnak.datavalue.value_or(DataValue()).value;
        const QString time = value.time.value_or(QString());
        bool isNumber = false;
        const qint64 year = time.mid(1).section(u'-', 0, 0).toLongLong(&isNumber);
        if (time.startsWith(u'+') && isNumber && value.precision.value_or(0) >= toTheYear)
            first = std::min(first.value_or(year), year);
    }
    return first;
}

std::optional<qint64> Entity::minutes() const
{
    Statements claimed = claims.duration;
    std::stable_partition(claimed.begin(), claimed.end(),
                          [](const Statement& claim) { return claim.rank == u"preferred"; });
    for (const Statement& claim : claimed)
        if (const auto minutes = minutesOf(claim))
            return minutes;
    return std::nullopt;
}

QList<QString> Entity::otherNames(const QString& title) const
{
    QList<QString> names;
    for (const Statement& claim : claims.title)
        if (const auto text = claim.mainsnak.datavalue.value_or(DataValue()).value.text)
            names.append(*text);
    for (const QString& language : {u"de"_s, u"en"_s})
        if (const auto label = labels.find(language); label != labels.end())
            names.append(label->second.value);
    for (const QString& language : {u"de"_s, u"en"_s})
        if (const auto found = aliases.find(language); found != aliases.end())
            for (const Label& alias : found->second)
                names.append(alias.value);
    names = distinct(names);
    names.removeIf([&title](const QString& name) { return sameText(name, title); });
    return names.mid(0, 12);
}
