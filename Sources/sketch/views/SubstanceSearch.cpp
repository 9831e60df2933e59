/*
 * Turns a query into the rows that a view lists. A new query empties the results and fills them
 * from the bundled catalogue before the signal goes out that both properties share.
 */
#include "sketch/views/SubstanceSearch.h"

#include "chemistry/ChemistryCatalogue.h"
#include "chemistry/SpatialExample.h"

using namespace Qt::StringLiterals;

SubstanceSearch::SubstanceSearch(QObject* parent) : QObject(parent) { search(); }

bool SubstanceSearch::available() const { return !ChemistryCatalogue::bundled().items().empty(); }

void SubstanceSearch::setQuery(const QString& query)
{
    // Without this, setting the same text again would search anew and make bound views rebuild.
    if (query == m_query)
        return;
    m_query = query;
    search();
    emit queryChanged();
}

void SubstanceSearch::search()
{
    m_results.clear();
    for (const ChemistryTemplate* substance : ChemistryCatalogue::bundled().search(m_query))
        m_results.append(QVariantMap{{u"id"_s, QString::fromStdString(substance->id)},
                                     {u"name"_s, substance->name},
                                     {u"formula"_s, formattedFormula(QString::fromStdString(substance->formula))},
                                     {u"corners"_s, substance->ringSize().value_or(0)}});
}
