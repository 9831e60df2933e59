import QtQuick
import VelariUI
import Tavvel

// What arranges a widget: it is dragged anywhere on its card, and resized at its lower right corner. The menu does all of
// that too.
Item {
    id: root

    required property widgetPlace place
    required property WidgetBoardController board
    required property Flickable page // that scrolls it
    property bool near: true // what is seen: far ones only have what the keyboard comes to

    component Grip: MouseArea {
        id: grip

        property bool resizes: false // or else it moves
        property alias help: note.text

        property point start
        property point way // of the hand since then
        property real pageY // how far the page had scrolled at the hand's last movement
        property bool hovered: containsMouse && !pressed
        property bool dragging: false
        readonly property real scrolled: dragging ? root.page.contentY - pageY : 0 // under a hand that rests

        function follow() {
            root.board.drag(root.place.id, way.x, way.y + scrolled, resizes)
        }

        hoverEnabled: true
        preventStealing: true // by the page that scrolls
        cursorShape: resizes ? Qt.SizeFDiagCursor : Qt.SizeAllCursor
        onPressed: event => start = Qt.point(event.x, event.y)
        onPositionChanged: event => {
            if (!pressed || (dragging && root.board.landing.columns === 0)) // it has been let go by the keyboard
                return
            way = Qt.point(event.x - start.x, event.y - start.y)
            pageY = root.page.contentY
            dragging = dragging || Math.hypot(way.x, way.y) >= 4
            if (dragging)
                follow()
        }
        onScrolledChanged: {
            if (dragging && root.board.landing.columns > 0)
                follow()
        }
        onReleased: {
            dragging = false
            root.board.drop()
        }
        onCanceled: {
            dragging = false
            root.board.letGo()
        }

        Item { // the hand: beside so large a control the help would cover others, such as the commands for the board
            id: hand

            readonly property bool hovered: grip.hovered
            readonly property bool pressed: grip.pressed

            x: grip.mouseX
            y: grip.mouseY
        }
        VelariHelp {
            id: note

            control: hand
            above: true
        }
    }
    component Command: VelariPlainButton {
        implicitWidth: VelariSize.widgetHandle
        implicitHeight: VelariSize.widgetHandle
        iconOnly: true
        font: VelariTypography.section
    }

    VelariVeil {
        anchors.fill: parent
        visible: root.near
        frame: Qt.rect(0, 0, width, height)
        color: Qt.alpha(VelariTheme.base, VelariAlpha.widgetBase)
        line: Qt.alpha(VelariTheme.action, VelariAlpha.dropBorder)
    }
    Grip {
        objectName: "move " + root.place.id
        anchors.fill: parent
        help: "Zum Verschieben ziehen"
    }
    VelariPlate {
        x: VelariInset.compact
        y: VelariInset.compact
        width: parent.width - 2 * x
        height: Math.max(remove.height, title.height) + 2 * VelariInset.icon
        radius: VelariRadius.well
        color: Qt.alpha(VelariTheme.base, VelariAlpha.editPanel)

        Command {
            id: remove

            objectName: "remove " + root.place.id
            x: VelariInset.icon
            anchors.verticalCenter: parent.verticalCenter
            text: root.place.title + " entfernen"
            help: "Vom Dashboard entfernen"
            symbol: "minus.circle.fill"
            destructive: true
            onClicked: {
                const next = activeFocus && LastInput.byKeys() ? options.nextItemInFocusChain() : null
                root.board.remove(root.place.id)
                next?.forceActiveFocus(Qt.TabFocusReason)
            }
        }
        VelariLabel {
            id: title

            anchors.left: remove.right
            anchors.leftMargin: VelariGap.regular
            anchors.right: options.left
            anchors.rightMargin: VelariGap.regular
            anchors.verticalCenter: parent.verticalCenter
            visible: root.near
            text: root.place.title
            symbol: "arrow.up.and.down.and.arrow.left.and.right"
            font: VelariTypography.detailLabel
            maximumLineCount: 2
            wrapMode: Text.Wrap
        }
        Command {
            id: options

            objectName: "options " + root.place.id
            anchors.right: parent.right
            anchors.rightMargin: VelariInset.icon
            anchors.verticalCenter: parent.verticalCenter
            text: root.place.title + " positionieren und skalieren"
            help: ""
            symbol: "ellipsis.circle"
            ink: VelariTheme.action
            onClicked: {
                menu.active = true
                menu.item.open()
            }

            Loader {
                id: menu

                active: false
                sourceComponent: WidgetMenu {
                    parent: options
                    place: root.place
                    board: root.board
                }
            }
        }
    }
    VelariPlate {
        anchors.right: parent.right
        anchors.bottom: parent.bottom
        anchors.margins: VelariInset.compact
        width: size.width + 2 * VelariInset.field
        height: size.height + 2 * VelariInset.field
        visible: root.near || resize.pressed // or it would let go when the page scrolls
        radius: height / 2
        color: VelariTheme.base

        VelariLabel {
            id: size

            anchors.centerIn: parent
            text: root.place.columns + " × " + root.place.rows
            symbol: "arrow.up.left.and.arrow.down.right"
            color: VelariTheme.action
            font: VelariTypography.digits(VelariTypography.detailLabel)
        }
        Grip {
            id: resize

            objectName: "resize " + root.place.id
            anchors.fill: parent
            resizes: true
            help: "Zum Ändern der Größe ziehen"
        }
    }
}
