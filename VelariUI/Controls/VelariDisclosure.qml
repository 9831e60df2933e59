import QtQuick
import VelariUI

// A heading that opens and closes what stands below it:
//     VelariDisclosure { text: "Mathematik"; Column { width: parent.width; … } }
Column {
    id: root

    property string text // the heading
    property bool expanded: false // changed by the person, too
    property alias help: header.help // shown when the pointer rests on the heading
    property alias font: header.font // of the heading
    default property alias content: body.data // the one item that it shows and hides

    readonly property bool onQuestion: Velari.questionSurface

    VelariPlainButton {
        id: header

        width: parent.width
        text: root.text
        font: root.onQuestion ? VelariQuestionType.detailLabel : VelariTypography.label
        horizontalPadding: root.onQuestion ? VelariInset.field : 0
        radius: root.onQuestion ? VelariRadius.choice : VelariRadius.icon
        opacity: enabled ? 1 : 0.45 // what it shows does the same by itself
        onClicked: root.expanded = !root.expanded
        Keys.onRightPressed: root.expanded = true
        Keys.onLeftPressed: root.expanded = false

        Accessible.checkable: true
        Accessible.checked: root.expanded
        Accessible.description: (root.expanded ? "Geöffnet" : "Geschlossen") + (help ? ". " + help : "")

        background: VelariPlate {
            implicitHeight: root.onQuestion ? VelariSize.fieldLabel : 0
            visible: root.onQuestion
            radius: VelariRadius.choice
            color: Surroundings.reducedTransparency ? root.expanded ? VelariTheme.questionField : VelariTheme.questionShell
                                                    : Qt.alpha(VelariTheme.action, root.expanded ? 0.18 : 0.085)
        }

        contentItem: Item {
            implicitWidth: title.x + title.implicitWidth
            implicitHeight: title.implicitHeight

            VelariIcon {
                id: arrow

                anchors.verticalCenter: parent.verticalCenter
                symbol: "chevron.right"
                size: 12 * Surroundings.textScale
                color: VelariTheme.muted
                rotation: root.expanded ? 90 : 0

                Behavior on rotation {
                    VelariAnimation {
                        motion: VelariMotion.detail
                    }
                }
            }
            Text {
                id: title

                anchors.verticalCenter: parent.verticalCenter
                x: arrow.width + VelariGap.compact
                width: parent.width - x
                text: root.text
                textFormat: Text.PlainText
                color: VelariTheme.text
                font: header.font
                wrapMode: Text.Wrap
            }
        }
    }
    Item {
        width: parent.width
        height: root.expanded ? body.height : 0
        visible: root.expanded || height > 0
        clip: height < body.height // otherwise there is room for the ring around what has the keyboard

        Behavior on height {
            VelariAnimation {
                motion: VelariMotion.detail
            }
        }

        Item {
            id: body

            width: parent.width
            height: childrenRect.height
        }
    }
}
