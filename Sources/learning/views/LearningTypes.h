#pragma once

#include "learning/LearningCollection.h"
#include "learning/LearningSession.h"

#include <QtQml/qqml.h>

// What belongs to an account, under the names that it has in C++. None of it is made in QML.

struct LearningCollectionType {
    Q_GADGET
    QML_FOREIGN(LearningCollection)
    QML_NAMED_ELEMENT(LearningCollection)
    QML_UNCREATABLE("")
};

struct LearningSessionType {
    Q_GADGET
    QML_FOREIGN(LearningSession)
    QML_NAMED_ELEMENT(LearningSession)
    QML_UNCREATABLE("")
};
