/*
 * Turns a subject and a title into the place of a page in a study book. Both names are trimmed and
 * cut to the book's longest name before they are compared or stored, so a search finds what an
 * earlier call has made. A missing folder is made first, then the missing page in it, and the
 * result is a pair of indices into the book as it then stands.
 */
#include "notebook/StudyDeskStart.h"

namespace {

QString asName(const QString& text) { return firstCharacters(text.trimmed(), StudyBook::longestName); }

/// The place of the first item like this; behind the last one where there is none.
template <class List, class Wanted>
int placeOf(const List& list, Wanted wanted)
{
    return int(std::find_if(list.begin(), list.end(), [&](const auto& item) { return wanted(*item); }) - list.begin());
}

} // namespace

std::optional<StudyDeskStart::Place> firstPage(const StudyBook& book)
{
    for (int i = 0; i < book.folders.size(); ++i)
        if (!book.folders[i]->pages.isEmpty())
            return StudyDeskStart::Place{i, 0};
    return {};
}

std::optional<StudyDeskStart::Place> StudyDeskStart::open(StudyBook& book) const
{
    const QString name = asName(subject), heading = asName(title);
    // Blank text trims to nothing, so a title of spaces also leads to the first page, and the book
    // stays unchanged.
    if (name.isEmpty() || heading.isEmpty())
        return firstPage(book);

    const int folder =
        placeOf(book.folders, [&](const StudyBook::Folder& known) { return sameName(known.name, name); });
    if (folder == book.folders.size())
        book.folders.append(StudyBook::Folder{.name = name});

    // A drawing with the same title doesn't count, so a combined page is made beside it.
    const auto fits = [&](const StudyBook::Note& page) {
        return page.format() != StudyBook::Kind::drawing && sameName(page.title, heading);
    };
    const int page = placeOf(book.folders.at(folder)->pages, fits);
    // The place was found before the append: with three pages and no match it is 3, which is where
    // the new page lands.
    if (page == book.folders.at(folder)->pages.size())
        book.folders[folder].edit().pages.append(StudyBook::Note{.title = heading, .kind = StudyBook::Kind::combined});
    return Place{folder, page};
}
