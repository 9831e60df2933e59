#pragma once

#include "platform/RecordTypes.h"

/// Texts that several kinds of logic questions share.
struct QuizLogicState {
    struct Row {
        QUuid id = newID();
        QString text;
        static const records::Description<Row>& description();
    };

    QList<Row> rows; ///< examples of an analogy or a sequence, clues of a logic puzzle
    QString explanation;
    bool images = false; ///< the choices are pictures instead of words
    QString emojis;
    QString testInput; ///< the input whose output the player finds by a rule

    static const records::Description<QuizLogicState>& description();
};
