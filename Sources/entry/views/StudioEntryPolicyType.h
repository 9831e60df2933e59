/*
 * Makes a type that is declared elsewhere available as a QML singleton.
 */
#pragma once

#include "entry/StudioEntryPolicy.h"

#include <QtQml/qqml.h>

/// `StudioEntryPolicy` in QML.
struct StudioEntryPolicyType {
    Q_GADGET
    QML_FOREIGN(StudioEntryPolicy)
    QML_NAMED_ELEMENT(StudioEntryPolicy)
    QML_SINGLETON
};
