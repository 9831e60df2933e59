#pragma once

#include "questions/ProjectImage.h"

/// A place for one of the pictures of a question.
struct QuizAsset {
    QUuid id = newID();
    ProjectImage image;
    QString name; ///< of what the picture shows; a picture sequence asks for it

    static const records::Description<QuizAsset>& description();
};
