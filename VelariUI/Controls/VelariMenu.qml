import QtQuick
import QtQuick.Templates as T
import VelariUI

// A menu of VelariMenuItem and VelariMenuSeparator. popup() opens it at the pointer, open() below its parent, or above it
// where there's no room.
T.Menu {
    id: control

    property bool marked: false // an entry can be checked: then the texts of all leave room for the mark
    property real textStart: 0 // beside the widest symbol: the texts of all begin at one line
    property real widest: 140
    property bool besideParent: false // open() was called, not popup()
    property bool above: false
    property real zoom: 1 // of the parent, which the menu itself doesn't have

    function open(): void {
        besideParent = true
        chooseSide()
        visible = true
    }
    // Moved up over its parent, it would have an entry below the pointer, which a double click chooses.
    function chooseSide(): void {
        const window = T.Overlay.overlay
        if (!besideParent || !parent || !window)
            return
        const place = parent.mapToItem(window, 0, 0, parent.width, parent.height)
        const high = implicitHeight + VelariGap.caption + margins
        zoom = parent.height > 0 ? place.height / parent.height : 1
        above = place.bottom + high > window.height && place.top >= high
    }

    // Each entry asks for it, and all of them are looked at once: there may be hundreds.
    function remeasure(): void {
        Qt.callLater(measure)
    }
    function measure(): void {
        const entries = Array.from({ length: count }, (_, i) => itemAt(i))
        marked = entries.some(entry => entry.checkable)
        textStart = Math.max(0, ...entries.map(entry => entry.titleStart ?? 0))
        const full = Math.max(140, ...entries.map(entry => entry.implicitWidth)) // which depends on both
        widest = Math.min(full, VelariSize.noticeWidth * Surroundings.textScale) // longer lines are hard to read
        if (opened && currentIndex < 0)
            beginAtChoice() // which may have come only now
    }

    // Who opens it by a key begins at what is chosen of several, and hears it.
    function beginAtChoice(): void {
        const places = Array.from({ length: count }, (_, i) => i).filter(i => itemAt(i).checkable)
        const chosen = places.filter(i => itemAt(i).checked)
        if (places.length > 1 && chosen.length === 1 && LastInput.byKeys())
            currentIndex = chosen[0]
    }
    function tellName(): void { // a screen reader says it when the keys go there
        const opener = parent instanceof T.AbstractButton ? parent : LastInput.byKeys() ? parent?.Window.activeFocusItem : null
        contentItem.parent.Accessible.name = title || (opener?.Accessible.name ?? "")
    }

    onCountChanged: remeasure()
    onImplicitHeightChanged: chooseSide()
    onAboutToShow: tellName()
    onOpened: beginAtChoice()
    onClosed: {
        besideParent = false
        above = false
        if (parent instanceof VelariPlainButton && !parent.visible) // what was chosen has taken the button away
            Qt.callLater(parent.passKeyboard)
    }

    y: above ? -(height + VelariGap.caption) / zoom : parent ? parent.height + VelariGap.caption : 0
    implicitWidth: contentItem.implicitWidth + leftPadding + rightPadding
    implicitHeight: Math.min(contentItem.implicitHeight + topPadding + bottomPadding, T.Overlay.overlay ? T.Overlay.overlay.height - 16 : Infinity)
    margins: VelariInset.label
    padding: 5
    cascade: true
    overlap: 4
    focus: true

    delegate: VelariMenuItem {}
    contentItem: ListView {
        implicitWidth: control.widest
        implicitHeight: contentHeight
        model: control.contentModel
        currentIndex: -1
        keyNavigationEnabled: false // the menu does that, and the list follows it
        focus: true // while no entry has it

        readonly property int entry: control.currentIndex

        // No binding of its own index: what is scrolled below the pointer is chosen in turn.
        onEntryChanged: {
            if (entry >= 0)
                positionViewAtIndex(entry, ListView.Contain)
        }
        // With nothing chosen the menu itself knows only the way down.
        Keys.onUpPressed: event => {
            event.accepted = control.currentIndex < 0
            if (event.accepted)
                control.currentIndex = Array.from({ length: count }, (_, i) => control.itemAt(i).activeFocusOnTab).lastIndexOf(true)
        }
        interactive: contentHeight > height
        clip: interactive
        T.ScrollBar.vertical: VelariScrollBar {}
    }
    background: VelariPopupSurface {
        radius: VelariRadius.panel
    }
}
