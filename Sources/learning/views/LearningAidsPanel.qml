import QtQuick
import Tavvel
import VelariUI

// Shows the aids of a question while it is tried. It isn't there where the question has none.
VelariActionStyle {
    id: root

    required property QuestionController question

    readonly property LearningMaterialTrial trial: LearningMaterialTrial {
        question: root.question
    }

    visible: trial.helps
    text: "Lernhilfen"
    symbol: "book"
    onClicked: panel.open()

    VelariPopover {
        id: panel

        padding: 0
        implicitWidth: 320 * Math.max(1, Surroundings.textScale)
        implicitHeight: Math.min(360 * Math.max(1, Surroundings.textScale), preview.implicitHeight)

        VelariScrollView {
            id: view

            cornerRadius: VelariRadius.panel

            LearningMaterialPreview {
                id: preview

                objectName: "aids"
                width: view.width
                color: "transparent"
                trial: root.trial
            }
        }
    }
}
