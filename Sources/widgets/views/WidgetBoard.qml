import QtQuick
import VelariUI
import Tavvel

// The widgets of the home page, on a grid. While their user arranges them each has its controls, and an outline shows
// where the one that is dragged will land.
Column {
    id: root

    required property WidgetBoardController board // has the same width
    required property DashboardActions actions
    required property Flickable page // that scrolls it

    readonly property bool arranging: board.editing.active
    readonly property real pitch: (board.width + VelariGap.widgetGrid) / board.columns // both change at once
    readonly property int rows: board.rows + (arranging ? 3 : 0) // so that there is always room below

    // Where a widget stands, or will when it has come to its place.
    function placeOf(widget: string): rect {
        for (let i = 0; i < cards.count; ++i) {
            const place = cards.itemAt(i)?.place
            if (place?.id === widget)
                return Qt.rect(0, grid.y + place.y * VelariSize.widgetPitch, width, place.rows * VelariSize.widgetPitch)
        }
        return Qt.rect(0, 0, 0, 0)
    }

    component Frame: Item {
        required property widgetPlace place

        x: place.x * root.pitch
        y: place.y * VelariSize.widgetPitch
        width: Math.max(0, place.columns * root.pitch - VelariGap.widgetGrid)
        height: Math.max(0, place.rows * VelariSize.widgetPitch - VelariGap.widgetGrid)
    }

    component Move: VelariAnimation {
        motion: VelariMotion.layoutChange
    }

    spacing: VelariGap.section

    VelariLabel {
        width: parent.width
        visible: root.board.practising
        text: "Persönliches Lernprofil · Auf diesem Computer"
        symbol: "lock"
        color: VelariTheme.muted
        font: VelariTypography.detailLabel
        wrapMode: Text.Wrap

        Accessible.role: Accessible.StaticText
        Accessible.name: text
    }
    VelariActionStyle {
        objectName: "addWidget"
        width: parent.width
        height: Math.max(VelariSize.widgetMinimum, implicitHeight)
        visible: root.board.count === 0 && root.board.offers
        text: "Widget hinzufügen"
        symbol: "plus.circle"
        onClicked: root.board.browse()
    }
    Item {
        id: grid

        width: parent.width
        height: Math.max(0, root.rows * VelariSize.widgetPitch - VelariGap.widgetGrid)

        Loader {
            anchors.fill: parent
            active: root.arranging
            sourceComponent: WidgetMarks {
                columns: root.board.columns
                rows: root.rows
                color: Qt.alpha(VelariTheme.action, VelariAlpha.gridLine)
            }
        }
        Repeater {
            id: cards

            model: root.board

            Frame {
                id: frame

                // A little beyond what is seen counts too, so that nothing comes late when it scrolls.
                readonly property bool near: {
                    const top = grid.mapToItem(root.page.contentItem, 0, y).y - root.page.contentY
                    return top < 1.1 * root.page.height && top + height > -0.1 * root.page.height
                }

                // The keyboard comes to the buttons of far ones too, but neither drawing nor the mouse has to look for them.
                opacity: root.arranging && !near ? 0 : 1
                clip: opacity === 0

                Behavior on x {
                    enabled: root.arranging

                    Move {}
                }
                Behavior on y {
                    enabled: root.arranging

                    Move {}
                }
                Behavior on width {
                    enabled: root.arranging

                    Move {}
                }
                Behavior on height {
                    enabled: root.arranging

                    Move {}
                }

                WidgetCard {
                    anchors.fill: parent
                    place: frame.place
                    near: frame.near
                    board: root.board
                    actions: root.actions
                    page: root.page
                }
            }
        }
        VelariVeil {
            id: outline

            anchors.fill: parent
            frame: root.board.landingFrame
            color: Qt.alpha(VelariTheme.action, VelariAlpha.dropFill)
            line: VelariTheme.action
            moves: true
        }
        Item {
            objectName: "landing"
            x: outline.frame.x
            y: outline.frame.y
            width: outline.frame.width
            height: outline.frame.height
            visible: width > 0

            VelariPlate {
                anchors.centerIn: parent
                width: size.width + 2 * VelariInset.field
                height: size.height + 2 * VelariInset.field
                radius: height / 2
                color: VelariTheme.base

                Text {
                    id: size

                    anchors.centerIn: parent
                    text: root.board.landing.columns + " × " + root.board.landing.rows
                    color: VelariTheme.text
                    font: VelariTypography.digits(VelariTypography.detailLabel)
                }
            }
        }
    }
}
