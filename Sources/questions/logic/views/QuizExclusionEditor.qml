import QtQuick
import Tavvel
import VelariUI

// Words or pictures, some of which don't belong.
QuizEditor {
    id: root

    readonly property real leastWidth: logic.images ? VelariSize.exclusionImageColumn : VelariSize.exclusionTextColumn
    readonly property bool lacksPlaces: logic.images && pictures.places < answers.count

    QuizLogicController {
        id: logic

        question: root.question
    }
    QuizVisualController {
        id: pictures

        question: root.question
    }
    QuizAnswerRows {
        id: answers

        question: root.question
    }

    QuizModePicker {
        objectName: "elementMode"
        width: parent.width
        first: "Text"
        second: "Bilder"
        selection: logic.images
        onPicked: second => logic.images = second
    }
    VelariActionStyle {
        objectName: "completePictures"
        visible: root.lacksPlaces
        text: "Fehlende Bildplätze ergänzen"
        symbol: "plus"
        onClicked: logic.completePictures()
    }
    Item {
        width: parent.width
        height: Math.max(title.height, add.height)
        visible: !root.lacksPlaces

        VelariText {
            id: title

            anchors.verticalCenter: parent.verticalCenter
            width: count.x - VelariGap.regular
            text: root.question.multiple ? "Alle Ausreißer markieren" : "Einen Ausreißer markieren"
            color: VelariTheme.text
            font: VelariQuestionType.detailLabel
            wrapMode: Text.Wrap
        }
        VelariText {
            id: count

            objectName: "elementCount"
            anchors.verticalCenter: parent.verticalCenter
            x: tryOut.x - width - VelariGap.regular
            text: answers.count + "/" + root.question.maximumAnswers
            color: VelariTheme.muted
            font: VelariQuestionType.captionMetric

            Accessible.name: answers.count + " von " + root.question.maximumAnswers + " Elementen"
        }
        TrialButton {
            id: tryOut

            anchors.verticalCenter: parent.verticalCenter
            x: add.x - width - VelariGap.regular
            question: root.question
            iconOnly: root.width < 420 * Surroundings.textScale
        }
        VelariActionStyle {
            id: add

            objectName: "addElement"
            anchors.right: parent.right
            anchors.verticalCenter: parent.verticalCenter
            text: "Element ergänzen"
            symbol: "plus"
            iconOnly: true
            enabled: root.question.canAddAnswer
            onClicked: {
                root.question.addAnswer()
                rows.itemAt(answers.count - 1).forceActiveFocus(Qt.TabFocusReason)
            }
        }
    }
    Grid {
        id: grid

        readonly property real column: Math.floor((width - (columns - 1) * columnSpacing) / columns)

        width: parent.width
        visible: !root.lacksPlaces
        columns: Math.max(1, Math.floor((width + columnSpacing) / (root.leastWidth + columnSpacing)))
        columnSpacing: VelariGap.regular
        rowSpacing: VelariGap.row

        VelariRowRepeater {
            id: rows

            model: root.lacksPlaces ? null : answers

            QuizExclusionCell {
                width: grid.column
                question: root.question
                visual: logic.images ? pictures : null
                removable: answers.count > root.question.minimumAnswers
                onSubmitted: rows.itemAt(index + 1)?.first.forceActiveFocus(Qt.TabFocusReason)
            }
        }
    }
}
