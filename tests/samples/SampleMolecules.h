#pragma once

#include "chemistry/ChemistryCatalogue.h"
#include "chemistry/CoordinationDraft.h"

#include <QObject>
#include <QtQml/qqml.h>

/// Molecules of the catalogue, laid out.
class SampleMolecules : public QObject
{
    Q_OBJECT
    QML_ELEMENT

public:
    using QObject::QObject;

    /// An empty one for a name that isn't there.
    Q_INVOKABLE MoleculeSheet named(const QString& name) const
    {
        for (const ChemistryTemplate& item : ChemistryCatalogue::bundled().items())
            if (item.name == name)
                return item.structure().value_or(MoleculeSheet());
        return {};
    }
    /// A metal complex with free sites.
    Q_INVOKABLE CoordinationDraft complex() const
    {
        CoordinationDraft draft;
        draft.place("en", 0, 2);
        draft.place("Cl", 1);
        return draft;
    }
};
