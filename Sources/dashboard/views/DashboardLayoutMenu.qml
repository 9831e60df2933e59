import QtQuick
import QtQuick.Layouts
import VelariUI
import Tavvel

// Arranges the evaluations: their order, their width, and which are there. Every change counts at once.
VelariPopover {
    id: root

    required property DashboardState dashboard

    readonly property var widths: [2, 3, 4, 6]
    readonly property DashboardWidgets arranged: DashboardWidgets {
        id: widgets

        dashboard: root.dashboard
    }

    function widthName(width: int): string {
        return {2: "⅓", 3: "½", 4: "⅔"}[width] ?? "Voll"
    }
    // Its button goes then, so the keyboard goes to its row.
    function add(kind: int) {
        widgets.add(kind)
        repeater.itemAt(widgets.count - 1).forceActiveFocus(Qt.TabFocusReason)
    }

    component Line: VelariText {
        color: VelariTheme.text
        font: VelariTypography.body
        elide: Text.ElideRight
    }
    component Action: VelariPlainButton {
        implicitWidth: VelariSize.layoutButton
        implicitHeight: VelariSize.layoutButtonHeight
        iconOnly: true
        ink: VelariTheme.action
        opacity: enabled ? 1 : VelariAlpha.layoutDisabled
    }

    contentItem: Item {
        implicitWidth: (VelariSize.layoutWidth - 2 * VelariInset.page) * Math.max(Surroundings.textScale, 1)
        implicitHeight: column.implicitHeight

        ColumnLayout {
            id: column

            anchors.fill: parent
            spacing: VelariGap.section

            RowLayout {
                Line {
                    Layout.fillWidth: true
                    text: "Analytics anpassen"
                    font: VelariTypography.sectionTitle

                    Accessible.role: Accessible.Heading
                    Accessible.name: text
                }
                VelariActionStyle {
                    objectName: "arranged"
                    text: "Fertig"
                    onClicked: root.close()
                }
            }
            Line {
                Layout.fillWidth: true
                text: "Ziehe die Elemente in die gewünschte Reihenfolge. Die Breite bestimmt, was nebeneinander passt."
                color: VelariTheme.muted
                font: VelariTypography.detail
                wrapMode: Text.Wrap
            }
            VelariScrollView {
                id: list

                Layout.fillWidth: true
                Layout.fillHeight: true
                Layout.minimumHeight: 80
                Layout.preferredHeight: rows.height

                Column {
                    id: rows

                    width: list.width
                    spacing: VelariGap.paired

                    VelariRowRepeater {
                        id: repeater

                        model: widgets

                        FocusScope {
                            id: item

                            required property int index
                            required property var widget // a DashboardWidgetEntry

                            readonly property real dragged: handle.active ? handle.activeTranslation.y : 0
                            readonly property int goal: Math.max(0, Math.min(repeater.count - 1, index + Math.round(dragged / (height + rows.spacing))))

                            width: rows.width
                            height: Math.max(38, controls.height)
                            z: handle.active ? 1 : 0

                            VelariPlate { // where the dragged one would come
                                y: (item.goal - item.index) * (item.height + rows.spacing)
                                width: parent.width
                                height: parent.height
                                visible: handle.active
                                radius: VelariRadius.well
                                color: Qt.alpha(VelariTheme.action, VelariAlpha.layoutTarget)
                            }
                            RowLayout {
                                id: controls

                                y: Math.round((parent.height - height) / 2 + item.dragged)
                                width: parent.width
                                spacing: VelariGap.caption

                                VelariLabel {
                                    Layout.fillWidth: true
                                    text: item.widget.title
                                    symbol: "line.3.horizontal"
                                    symbolColor: VelariTheme.muted

                                    HoverHandler {
                                        cursorShape: Qt.OpenHandCursor
                                    }
                                    DragHandler {
                                        id: handle

                                        property real way // newer versions of Qt forget it when the hand lets go

                                        target: null
                                        xAxis.enabled: false
                                        onActiveTranslationChanged: {
                                            if (active)
                                                way = activeTranslation.y
                                        }
                                        onActiveChanged: {
                                            if (!active)
                                                widgets.move(item.index, item.index + Math.round(way / (item.height + rows.spacing)))
                                        }
                                    }
                                }
                                VelariPicker {
                                    objectName: "width " + item.widget.kind
                                    focus: true
                                    values: root.widths
                                    selected: item.widget.width
                                    title: root.widthName
                                    label: "Breite von „" + item.widget.title + "“ ändern"
                                    help: label
                                    onSelect: width => widgets.setWidth(item.index, width)
                                }
                                Action {
                                    objectName: "up " + item.widget.kind
                                    text: item.widget.title + " nach oben"
                                    symbol: "chevron.up"
                                    enabled: item.index > 0
                                    onClicked: widgets.move(item.index, item.index - 1)
                                }
                                Action {
                                    objectName: "down " + item.widget.kind
                                    text: item.widget.title + " nach unten"
                                    symbol: "chevron.down"
                                    enabled: item.index < widgets.count - 1
                                    onClicked: widgets.move(item.index, item.index + 1)
                                }
                                Action {
                                    objectName: "hide " + item.widget.kind
                                    text: item.widget.title + " ausblenden"
                                    symbol: "minus.circle"
                                    enabled: widgets.count > 1
                                    onClicked: widgets.hide(item.index)
                                }
                            }
                        }
                    }
                    VelariDivider {
                        width: parent.width
                        visible: widgets.hidden.length > 0
                    }
                    Repeater {
                        model: widgets.hidden

                        VelariPlainButton {
                            id: hidden

                            required property var modelData // a DashboardWidgetEntry

                            objectName: "add " + modelData.kind
                            width: rows.width
                            height: Math.max(VelariSize.layoutRow, implicitHeight)
                            text: modelData.title + " hinzufügen"
                            onClicked: root.add(modelData.kind)

                            contentItem: RowLayout {
                                VelariLabel {
                                    Layout.fillWidth: true
                                    text: hidden.modelData.title
                                    symbol: hidden.modelData.symbol
                                    color: VelariTheme.action
                                }
                                VelariIcon {
                                    symbol: "plus.circle"
                                    color: VelariTheme.action
                                }
                            }
                        }
                    }
                }
            }
            RowLayout {
                Line {
                    Layout.fillWidth: true
                    text: widgets.kindTitle
                    color: VelariTheme.muted
                    font: VelariTypography.detail
                }
                VelariActionStyle {
                    objectName: "restoreLayout"
                    text: "Standard wiederherstellen"
                    enabled: widgets.custom
                    onClicked: widgets.restore()
                }
            }
        }
    }
}
