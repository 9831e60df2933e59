#pragma once

#include "notebook/StudyBook.h"

/// What the study desk is opened for: a page in the folder of a subject, and a suggestion for what to write on it.
struct StudyDeskStart {
    Q_GADGET
    Q_PROPERTY(QString suggestion MEMBER suggestion CONSTANT)

public:
    /// A page by the places of its folder and of itself.
    struct Place {
        int folder;
        int page;
        bool operator==(const Place&) const = default;
    };

    QString subject;
    QString title;
    QString suggestion;
    bool practising = false; ///< it begins with what there is to practise

    /// Finds the page, and makes it and its folder where they are missing. Without a subject and a title it is the
    /// first page that there is.
    std::optional<Place> open(StudyBook& book) const;
};

/// The first page of a book.
std::optional<StudyDeskStart::Place> firstPage(const StudyBook& book);
