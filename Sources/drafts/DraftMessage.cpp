/*
 * Turns fields into the names that messages use, reads counts out of answers, and lists the
 * members that go into the messages for a shared draft. The descriptions follow the nesting of the
 * types: a creation or an edit is the action of a command, while a piece of a blob is a message of
 * its own.
 */
#include "drafts/DraftMessage.h"

#include <cmath>

// Ids stand without braces. Only an answer has a third part, so the names of other texts have one
// slash and those of answers two.
QString wireName(const DraftField& field)
{
    const auto text = [](const QUuid& id) { return id.toString(QUuid::WithoutBraces); };
    const QString name = text(field.question) + u'/' + records::textOf(field.part.kind);
    return field.part.kind == DraftField::answer ? name + u'/' + text(field.part.answer) : name;
}

// A missing value and a negative integer give no count, like a value of the wrong kind.
std::optional<quint64> countIn(const records::Value* value)
{
    if (!value)
        return std::nullopt;
    switch (value->kind()) {
    case records::Kind::integer: return value->integer() < 0 ? std::nullopt : std::optional(quint64(value->integer()));
    case records::Kind::large: return value->large();
    case records::Kind::real: {
        const double real = value->real();
        // The range is checked before the cast, which is undefined from 2^64 on. NaN fails the
        // first comparison, and 2.5 is refused because trunc makes it 2.
        return real >= 0 && real < 0x1p64 && std::trunc(real) == real ? std::optional(quint64(real)) : std::nullopt;
    }
    default: return std::nullopt;
    }
}

const records::Description<DraftCreation>& DraftCreation::description()
{
    static const records::Description<DraftCreation> fields{records::field<&DraftCreation::fields>("fields"),
                                                            records::field<&DraftCreation::group>("group")};
    return fields;
}

const records::Description<DraftEdit>& DraftEdit::description()
{
    static const records::Description<DraftEdit> fields{
        records::field<&DraftEdit::id>("id"),     records::field<&DraftEdit::operation>("operation"),
        records::field<&DraftEdit::base>("base"), records::field<&DraftEdit::field>("field"),
        records::field<&DraftEdit::text>("text"),
    };
    return fields;
}

const records::Description<DraftCommand::Command>& DraftCommand::Command::description()
{
    static const records::Description<Command> fields{records::field<&Command::op>("op"),
                                                      records::field<&Command::action>("action")};
    return fields;
}

const records::Description<DraftCommand>& DraftCommand::description()
{
    static const records::Description<DraftCommand> fields{records::field<&DraftCommand::command>("command")};
    return fields;
}

const records::Description<DraftPutBlob>& DraftPutBlob::description()
{
    static const records::Description<DraftPutBlob> fields{
        records::field<&DraftPutBlob::digest>("digest"),
        records::field<&DraftPutBlob::offset>("offset"),
        records::field<&DraftPutBlob::total>("total"),
        records::field<&DraftPutBlob::data>("data"),
    };
    return fields;
}
