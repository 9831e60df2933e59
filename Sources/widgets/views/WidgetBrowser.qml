import QtQuick
import QtQuick.Layouts
import VelariUI
import Tavvel

// The catalogue of widgets that a board can show. A click adds one.
VelariSheet {
    id: root

    required property WidgetBoardController board
    required property size around // of the dashboard

    readonly property WidgetBrowserController browser: WidgetBrowserController {
        board: root.board
        query: search.text
    }

    width: Math.max(300, Math.min(around.width - 48, 932))
    height: Math.max(310, Math.min(around.height - 72, 754))
    padding: VelariInset.content
    onOpened: search.forceActiveFocus(Qt.TabFocusReason)
    onAboutToHide: board.editing.presenting = false

    background: VelariPopupSurface {
        VelariGlow {
            anchors.fill: parent
            color: Qt.alpha(VelariTheme.orchid, VelariAlpha.galleryTop)
            reach: 560
        }
        VelariGlow {
            anchors.fill: parent
            color: Qt.alpha(VelariTheme.lagoon, VelariAlpha.galleryBottom)
            reach: 510
            rotation: 180
        }
    }

    ColumnLayout {
        spacing: VelariGap.panel

        RowLayout {
            spacing: VelariGap.group

            Column {
                Layout.fillWidth: true
                spacing: VelariGap.inlineGap

                VelariLabel {
                    text: "Privat"
                    symbol: "person"
                    color: VelariTheme.muted
                    font: VelariTypography.detail

                    Accessible.role: Accessible.StaticText
                    Accessible.name: text
                }
                Text {
                    width: parent.width
                    text: "Widget-Katalog"
                    color: VelariTheme.text
                    font: VelariTypography.catalogTitle
                    elide: Text.ElideRight

                    Accessible.role: Accessible.Heading
                    Accessible.name: text
                }
            }
            VelariActionStyle {
                objectName: "closeCatalog"
                text: "Schließen"
                onClicked: root.close()
            }
        }
        VelariSearchField {
            id: search

            objectName: "widgetSearch"
            Layout.fillWidth: true
            placeholderText: "Widgets suchen"
        }
        VelariActionRow {
            Layout.fillWidth: true
            spacing: VelariGap.compact

            Repeater {
                model: [""].concat(root.browser.groups)

                VelariPlainButton {
                    id: chip

                    required property string modelData

                    readonly property bool chosen: root.browser.group === modelData

                    objectName: "group " + modelData
                    horizontalPadding: VelariInset.row
                    verticalPadding: VelariInset.compact
                    radius: height / 2
                    text: modelData === "" ? "Alle" : modelData
                    font: VelariTypography.action
                    ink: chosen ? VelariTheme.base : VelariTheme.text
                    background: VelariPlate {
                        radius: height / 2
                        color: chip.chosen ? VelariTheme.action : Qt.alpha(VelariTheme.muted, VelariAlpha.filterRest)
                    }
                    checkable: true
                    checked: chosen
                    onClicked: root.browser.group = modelData
                }
            }
        }
        VelariScrollView {
            id: list

            readonly property string sought: root.browser.group + "/" + search.text
            readonly property int columns: Math.max(1, Math.floor((room + VelariGap.group) / (VelariSize.galleryColumn + VelariGap.group)))
            readonly property real room: width - VelariInset.section - VelariInset.minimum
            readonly property real cardWidth: (room + VelariGap.group) / columns - VelariGap.group

            Layout.fillWidth: true
            Layout.fillHeight: true
            Layout.rightMargin: -VelariInset.section // for the bar
            onSoughtChanged: contentY = 0

            GridLayout {
                x: VelariInset.minimum
                y: VelariInset.minimum
                columns: list.columns
                columnSpacing: VelariGap.group
                rowSpacing: VelariGap.group

                Repeater {
                    model: root.browser

                    WidgetOfferCard {
                        Layout.preferredWidth: list.cardWidth
                        Layout.fillHeight: true
                        browser: root.browser
                    }
                }
            }
            VelariText {
                x: VelariInset.section
                y: VelariInset.section
                visible: root.browser.count === 0
                text: "Keine passenden Widgets"
                color: VelariTheme.muted
                font: VelariTypography.body
            }
        }
        VelariText {
            Layout.fillWidth: true
            text: "Beim Entfernen bleiben gespeicherte Inhalte erhalten."
            color: VelariTheme.muted
            font: VelariTypography.caption
            wrapMode: Text.Wrap
        }
    }
}
