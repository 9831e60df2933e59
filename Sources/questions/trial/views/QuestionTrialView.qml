import QtQuick
import Tavvel
import VelariUI

// Tries a question as a player meets it, or says what keeps it from being played. It stands wherever there is room for
// it; TrialPanel opens one over the window.
FocusScope {
    id: root

    required property QuestionTrialController trial
    property string form: trial.view // the TrialView that plays it
    property bool compact: false
    property real room: height // that it may grow to
    property StudioMusic music // which is quiet while a clip plays

    signal closed

    Velari.questionSurface: true
    implicitWidth: content.item ? content.item.implicitWidth : 0
    implicitHeight: (content.item ? content.item.implicitHeight : 0) + aids.room
    Keys.onEscapePressed: closed()

    Loader {
        id: content

        function open(): void {
            if (root.trial.problem !== "")
                sourceComponent = problem
            else
                setSource(Qt.resolvedUrl(root.form + ".qml"), { trial: root.trial, compact: root.compact })
        }

        anchors.fill: parent
        anchors.bottomMargin: aids.room
        focus: true
        Component.onCompleted: open()

        Binding {
            target: content.item
            when: content.item instanceof TrialView
            property: "room"
            value: root.room - aids.room
        }
        Connections {
            target: content.item
            ignoreUnknownSignals: true

            function onClosed(): void {
                root.closed()
            }
        }
    }

    LearningAidsPanel {
        id: aids

        readonly property real room: visible ? height + VelariInset.card : 0

        objectName: "aids"
        anchors.horizontalCenter: parent.horizontalCenter
        anchors.bottom: parent.bottom
        anchors.bottomMargin: VelariInset.card
        question: root.trial.question
    }
    Component {
        id: problem

        Item {
            implicitWidth: 360
            implicitHeight: column.height + 2 * VelariInset.large

            Column {
                id: column

                anchors.centerIn: parent
                width: parent.width - 2 * VelariInset.large
                spacing: VelariGap.block

                VelariLabel {
                    objectName: "problem"
                    width: parent.width
                    text: root.trial.problem
                    symbol: "pencil"
                    font: VelariQuestionType.body
                    alignment: Qt.AlignHCenter
                    wrapMode: Text.Wrap

                    Accessible.role: Accessible.StaticText
                    Accessible.name: text
                }
                TrialCloseButton {
                    anchors.horizontalCenter: parent.horizontalCenter
                    focus: true
                    onClicked: root.closed()
                }
            }
        }
    }
}
