/*
 * Gives the records of catalogue entries and of their credits the names of their fields. An entry
 * holds its cast as a list of credits, so a credit has a table of its own next to that of the
 * entry.
 */
#include "questions/catalog/QuizCatalogItem.h"

const records::Description<QuizCredit>& QuizCredit::description()
{
    static const records::Description<QuizCredit> fields{
        records::field<&QuizCredit::person>("person"),
        records::field<&QuizCredit::role>("role"),
    };
    return fields;
}

const records::Description<QuizCatalogItem>& QuizCatalogItem::description()
{
    using Item = QuizCatalogItem;
    // Being static, the table outlives the call, which the returned reference relies on. A member
    // that isn't listed here has no name in the record.
    static const records::Description<Item> fields{
        records::field<&Item::id>("id"),
        records::field<&Item::title>("title"),
        records::field<&Item::note>("note"),
        records::field<&Item::page>("page"),
        records::field<&Item::year>("year"),
        records::field<&Item::minutes>("minutes"),
        records::field<&Item::aliases>("aliases"),
        records::field<&Item::directors>("directors"),
        records::field<&Item::composers>("composers"),
        records::field<&Item::cast>("cast"),
        records::field<&Item::artists>("artists"),
        records::field<&Item::albums>("albums"),
        records::field<&Item::genres>("genres"),
    };
    return fields;
}
