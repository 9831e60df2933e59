import QtQuick
import QtQuick.Templates as T
import Tavvel
import VelariUI

// The rail at the left edge with a button for each category of questions, and the catalogue of the open one. It fills
// the board. Unless it is pinned, the rail hides behind the edge until the pointer or the keyboard comes there.
Item {
    id: root

    property string category // the open one; empty when none is
    property real startedAt: NaN // as of a CreatorSurfacingControl, like now
    property real now: 0
    property bool available: true // false while no question can be added
    property var add: kind => false // adds a question of a kind to the board; false when it finds no room there

    readonly property bool expanded: CategoryRailPin.pinned || hovering || reached || category !== ""
    readonly property alias railSurface: rail // what surfaces from the board
    readonly property alias catalogSurface: catalog

    property bool hovering: false
    readonly property bool reached: { // by the keyboard
        let item = Window.activeFocusItem
        while (item && item !== edge)
            item = item.parent
        return item === edge
    }
    property Item focusedBefore: null // had the keyboard when the catalogue opened

    signal categoryChosen(string category) // another is to be open, or none

    function togglePin() {
        CategoryRailPin.pinned = !CategoryRailPin.pinned
        if (!CategoryRailPin.pinned) {
            hovering = false
            close()
        }
    }
    function open(name: string) {
        if (category === "")
            focusedBefore = Window.activeFocusItem
        categoryChosen(name)
    }
    function close() {
        if (loader.item && loader.item.activeFocus && focusedBefore)
            focusedBefore.forceActiveFocus()
        categoryChosen("")
    }

    MouseArea { // whoever turns to the board closes the catalogue
        anchors.fill: parent
        enabled: root.category !== ""
        visible: enabled
        onClicked: root.close()
    }
    Item {
        id: edge

        anchors.verticalCenter: parent.verticalCenter
        activeFocusOnTab: !root.expanded || activeFocus // brings the rail out, which then has the keyboard itself
        onActiveFocusChanged: if (activeFocus) pin.forceActiveFocus(Qt.TabFocusReason)
        width: root.expanded ? VelariSize.railWidth : VelariSize.railTrigger
        height: Math.max(root.height - VelariInset.railVertical, VelariSize.railMinimum)

        HoverHandler {
            onHoveredChanged: root.hovering = hovered
        }

        CreatorSurfacingControl {
            id: rail

            place: CreatorSurfacingControl.AddQuestion
            startedAt: root.startedAt
            now: root.now
            x: root.expanded ? VelariInset.railLeading : -VelariSize.railWidth
            anchors.verticalCenter: parent.verticalCenter
            width: buttons.width + 2 * VelariInset.compact
            height: buttons.height + 2 * VelariInset.compact
            visible: root.expanded || x > -width // nothing of it is heard behind the edge

            Behavior on x {
                VelariAnimation {
                    motion: VelariMotion.rail
                }
            }

            VelariPopupSurface {
                anchors.fill: parent
            }
            Column {
                id: buttons

                x: VelariInset.compact
                y: VelariInset.compact
                spacing: VelariGap.inlineGap
                enabled: root.expanded

                EditorRailIcon {
                    id: pin

                    objectName: "pin"
                    symbol: CategoryRailPin.pinned ? "pin.fill" : "sidebar.left"
                    text: CategoryRailPin.pinned ? "Kategorien ausblenden" : "Kategorien fixieren"
                    hint: CategoryRailPin.pinned ? "Leiste ausblenden (Strg+Alt+S)" : "Leiste fixieren (Strg+Alt+S)"
                    onClicked: root.togglePin()
                }
                VelariDivider {
                    anchors.horizontalCenter: parent.horizontalCenter
                    width: VelariSize.railDivider
                }
                Item {
                    width: VelariSize.railButton
                    height: Math.min(Math.max(root.height - VelariInset.railScroll, 43), categories.height)

                    VelariScrollView {
                        id: list

                        readonly property real outset: VelariInset.focusOutset // room for the focus ring

                        anchors.fill: parent
                        anchors.margins: -outset
                        contentHeight: categories.height + 2 * outset
                        T.ScrollBar.vertical.policy: T.ScrollBar.AlwaysOff

                        Column {
                            id: categories

                            x: list.outset
                            y: list.outset
                            spacing: VelariGap.inlineGap
                            enabled: root.available

                            Repeater {
                                model: QuestionKinds.categories

                                EditorRailIcon {
                                    required property var modelData

                                    objectName: modelData.name
                                    symbol: modelData.symbol
                                    text: "Frage hinzufügen – " + modelData.name
                                    hint: modelData.name
                                    ink: VelariTheme.inks[modelData.color]
                                    active: modelData.name === root.category
                                    onClicked: active ? root.close() : root.open(modelData.name)

                                    Accessible.selectable: true
                                    Accessible.selected: active
                                }
                            }
                        }
                    }
                }
            }
        }
    }
    Shortcut {
        sequence: "Ctrl+Alt+S"
        onActivated: root.togglePin()
    }
    Shortcut {
        sequence: "Escape"
        enabled: root.category !== ""
        onActivated: root.close()
    }

    CreatorSurfacingControl {
        id: catalog

        place: CreatorSurfacingControl.Catalog
        x: VelariInset.railClearance
        anchors.verticalCenter: parent.verticalCenter
        width: loader.width
        height: loader.height
        visible: loader.active

        VelariPopupSurface {
            anchors.fill: parent

            VelariPlate {
                anchors.fill: parent
                z: -1
                radius: parent.radius
                color: Qt.alpha(VelariTheme.base, 0.82)
            }
        }
        Loader {
            id: loader

            active: root.category !== ""
            sourceComponent: CreatorQuestionCatalog {
                available: root.available
                category: root.category
                viewport: Qt.size(root.width, root.height)
                add: kind => {
                    const placed = root.add(kind)
                    if (placed)
                        root.categoryChosen("") // and the keyboard goes to the new card
                    return placed
                }
            }
        }
    }
}
