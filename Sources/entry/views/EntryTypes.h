#pragma once

#include "entry/FirstVisitTransition.h"
#include "entry/StudioEntryPolicy.h"

#include <QtQml/qqml.h>

// What the entry hands to its views, under the names that it has in C++.

struct StudioEntryPolicyType {
    Q_GADGET
    QML_FOREIGN(StudioEntryPolicy)
    QML_NAMED_ELEMENT(StudioEntryPolicy)
    QML_SINGLETON
};

struct FirstVisitTransitionType {
    Q_GADGET
    QML_FOREIGN(FirstVisitTransition)
    QML_VALUE_TYPE(firstVisitTransition)
};
