#pragma once

#include "Records/Names.h"

#include <QString>

#include <map>

/// What people read about a kind of question.
struct KindInfo {
    QString title;
    QString symbol;      ///< the name of a system symbol
    QString detail;      ///< one line for the catalogue
    QString placeholder; ///< stands in the empty prompt field; many new questions start with it as their prompt
};

/// A line in the table of a family (`records::Names`), which says all about a kind. Its second member is the name that
/// documents hold, and its title too.
template <class Kind>
struct KindRow {
    Kind first;
    std::string_view second;
    std::u16string_view symbol, detail, placeholder = u"Frage eingeben …";
};
/// The same where people read another name than documents hold.
template <class Kind>
struct TitledKindRow {
    Kind first;
    std::string_view second;
    std::u16string_view title, symbol, detail, placeholder = u"Frage eingeben …";
};

template <class Kind>
requires requires { records::Names<Kind>::table[0].placeholder; }
const KindInfo& info(Kind kind)
{
    static const std::map<Kind, KindInfo> infos = [] {
        const auto text = [](std::u16string_view text) { return QStringView(text).toString(); };
        std::map<Kind, KindInfo> infos;
        for (const auto& row : records::Names<Kind>::table) {
            KindInfo& info = infos[row.first];
            if constexpr (requires { row.title; })
                info.title = text(row.title);
            else
                info.title = QString::fromUtf8(row.second.data(), qsizetype(row.second.size()));
            info.symbol = text(row.symbol);
            info.detail = text(row.detail);
            info.placeholder = text(row.placeholder);
        }
        return infos;
    }();
    return infos.at(kind);
}
