#pragma once

#include "platform/RecordTypes.h"

/// A term and what it means.
struct QuizDefinition {
    QUuid id = newID();
    QString term;
    QString definition;

    static const records::Description<QuizDefinition>& description();
};
