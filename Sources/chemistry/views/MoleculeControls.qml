import QtQuick
import Tavvel
import VelariUI

// The tools with which a molecule is drawn. A narrow strip has one menu for all bonds, and scrolls where even that is too
// wide.
Item {
    id: root

    required property MoleculeController molecule
    property real room: Infinity // how wide it can be

    readonly property real widest: room - 2 * VelariInset.label
    readonly property real full: {
        let width = -row.spacing
        for (const item of [move, pieces, bonds, stereo, eraser, ...(molecule.student ? [check] : [unit, inspect])])
            width += item.implicitWidth + row.spacing
        return width
    }
    readonly property bool compact: full > widest
    readonly property Item focused: Window.activeFocusItem

    signal chosen // another tool

    function reach() {
        move.forceActiveFocus(Qt.TabFocusReason)
    }
    function reachPieces() {
        if (pieces.enabled)
            pieces.forceActiveFocus(Qt.TabFocusReason)
        else // a student has placed the last one
            reach()
    }

    onFocusedChanged: {
        const place = focused?.parent === row ? focused.x : -1
        if (place >= 0)
            strip.contentX = Math.max(Math.min(strip.contentX, place), place + focused.width - strip.width)
    }

    implicitWidth: strip.width + 2 * VelariInset.label
    implicitHeight: row.height + 2 * VelariInset.label

    component Tool: VelariPlainButton {
        property bool chosen: false

        implicitWidth: VelariSize.paletteControl
        implicitHeight: VelariSize.paletteControl
        verticalPadding: 0
        iconOnly: true
        font: VelariTypography.heading
        ink: chosen ? VelariTheme.sky : VelariTheme.text
        checkable: true
        checked: chosen
    }
    component Opener: VelariPlainButton {
        id: opener

        required property var menu // what it opens
        required property string widest // of its texts: the tools beside it stay where the hand expects them

        implicitWidth: Math.max(implicitContentWidth, room.implicitWidth) + leftPadding + rightPadding
        implicitHeight: VelariSize.paletteControl
        horizontalPadding: VelariInset.compact
        font: VelariTypography.action
        onClicked: menu.open()

        Accessible.role: Accessible.ButtonMenu

        VelariLabel {
            id: room

            visible: false
            text: opener.widest
            font: opener.font
        }
    }

    MouseArea { // what lies below takes no clicks meant for the tools
        anchors.fill: parent
    }
    VelariPlate {
        anchors.fill: parent
        radius: VelariTheme.radius
        color: VelariTheme.smoke
    }
    VelariGlassPlate {
        anchors.fill: parent
        lift: 1
    }
    Flickable {
        id: strip

        x: VelariInset.label
        y: VelariInset.label
        width: Math.min(row.width, root.widest)
        height: row.height
        contentWidth: row.width
        flickableDirection: Flickable.HorizontalFlick
        boundsBehavior: Flickable.StopAtBounds
        interactive: contentWidth > width
        clip: interactive

        Row {
            id: row

            spacing: 5

            Tool {
                id: move

                objectName: "move"
                text: "Verschieben"
                symbol: "arrow.up.and.down.and.arrow.left.and.right"
                chosen: root.molecule.selecting
                onClicked: {
                    root.molecule.select()
                    root.chosen()
                }
            }
            Opener {
                id: pieces

                objectName: "pieces"
                widest: "+   Baustein"
                text: root.molecule.placing === "" ? "Baustein" : "+ " + root.molecule.placing
                symbol: root.molecule.placing === "" ? "plus" : ""
                ink: root.molecule.placing === "" ? VelariTheme.text : VelariTheme.sky
                help: "Baustein auswählen und auf das Blatt setzen"
                enabled: root.molecule.stocked
                opacity: enabled ? 1 : 0.45
                menu: MoleculePiecePanel {
                    parent: pieces
                    molecule: root.molecule
                    onChosen: root.chosen()
                }
            }
            Row {
                id: bonds

                visible: !root.compact
                spacing: row.spacing

                Repeater {
                    model: ["Einfachbindung", "Doppelbindung", "Dreifachbindung"]

                    Tool {
                        id: bond

                        required property int index
                        required property string modelData

                        objectName: modelData
                        text: modelData
                        chosen: root.molecule.bond === index + 1
                        onClicked: {
                            root.molecule.connectBy(index + 1)
                            root.chosen()
                        }
                        contentItem: Item {
                            Column {
                                anchors.centerIn: parent
                                spacing: 4

                                Repeater {
                                    model: bond.index + 1

                                    VelariPlate {
                                        width: 26
                                        height: 2
                                        radius: 1
                                        color: bond.ink
                                    }
                                }
                            }
                        }
                        background: VelariPlate {
                            radius: VelariRadius.panel
                            color: Qt.alpha(VelariTheme.text, 0.055)
                            lineWidth: bond.chosen ? VelariSize.hairline : 0
                            line: VelariTheme.sky
                        }
                    }
                }
            }
            Opener {
                id: bondMenu

                objectName: "bonds"
                widest: "Bindung"
                visible: root.compact
                text: ["Bindung", "—", "=", "≡"][root.molecule.bond]
                ink: root.molecule.bond > 0 ? VelariTheme.sky : VelariTheme.text
                menu: VelariMenu {
                    parent: bondMenu

                    component Bond: VelariMenuItem {
                        required property int order

                        onTriggered: {
                            root.molecule.connectBy(order)
                            root.chosen()
                        }
                    }

                    Bond {
                        order: 1
                        text: "Einfachbindung"
                    }
                    Bond {
                        order: 2
                        text: "Doppelbindung"
                    }
                    Bond {
                        order: 3
                        text: "Dreifachbindung"
                    }
                }
            }
            Opener {
                id: stereo

                objectName: "stereo"
                widest: "Keil hinten"
                text: root.molecule.marking === "" ? "Stereo" : root.molecule.marking
                ink: root.molecule.marking === "" ? VelariTheme.text : VelariTheme.sky
                help: "R/S mit Keil oder E/Z aus der Zeichnung bestimmen, alternativ manuell beschriften."
                menu: MoleculeStereoMenu {
                    parent: stereo
                    molecule: root.molecule
                    onChosen: root.chosen()
                }
            }
            Tool {
                id: eraser

                objectName: "erase"
                text: "Entfernen"
                symbol: "eraser"
                chosen: root.molecule.erasing
                onClicked: {
                    root.molecule.erase()
                    root.chosen()
                }
            }
            VelariActionStyle {
                id: check

                objectName: "check"
                anchors.verticalCenter: parent.verticalCenter
                visible: root.molecule.student
                text: "Prüfen"
                onClicked: root.molecule.grade()
            }
            Tool {
                id: unit

                objectName: "polymer"
                visible: !root.molecule.student
                text: "Wiederholeinheit"
                ink: root.molecule.polymer ? VelariTheme.sky : VelariTheme.muted
                chosen: root.molecule.polymer
                onClicked: root.molecule.changePolymer()
                contentItem: Text {
                    text: "[ ]ₙ"
                    color: unit.ink
                    font: unit.font
                    horizontalAlignment: Text.AlignHCenter
                    verticalAlignment: Text.AlignVCenter
                }
            }
            Tool {
                id: inspect

                objectName: "inspect"
                visible: !root.molecule.student
                text: "Struktur prüfen"
                symbol: "checkmark.circle"
                help: "Struktur prüfen und Summenformel anzeigen"
                checkable: false
                onClicked: root.molecule.grade()
            }
        }
    }
}
