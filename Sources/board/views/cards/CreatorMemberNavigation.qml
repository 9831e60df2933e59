import QtQuick
import Tavvel
import VelariUI

// The way from the shown question of a stage to the others.
Item {
    id: root

    required property CreatorMembers members
    required property real shown
    signal chosen(real question) // 0 for the list

    readonly property int place: members.place(shown)

    ProjectQuestion {
        id: question

        session: root.members.session
        question: root.shown
    }

    implicitHeight: VelariSize.questionAction

    VelariActionStyle {
        id: back

        readonly property real fullWidth: words.advanceWidth + 2 * words.height + 2 * horizontalPadding // with a symbol

        anchors.verticalCenter: parent.verticalCenter
        text: "Alle Fragen"
        symbol: iconOnly ? "list.bullet" : "chevron.left" // which else would stand there twice
        iconOnly: fullWidth + VelariGap.section + heading.leastWidth + VelariGap.regular > steps.x
        onClicked: root.chosen(0)

        TextMetrics {
            id: words

            text: back.text
            font: back.font
        }
    }
    VelariQuestionHeading {
        id: heading

        anchors.verticalCenter: parent.verticalCenter
        x: back.width + VelariGap.section
        width: steps.x - x - VelariGap.regular
        text: question.kind
        tint: VelariTheme.inks[question.color]
        category: question.category
    }
    Row {
        id: steps

        anchors.right: parent.right
        anchors.verticalCenter: parent.verticalCenter
        spacing: VelariGap.regular

        VelariActionStyle {
            text: "Vorherige Frage"
            symbol: "chevron.left"
            iconOnly: true
            enabled: root.place > 0
            onClicked: root.chosen(root.members.at(root.place - 1))
        }
        VelariText {
            anchors.verticalCenter: parent.verticalCenter
            text: (root.place + 1) + " / " + root.members.count
            color: VelariTheme.text
            font: VelariQuestionType.captionMetric

            Accessible.name: "Frage " + (root.place + 1) + " von " + root.members.count
        }
        VelariActionStyle {
            text: "Nächste Frage"
            symbol: "chevron.right"
            iconOnly: true
            enabled: root.place + 1 < root.members.count
            onClicked: root.chosen(root.members.at(root.place + 1))
        }
    }
}
