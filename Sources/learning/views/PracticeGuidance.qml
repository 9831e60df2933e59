import QtQuick
import Tavvel
import VelariUI

// Explains a task in a panel that the learner can move about over it.
Item {
    id: root

    required property LearningPracticeController practice
    property bool low: false // beside the answer there is no room for it

    property point anchor: Qt.point(1, low ? 1 : 0) // as of the panel

    signal closed

    VelariFloatingPanel {
        id: panel

        objectName: "guidance"
        anchor: root.anchor
        extent: Qt.size(340 * Math.max(1, Surroundings.textScale), heading.height + divider.height + lines.height + 2 * VelariGap.control + VelariInset.card)
        onSettled: root.anchor = anchor

        VelariGlassPlate {
            anchors.fill: parent
        }
        VelariPlate {
            anchors.fill: parent
            radius: VelariTheme.radius
            color: VelariTheme.opaqueGlass
        }
        MouseArea { // what lies below isn't meant
            anchors.fill: parent
            acceptedButtons: Qt.AllButtons // a right one would open the menu of a sketch there
            hoverEnabled: true
        }
        Item {
            id: heading

            x: VelariInset.card
            width: parent.width - 2 * x
            height: Math.max(44, title.implicitHeight)

            VelariPlainButton {
                id: handle

                objectName: "moveHelp"
                width: parent.width - close.width
                height: parent.height
                padding: 0
                text: "Hilfe verschieben"
                help: text
                Keys.onMenuPressed: places.open()
                Keys.onReturnPressed: places.open()
                Keys.onEnterPressed: places.open()

                contentItem: VelariLabel {
                    id: title

                    text: root.practice.helpTitle
                    symbol: root.practice.helpSymbol
                    font: VelariTypography.heading
                    wrapMode: Text.Wrap

                    Accessible.role: Accessible.Heading
                    Accessible.name: text
                }

                HoverHandler {
                    cursorShape: Qt.OpenHandCursor
                }
                DragHandler {
                    target: null
                    onActiveTranslationChanged: {
                        if (active)
                            panel.move(Qt.point(activeTranslation.x, activeTranslation.y))
                    }
                    onActiveChanged: {
                        if (!active)
                            panel.settle()
                    }
                }
                TapHandler {
                    acceptedButtons: Qt.RightButton
                    onTapped: places.popup()
                }
                VelariMenu {
                    id: places

                    VelariMenuItem {
                        text: "Links anordnen"
                        onTriggered: root.anchor = Qt.point(0, 0)
                    }
                    VelariMenuItem {
                        text: "Rechts anordnen"
                        onTriggered: root.anchor = Qt.point(1, 0)
                    }
                }
            }
            VelariPlainButton {
                id: close

                objectName: "closeHelp"
                anchors.right: parent.right
                anchors.verticalCenter: parent.verticalCenter
                width: 44
                height: 44
                text: "Hilfe schließen"
                symbol: "xmark"
                iconOnly: true
                onClicked: root.closed()
            }
        }
        VelariDivider {
            id: divider

            x: VelariInset.card
            anchors.top: heading.bottom
            anchors.topMargin: VelariGap.control
            width: parent.width - 2 * x
        }
        VelariScrollView {
            id: lines

            readonly property string kind: root.practice.helpKind

            objectName: "explanation"
            x: VelariInset.card
            anchors.top: divider.bottom
            anchors.topMargin: VelariGap.control
            width: parent.width - 2 * x
            height: Math.min(0.52 * root.height, content.height, 360 * Math.max(1, Surroundings.textScale))
            onKindChanged: contentY = 0 // another one is read from its beginning

            Column {
                id: content

                width: lines.width - VelariInset.panel // beside the scroll bar
                spacing: VelariGap.regular

                LearningNumberLineView {
                    readonly property practiceNumberLine line: root.practice.numberLine

                    objectName: "numberLine"
                    width: parent.width
                    visible: line.denominator > 0
                    denominator: line.denominator
                    start: line.start
                    end: line.end
                    whole: line.whole
                }
                Repeater {
                    model: root.practice.helpLines

                    VelariText {
                        required property string modelData

                        width: content.width
                        text: modelData
                        color: VelariTheme.text
                        font: VelariTypography.body
                        wrapMode: Text.Wrap
                    }
                }
            }
        }
    }
}
