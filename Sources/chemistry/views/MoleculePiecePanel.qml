import QtQuick
import Tavvel
import VelariUI

// Offers the pieces that can be placed, and behind their elements the isotopes.
VelariPopover {
    id: root

    required property MoleculeController molecule

    property var offers: [] // MoleculeOffer
    property var elements: []
    property string element // whose isotopes are shown
    property bool picked: false // a piece, since it was opened

    signal chosen // and the panel is gone, so that the keyboard can go elsewhere

    function choose(piece: string) {
        picked = true
        molecule.place(piece)
        close()
    }

    spoken: "Bausteine"
    onClosed: {
        if (picked)
            chosen()
    }
    onAboutToShow: {
        picked = false
        offers = molecule.offers()
        elements = molecule.isotopes()
        element = ""
    }
    onOpened: content.nextItemInFocusChain().forceActiveFocus(Qt.PopupFocusReason)

    component Entry: VelariPlainButton {
        id: entry

        function go(event: var, steps: int) {
            event.accepted = true
            let next = entry
            for (let i = 0; i < Math.abs(steps); ++i)
                next = next.nextItemInFocusChain(steps > 0)
            next.forceActiveFocus(steps > 0 ? Qt.TabFocusReason : Qt.BacktabFocusReason)
        }

        width: Math.max(46 * Surroundings.textScale, implicitWidth)
        height: Math.max(32, implicitHeight)
        horizontalPadding: VelariInset.small
        Keys.onLeftPressed: event => go(event, -1)
        Keys.onRightPressed: event => go(event, 1)
        Keys.onUpPressed: event => go(event, -7)
        Keys.onDownPressed: event => go(event, 7)

        background: VelariPlate {
            radius: entry.radius
            color: Qt.alpha(VelariTheme.text, entry.hovered || entry.down ? 0.12 : 0.05)
        }
    }
    component Pieces: Grid {
        property alias offers: entries.model

        columns: 7
        spacing: VelariGap.caption

        Repeater {
            id: entries

            Entry {
                required property var modelData

                text: modelData.title
                onClicked: root.choose(modelData.piece)
            }
        }
    }

    Column {
        id: content

        spacing: VelariGap.control

        Pieces {
            offers: root.offers
        }
        Text {
            visible: root.elements.length > 0
            text: "Isotope"
            color: VelariTheme.muted
            font: VelariTypography.detailLabel

            Accessible.role: Accessible.Heading
            Accessible.name: text
        }
        Grid {
            columns: 7
            spacing: VelariGap.caption

            Repeater {
                model: root.elements

                Entry {
                    required property string modelData

                    text: modelData
                    ink: root.element === modelData ? VelariTheme.sky : VelariTheme.text
                    checkable: true
                    checked: root.element === modelData
                    onClicked: root.element = root.element === modelData ? "" : modelData

                    Accessible.name: "Isotope von " + text
                }
            }
        }
        Pieces {
            visible: root.element !== ""
            offers: visible ? root.molecule.isotopesOf(root.element) : []
        }
    }
}
