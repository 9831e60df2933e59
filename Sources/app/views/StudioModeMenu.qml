import QtQuick
import VelariUI
import Tavvel

// Asks what a new project becomes.
VelariPopover {
    id: root

    signal chosen(string name) // the mode's

    onClosed: modes.focus = true // next time the keyboard begins at the top again

    contentItem: VelariScrollView {
        implicitWidth: 330 * Math.max(Surroundings.textScale, 1)

        Column {
            id: modes

            function step(forward: bool): void {
                const next = Window.activeFocusItem.nextItemInFocusChain(forward)
                if (next.parent === modes)
                    next.forceActiveFocus(forward ? Qt.TabFocusReason : Qt.BacktabFocusReason)
            }

            width: parent.width
            spacing: 4
            focus: true
            Keys.onDownPressed: step(true)
            Keys.onUpPressed: step(false)

            Text {
                width: parent.width
                leftPadding: 12
                bottomPadding: 6
                text: "Neues Projekt"
                color: VelariTheme.text
                font: VelariTypography.pageLabel

                Accessible.role: Accessible.Heading
                Accessible.name: text
            }
            Repeater {
                model: StudioModes.all

                VelariPlainButton {
                    id: button

                    required property int index
                    required property var modelData // a StudioModeEntry

                    objectName: modelData.name
                    width: modes.width
                    leftPadding: 12
                    rightPadding: 12
                    topPadding: 10
                    bottomPadding: 10
                    text: modelData.name + ". " + modelData.detail
                    background: VelariPlate {
                        radius: VelariRadius.icon
                        color: Qt.alpha(VelariTheme.inks[button.modelData.color], button.down ? 0.22 : button.hovered ? 0.12 : 0)
                    }
                    contentItem: Row {
                        spacing: 14

                        VelariIcon {
                            id: icon

                            anchors.verticalCenter: parent.verticalCenter
                            symbol: button.modelData.symbol
                            size: 24
                            color: VelariTheme.inks[button.modelData.color]
                        }
                        Column {
                            anchors.verticalCenter: parent.verticalCenter
                            width: parent.width - icon.width - arrow.width - 2 * parent.spacing
                            spacing: 2

                            Text {
                                width: parent.width
                                text: button.modelData.name
                                textFormat: Text.PlainText
                                color: VelariTheme.text
                                font: VelariTypography.sectionTitle
                                wrapMode: Text.Wrap
                            }
                            Text {
                                width: parent.width
                                text: button.modelData.detail
                                textFormat: Text.PlainText
                                color: VelariTheme.muted
                                font: VelariTypography.detail
                                wrapMode: Text.Wrap
                            }
                        }
                        VelariIcon {
                            id: arrow

                            anchors.verticalCenter: parent.verticalCenter
                            symbol: "arrow.up.right"
                            size: 12
                            color: VelariTheme.action
                        }
                    }
                    onClicked: {
                        root.close()
                        root.chosen(modelData.name)
                    }

                    VelariDivider {
                        y: -Math.round(modes.spacing / 2)
                        width: parent.width
                        visible: button.index > 0
                    }
                }
            }
        }
    }
}
