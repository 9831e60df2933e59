#pragma once

#include "platform/ClosedRange.h"
#include "questions/classic/QuizTextSolution.h"

#include <QLocale>

/// The words of a word search or a crossword.
struct QuizGridState {
    enum class Language { de, en };

    struct Entry {
        QUuid id = newID();
        QuizTextSolution solution; ///< only its main spelling goes into the grid
        QString clue;              ///< shown by the crossword

        /// The word as a word search hides it: upper case, ß as one letter.
        QString letters() const;
        /// The word as a crossword holds it: the same without white space.
        QString target() const;

        static const records::Description<Entry>& description();
    };

    static constexpr ClosedRange<qint64> sizes{8, 15};
    static constexpr ClosedRange<qint64> wordCounts{1, 10};

    QList<Entry> entries = {Entry()};
    std::optional<Language> helperLanguage; ///< of the crossword's filling words; absent: that of the reader
    qint64 side = 10;                       ///< of the word search's square

    Language language(const QLocale& reader) const;

    // What keeps the words out of a grid, in the words shown to the author. A word search is stricter than a
    // crossword: its words are hidden as they were typed.
    std::optional<QString> boundsProblem(bool search) const;
    QHash<QUuid, QString> issues(bool search) const;   ///< by the id of the entry
    std::optional<QString> problem(bool search) const; ///< the first of them all

    static const records::Description<QuizGridState>& description();

private:
    std::optional<QString> issue(const Entry& entry, const QString& word, bool search) const;
};

template <>
struct records::Names<QuizGridState::Language> {
    static constexpr std::pair<QuizGridState::Language, std::string_view> table[] = {
        {QuizGridState::Language::de, "de"},
        {QuizGridState::Language::en, "en"},
    };
};
