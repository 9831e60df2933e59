import QtQuick
import QtQuick.Templates as T
import VelariUI

// A panel that opens beside the control it belongs to and goes away when the person turns to something else:
//     VelariActionStyle { id: button; onClicked: panel.open(); VelariPopover { id: panel; Column { … } } }
T.Popup {
    id: control

    default property alias content: control.contentItem // the one item that it shows

    property string spoken // what it is called, where no heading says so
    property bool beside: false // to the right of the control, level with its top, if there is room
    property int side: Qt.BottomEdge // of the control, where it opens: the first one with room for it
    property real zoom: 1 // of the control, which the panel itself doesn't have

    function chooseSide() {
        const window = T.Overlay.overlay
        if (!parent || !window)
            return
        const place = parent.mapToItem(window, 0, 0, parent.width, parent.height)
        zoom = parent.width > 0 ? place.width / parent.width : 1
        const high = implicitHeight + VelariGap.regular + margins
        const wide = implicitWidth + VelariGap.regular + margins
        side = beside && place.right + wide <= window.width ? Qt.RightEdge
             : place.bottom + high <= window.height ? Qt.BottomEdge
             : place.top >= high ? Qt.TopEdge
             : place.right + wide <= window.width ? Qt.RightEdge
             : place.left >= wide ? Qt.LeftEdge
             : Qt.BottomEdge
    }

    function heading(item: Item): string { // its first text that isn't a button's
        if (item instanceof Text && item.text.length > 1) // not the letter of a portrait
            return item.text
        for (const child of item && item["pressed"] === undefined ? Array.from(item.children) : []) {
            const text = heading(child)
            if (text)
                return text
        }
        return ""
    }

    function tellHeading(): void { // a screen reader says it when the keys go there
        contentItem.parent.Accessible.name = spoken || heading(contentItem)
    }

    onAboutToShow: {
        chooseSide()
        Qt.callLater(tellHeading) // a panel that opens as soon as it is made hasn't got all of its content yet
    }
    onImplicitHeightChanged: {
        if (visible && !opened)
            chooseSide()
    }

    x: {
        if (!parent)
            return 0
        if (side === Qt.RightEdge)
            return parent.width + VelariGap.regular / zoom
        return side === Qt.LeftEdge ? -(width + VelariGap.regular) / zoom : Math.round((parent.width - width / zoom) / 2)
    }
    y: {
        if (!parent || beside && side === Qt.RightEdge)
            return 0
        if (side === Qt.BottomEdge)
            return parent.height + VelariGap.regular / zoom
        return side === Qt.TopEdge ? -(height + VelariGap.regular) / zoom : Math.round((parent.height - height / zoom) / 2)
    }
    implicitWidth: implicitContentWidth + leftPadding + rightPadding
    implicitHeight: implicitContentHeight + topPadding + bottomPadding
    margins: VelariInset.panel
    padding: VelariInset.card
    focus: true
    closePolicy: T.Popup.CloseOnEscape | T.Popup.CloseOnPressOutside

    background: VelariPopupSurface {}
    enter: Transition {
        VelariAnimation {
            motion: VelariMotion.navigate
            property: "opacity"
            from: 0
            to: 1
        }
    }
    exit: Transition {
        SequentialAnimation {
            VelariAnimation {
                motion: VelariMotion.depart
                property: "opacity"
                to: 0
            }
            NumberAnimation { // else, with reduced motion, it would be closed before close() returns to who does the rest
                property: "opacity"
                from: 0
                to: 0
                duration: 1
            }
        }
    }
}
