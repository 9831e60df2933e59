/*
 * Builds a study book of the wanted size and opens a notebook workspace on it. The page texts and
 * folders are put together in memory, and componentComplete() writes them to the place where the
 * document looks for its book. QML calls that once the properties are set, so later changes of
 * them don't rebuild the notebook.
 */
#include "samples/SampleNotebook.h"

#include "platform/Files.h"

#include <QFileInfo>

using namespace Qt::StringLiterals;
using Note = StudyBook::Note;
using Kind = StudyBook::Kind;

namespace {

const QString photosynthesis =
    u"Pflanzen bauen aus Kohlendioxid und Wasser Traubenzucker auf. Die Energie dafür nehmen sie aus dem Licht.\n\n"
    "6 CO₂ + 6 H₂O → C₆H₁₂O₆ + 6 O₂\n\n"
    "Offen ist noch: Warum sind Blätter grün, wenn gerade grünes Licht kaum genutzt wird?"_s;

Note page(const QString& title, const QString& text, Kind kind = Kind::combined)
{
    return {.title = title, .text = text, .kind = kind};
}

// Makes 10 folders of 30 pages, so 300 pages, each with the same text 190 times over.
StudyBook year()
{
    StudyBook book;
    for (int folder = 0; folder < 10; ++folder) {
        StudyBook::Folder subject{.name = u"Fach %1"_s.arg(folder + 1)};
        for (int i = 0; i < 30; ++i)
            subject.pages.append(page(u"Woche %1"_s.arg(i + 1), (photosynthesis + u'\n').repeated(190)));
        book.folders.append(subject);
    }
    return book;
}

} // namespace

// Any content but "year" and "empty" gives the three subjects, also a name that is misspelt.
StudyBook SampleNotebook::book(const QString& content)
{
    if (content == u"year"_s)
        return year();
    StudyBook book;
    if (content == u"empty"_s)
        return book;
    StudyBook::Folder biology{.name = u"Biologie"_s, .color = u"#3E9B5F"_s}, math{.name = u"Mathematik"_s},
        german{.name = u"Deutsch"_s};
    biology.pages = {page(u"Fotosynthese"_s, photosynthesis), page(u"Zellen unter dem Mikroskop"_s, {}, Kind::drawing),
                     page(u"Wortliste für die Klausur am Freitag, die noch zu kürzen ist"_s, {}, Kind::text)};
    math.pages = {page(u"Brüche kürzen"_s, u"Zähler und Nenner durch dieselbe Zahl teilen."_s)};
    TaskSheet sheet;
    // The last stroke has the same point twice, which makes it a dot without length.
    sheet.lines = {{{0.2, 0.3}, {0.4, 0.5}, {0.3, 0.8}}, {{0.6, 0.2}, {0.6, 0.8}}, {{0.8, 0.5}, {0.8, 0.5}}};
    // The sketch has to be set before the folders are copied into the book below, or the book
    // would lack it.
    math.pages.first().edit().sketch = sheet;
    book.folders = {biology, math, german};
    return book;
}

void SampleNotebook::componentComplete()
{
    const QString path = StudyBook::path(projects());
    // For "empty" there is neither a folder nor a file, so the notebook starts without a stored
    // book. Otherwise the file is complete before the document is made.
    if (m_content != u"empty"_s) {
        makeFolder(QFileInfo(path).path());
        writeFile(path, QByteArray::fromStdString(records::write(book(m_content)).value()));
    }
    const StudyDeskStart start{.subject = m_topic, .title = m_topic, .suggestion = u"Was weißt du schon darüber?"_s};
    m_notebook = std::make_unique<NotebookWorkspace>(
        std::make_shared<StudyBookDocument>(projects()), projects(), NotebookProject{newID(), u"Wald und Wiese"_s},
        m_desk ? std::optional(start) : std::nullopt);
    // Until now notebook() has returned null, so bindings have to read it again.
    emit opened();
}
