import QtQuick
import QtQuick.Layouts
import VelariUI
import Tavvel

// The arrangements of a board: those that the studio brings along, and the user's own. A click takes one over.
VelariSheet {
    id: root

    required property WidgetBoardController board
    required property size around // of the dashboard

    property var removed // the widgetTemplateEntry that is about to go

    readonly property WidgetTemplatesController templates: WidgetTemplatesController {
        board: root.board
        name: name.text
    }

    width: Math.max(300, Math.min(around.width - 44, 830))
    height: Math.max(315, Math.min(around.height - 100, 670))
    onAboutToHide: board.editing.layoutsOpen = false

    component Choices: Grid {
        id: choices

        property alias model: cards.model
        property bool own: false

        width: parent.width
        columns: Math.max(1, Math.floor((width + spacing) / (VelariSize.templateColumn + spacing)))
        spacing: VelariGap.group

        Repeater {
            id: cards

            WidgetTemplateCard {
                width: (choices.width + choices.spacing) / choices.columns - choices.spacing
                own: choices.own
                onChosen: root.templates.apply(modelData.id)
                onRemoved: {
                    root.removed = modelData
                    removal.open()
                }
            }
        }
    }

    ColumnLayout {
        spacing: VelariGap.panel

        RowLayout {
            spacing: VelariGap.group

            VelariLabel {
                Layout.fillWidth: true
                text: "Layouts"
                symbol: "rectangle.3.group"
                font: VelariTypography.pageTitle

                Accessible.role: Accessible.Heading
                Accessible.name: text
            }
            VelariActionStyle {
                objectName: "closeLayouts"
                text: "Schließen"
                onClicked: root.close()
            }
        }
        Text {
            Layout.fillWidth: true
            text: "Privat  /  " + root.board.study
            color: VelariTheme.muted
            font: VelariTypography.body
        }
        VelariScrollView {
            id: list

            Layout.fillWidth: true
            Layout.fillHeight: true
            Layout.rightMargin: -VelariInset.section // for the bar

            Column {
                y: VelariInset.small
                width: list.width - VelariInset.section
                bottomPadding: VelariInset.small
                spacing: VelariGap.section

                Choices {
                    model: root.templates.provided
                }
                VelariDivider {
                    width: parent.width
                }
                Text {
                    text: "Eigene Layouts"
                    color: VelariTheme.text
                    font: VelariTypography.heading

                    Accessible.role: Accessible.Heading
                    Accessible.name: text
                }
                VelariActionRow {
                    width: parent.width

                    VelariTextField {
                        id: name

                        objectName: "layoutName"
                        width: Math.min(VelariSize.templateIdeal, parent.width)
                        placeholderText: "Name des Layouts"
                        onAccepted: keep.clicked()
                    }
                    VelariActionStyle {
                        id: keep

                        objectName: "keepLayout"
                        text: "Aktuelles Layout sichern"
                        symbol: "plus"
                        enabled: root.templates.canKeep
                        onClicked: {
                            if (!root.templates.canKeep)
                                return
                            root.templates.keep()
                            name.clear()
                        }
                    }
                }
                VelariText {
                    objectName: "layoutNameTaken"
                    width: parent.width
                    visible: root.templates.taken
                    text: "Dieser Name ist schon vergeben."
                    color: VelariTheme.warning
                    font: VelariTypography.body
                    wrapMode: Text.Wrap
                }
                Choices {
                    model: root.templates.own
                    own: true
                }
            }
        }
        VelariText {
            Layout.fillWidth: true
            text: "Klicke zum Anwenden auf eine Vorschau. „Fertig“ im Dashboard speichert auch deine eigenen Layouts."
            color: VelariTheme.muted
            font: VelariTypography.detail
            wrapMode: Text.Wrap
        }
        VelariAlert {
            id: removal

            title: "Layout entfernen?"
            message: "Die Anordnung „" + (root.removed?.name ?? "") + "“ wird entfernt. Widget-Inhalte bleiben erhalten."
            confirm: "Entfernen"
            destructive: true
            onConfirmed: root.templates.remove(root.removed.id)
        }
    }
}
