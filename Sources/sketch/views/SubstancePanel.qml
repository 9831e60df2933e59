import QtQuick
import Tavvel
import VelariUI

// The substances of the catalogue, to begin with one of them. On a page with rings it also has what they are built with.
Item {
    id: root

    required property SketchWorkspace workspace
    required property RingController rings
    required property Item sheet
    property real room: 1000 // the height of the view that it floats in
    property bool expanded: true

    readonly property bool building: !workspace.molecular // rings
    readonly property rect frame: Qt.rect(x, y, width, height)

    function choose(substance: var) {
        if (substance.corners > 0 && building)
            rings.chooseRing(substance.corners)
        else
            workspace.loadSubstance(substance.id)
    }

    implicitWidth: column.width + 2 * VelariInset.card
    implicitHeight: column.height + 2 * VelariInset.card

    SubstanceSearch {
        id: search
    }
    VelariPopupSurface {
        anchors.fill: parent
    }
    MouseArea { // what lies below isn't meant
        anchors.fill: parent
    }
    Column {
        id: column

        x: VelariInset.card
        y: VelariInset.card
        width: root.expanded ? Math.max(190, count.implicitWidth + VelariGap.regular + other.implicitWidth) : fold.width
        spacing: VelariGap.row

        Item {
            width: parent.width
            height: fold.height

            Text {
                anchors.verticalCenter: parent.verticalCenter
                visible: root.expanded
                text: "Stoffe"
                textFormat: Text.PlainText
                color: VelariTheme.text
                font: VelariTypography.heading
            }
            VelariPlainButton {
                id: fold

                objectName: "fold"
                anchors.right: parent.right
                text: root.expanded ? "Einklappen" : "Stoffe"
                symbol: root.expanded ? "chevron.left" : "hexagon"
                iconOnly: true
                help: root.expanded ? "Stoffe einklappen" : "Stoffe anzeigen"
                onClicked: root.expanded = !root.expanded
            }
        }
        VelariSearchField {
            objectName: "search"
            width: parent.width
            visible: root.expanded
            enabled: visible // or it would go on taking the keys that are meant for the page
            text: search.query
            placeholderText: "Name oder Formel"
            onTextChanged: search.query = text
            onAccepted: {
                if (search.results.length > 0)
                    root.choose(search.results[0])
            }
        }
        Item {
            width: parent.width
            height: other.height
            visible: root.expanded

            VelariText {
                id: count

                objectName: "count"
                anchors.verticalCenter: parent.verticalCenter
                text: "Treffer " + search.results.length
                color: VelariTheme.muted
                font: VelariTypography.detailLabel
            }
            VelariPlainButton {
                id: other

                objectName: "other"
                anchors.right: parent.right
                text: root.building ? "Freier Bau" : "Ringe"
                help: root.building ? "Leere Molekülfläche öffnen" : "Zum Ringbau wechseln"
                ink: VelariTheme.sky
                font: VelariTypography.detailLabel
                onClicked: root.workspace.changeBuilding()
            }
        }
        VelariText {
            width: parent.width
            visible: root.expanded && search.results.length === 0
            text: search.available ? "Kein Treffer. Versuche einen Namen oder eine Summenformel." : "Katalog nicht verfügbar."
            color: VelariTheme.muted
            font: VelariTypography.body
            wrapMode: Text.Wrap
        }
        VelariList {
            id: list

            objectName: "substances"
            width: parent.width
            // What stands above and below it grows with the text.
            height: Math.min(Math.max(root.room - 282 - 60 * Math.max(1, Surroundings.textScale), 44), root.building ? 250 : 300)
            visible: root.expanded && search.results.length > 0
            spacing: VelariGap.compact
            model: search.results

            delegate: Loader {
                id: entry

                required property var modelData

                readonly property bool ring: modelData.corners > 0 && root.building

                width: list.rowWidth
                sourceComponent: ring ? ringEntry : substanceEntry

                Component {
                    id: ringEntry

                    RingButton {
                        corners: entry.modelData.corners
                        text: entry.modelData.name
                        rings: root.rings
                        sheet: root.sheet
                        palette: root.frame
                    }
                }
                Component {
                    id: substanceEntry

                    SubstanceRow {
                        activeFocusOnTab: entry.ListView.isCurrentItem || activeFocus
                        substance: entry.modelData
                        onClicked: root.choose(substance)
                    }
                }
            }
        }
        VelariDivider {
            width: parent.width
            visible: root.expanded && root.building
        }
        Text {
            visible: root.expanded && root.building
            text: "Bindung"
            textFormat: Text.PlainText
            color: VelariTheme.text
            font: VelariTypography.action
        }
        RingBonds {
            visible: root.expanded && root.building
            rings: root.rings
        }
    }
}
