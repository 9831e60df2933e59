/*
 * Reads and writes one text through the store of its base class, and answers the number of its
 * characters from a member that read() fills, so that asking for it does not fetch the text again.
 */
#pragma once

#include "platform/Joined.h"
#include "platform/Text.h"
#include "widgets/tools/views/ToolController.h"

#include <QtQml/qqml.h>

/// The text of a page for ideas.
class ToolNotesController : public ToolController
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QString text READ text WRITE setText NOTIFY changed)
    Q_PROPERTY(int characters READ characters NOTIFY changed)

public:
    using ToolController::ToolController;

    QString text() const { return stored("", joinedText); }
    void setText(const QString& text) { store("", text, joinedText); }
    int characters() const { return m_characters; }

private:
    void read() override { m_characters = int(characterCount(text())); }

    int m_characters = 0;
};
