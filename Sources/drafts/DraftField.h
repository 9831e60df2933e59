#pragma once

#include "platform/RecordTypes.h"

#include <map>

/// A project that several authors write: which account takes part in which.
struct DraftKey {
    QUuid account;
    QUuid project;
    friend bool operator==(const DraftKey&, const DraftKey&) = default;
    static const records::Description<DraftKey>& description();
};

/// One text of a question. Authors of the same project exchange questions text by text, so that they can write
/// different parts of one at the same time.
struct DraftField {
    enum Kind {
        prompt,
        hint,
        solution, ///< which answers are correct
        answer,
        module, ///< all that has no text of its own
        cloze,  ///< the prompt once more with its gaps, which belong to its words
        seconds
    };
    struct Part {
        Kind kind = prompt;
        QUuid answer; ///< whose text it is
        friend bool operator==(const Part&, const Part&) = default;
    };

    QUuid question; ///< its id in the draft, not in the project
    Part part;
    friend bool operator==(const DraftField&, const DraftField&) = default;
    friend bool operator<(const DraftField& a, const DraftField& b);
    static const records::Description<DraftField>& description();
};

using DraftTexts = std::map<DraftField, QString>;

/// An edit of one text on its way to the other authors.
struct DraftChange {
    QUuid id;
    quint64 base = 0; ///< the revision that was edited
    DraftField field;
    QString text;
    friend bool operator==(const DraftChange&, const DraftChange&) = default;
    static const records::Description<DraftChange>& description();
};

/// Why something can't be done with a draft.
enum class DraftFailure {
    invalidSnapshot, ///< the project, a stored draft or what the other side sent doesn't fit this draft
    unknownField,    ///< there is no such conflict
    invalidReceipt,  ///< it isn't for the change that was sent
    unreadableMedia, ///< a picture or clip can't be read, here or by the other side
    unreachable,     ///< the other side doesn't answer, or not to what was asked
    notStored        ///< the draft can't be written to its file
};
template <class T>
using DraftResult = tl::expected<T, DraftFailure>;

template <>
struct records::Names<DraftField::Kind> {
    static constexpr std::pair<DraftField::Kind, std::string_view> table[] = {
        {DraftField::prompt, "prompt"},  {DraftField::hint, "hint"},     {DraftField::solution, "solution"},
        {DraftField::answer, "answer"},  {DraftField::module, "module"}, {DraftField::cloze, "cloze"},
        {DraftField::seconds, "seconds"}};
};

/// An object with one member, named after the kind. It holds an object, too: that of an answer has its id as "_0".
template <>
struct records::Codec<DraftField::Part> {
    static void read(const Value& value, DraftField::Part& into, Reader& reader);
    static void write(const DraftField::Part& value, Writer& writer);
    static bool same(const DraftField::Part& a, const DraftField::Part& b) { return a == b; }
};

template <class T>
struct records::Codec<std::map<DraftField, T>> : AlternatingCodec<std::map<DraftField, T>> {
};
