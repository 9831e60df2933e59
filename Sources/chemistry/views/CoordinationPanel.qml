import QtQuick
import Tavvel
import VelariUI

// Builds a metal complex, site by site.
Item {
    id: root

    required property CoordinationController complex

    signal removed() // the whole complex shall go

    property string geometry // waits for an answer, because it empties the sites

    implicitWidth: 286 * Math.max(Surroundings.textScale, 1)

    component Heading: Text {
        color: VelariTheme.text
        font: VelariTypography.heading

        Accessible.role: Accessible.Heading
        Accessible.name: text
    }
    component Note: VelariText {
        width: column.width
        color: VelariTheme.muted
        font: VelariTypography.detail
        wrapMode: Text.Wrap
    }
    component Choice: VelariMenuItem {
        required property int site
        required property var modelData // a CoordinationChoice

        text: modelData.title
        onTriggered: root.complex.place(site, modelData.ligand, modelData.partner)
    }

    VelariGlassPlate {
        anchors.fill: parent
    }
    VelariScrollView {
        anchors.fill: parent
        anchors.margins: VelariInset.hairline

        Column {
            id: column

            x: VelariInset.card
            width: root.width - 2 * VelariInset.card
            topPadding: VelariInset.card
            bottomPadding: VelariInset.card
            spacing: 9

            Heading {
                text: "Zentralatom"
            }
            Row {
                spacing: VelariGap.regular

                VelariPicker {
                    objectName: "metal"
                    label: "Metall"
                    values: root.complex.metals
                    selected: root.complex.metal
                    onSelect: value => root.complex.metal = value
                }
                VelariPicker {
                    objectName: "oxidation"
                    label: "Oxidationszahl"
                    values: root.complex.oxidations
                    selected: root.complex.oxidation
                    title: value => "+" + value
                    onSelect: value => root.complex.oxidation = value
                }
            }
            VelariPicker {
                objectName: "geometry"
                label: "Geometrie"
                values: root.complex.geometries
                selected: root.complex.geometry
                onSelect: value => {
                    if (root.complex.empty) {
                        root.complex.geometry = value
                        return
                    }
                    root.geometry = value
                    change.open()
                }
            }
            VelariDivider {
                width: parent.width
            }
            Item {
                width: parent.width
                height: ligands.height

                Heading {
                    id: ligands

                    text: "Liganden"
                }
                VelariText {
                    anchors.right: parent.right
                    anchors.baseline: ligands.baseline
                    text: root.complex.occupancy
                    color: VelariTheme.text
                    font: VelariTypography.digits(VelariTypography.detailLabel)
                }
            }
            Repeater {
                model: root.complex.sites.length

                Row {
                    id: row

                    required property int index

                    readonly property var site: root.complex.sites[index] ?? null // a CoordinationSite

                    spacing: VelariGap.regular

                    Text {
                        id: number

                        anchors.verticalCenter: parent.verticalCenter
                        text: row.index + 1
                        color: VelariTheme.muted
                        font: VelariTypography.digits(VelariTypography.body)

                        Accessible.ignored: true
                    }
                    VelariActionStyle {
                        id: opener

                        objectName: "site " + row.index
                        width: column.width - number.width - row.spacing
                        text: row.site?.title ?? ""
                        onClicked: menu.open()
                        contentItem: VelariLabel { // below each other they read as a list
                            text: opener.text
                            color: opener.labelColor
                            font: opener.font
                        }

                        Accessible.role: Accessible.ButtonMenu
                        Accessible.name: "Platz %1, %2".arg(row.index + 1).arg(text)

                        VelariMenu {
                            id: menu

                            property var bridges: []

                            onAboutToShow: bridges = root.complex.bridgesFor(row.index)

                            Repeater {
                                model: root.complex.ligands()

                                Choice {
                                    site: row.index
                                }
                            }
                            Instantiator {
                                model: menu.bridges.length > 0 ? 1 : 0
                                delegate: VelariMenu {
                                    title: "Ethylendiamin (en)"

                                    Repeater {
                                        model: menu.bridges

                                        Choice {
                                            site: row.index
                                        }
                                    }
                                }
                                onObjectAdded: (index, object) => menu.insertMenu(7, object) // behind the other ligands
                                onObjectRemoved: (index, object) => menu.removeMenu(object)
                            }
                            VelariMenuSeparator {
                                visible: row.site?.taken ?? false
                                height: visible ? implicitHeight : 0
                            }
                            VelariMenuItem {
                                visible: row.site?.taken ?? false
                                height: visible ? implicitHeight : 0
                                text: "Platz freigeben"
                                destructive: true
                                onTriggered: root.complex.free(row.index)
                            }
                        }
                    }
                }
            }
            Note {
                text: root.complex.state
            }
            Note {
                text: "en verbindet zwei benachbarte Plätze. Beim Ersetzen werden beide gelöst."
            }
            VelariDivider {
                width: parent.width
            }
            VelariActionStyle {
                objectName: "removeComplex"
                text: "Entwurf entfernen"
                symbol: "trash"
                destructive: true
                onClicked: removal.open()
            }
        }
    }
    VelariAlert {
        id: change

        title: "Geometrie wechseln?"
        message: "Die neue Anordnung braucht eine neue Belegung. Das Metall bleibt erhalten."
        confirm: "Plätze leeren"
        destructive: true
        onConfirmed: root.complex.geometry = root.geometry
    }
    VelariAlert {
        id: removal

        title: "Metallkomplex entfernen?"
        message: "Die 2D-Zeichnung bleibt erhalten."
        confirm: "Entfernen"
        destructive: true
        onConfirmed: root.removed()
    }
}
