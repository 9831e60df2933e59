import QtQuick
import Tavvel
import VelariUI

// The effect that lies over the pictures of a question, and how strong it is.
Column {
    id: root

    required property QuestionController question

    spacing: VelariGap.row

    QuizVisualController {
        id: pictures

        question: root.question
    }
    QuizEffectMenu {
        visual: pictures
    }
    QuizEffectStrength {
        width: parent.width
        visual: pictures
    }
}
