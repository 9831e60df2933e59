import QtQuick
import Tavvel
import VelariUI

// Edits a question on its card. What is typed goes into the project at once.
VelariQuestionPanel {
    id: root

    required property ProjectSession session
    required property real question

    bleed: 9

    Column {
        spacing: VelariGap.group

        QuestionController {
            id: edited

            session: root.session
            question: root.question
        }
        VelariTextArea {
            id: prompt

            objectName: "prompt"
            focus: true
            width: parent.width
            font: VelariQuestionType.body
            text: edited.prompt
            placeholderText: edited.placeholder
            onTextChanged: {
                if (text !== edited.prompt)
                    edited.prompt = text
                else // it wasn't typed, and is written on from its end
                    cursorPosition = length
            }
        }
        QuestionPicture {
            width: parent.width
            height: Math.min(implicitHeight, 320)
            visible: implicitHeight > 0
            picture: edited.picture
        }
    }
}
