import QtQuick
import VelariUI
import Tavvel

// The panel in which the user chooses the look of the studio. Every choice counts at once.
//     VelariActionStyle { onClicked: looks.open(); StudioAppearancePicker { id: looks; appearance: … } }
VelariPopover {
    id: root

    required property StudioAppearance appearance // what it changes
    property alias hex: field.text // the own colour as a person types it
    property alias more: rest.data // what else can be set where it is open

    readonly property var typed: appearance.parse(hex) // undefined while the text is no colour
    readonly property bool readable: typed !== undefined && appearance.readable(typed)

    function isCurrent(other: velariAppearance): bool {
        return other.rawValue === VelariTheme.appearance.rawValue
    }

    horizontalPadding: VelariInset.page
    verticalPadding: VelariInset.card
    onAboutToShow: hex = "#" + appearance.custom().rawValue.slice(-6)

    background: VelariPopupSurface {
        id: surface

        VelariPlate {
            id: shade

            anchors.fill: parent
            anchors.margins: VelariStroke.outline
            radius: surface.radius - VelariStroke.outline
            color: Qt.alpha(VelariTheme.base, VelariAlpha.paletteBase)
        }
        VelariGlow {
            anchors.fill: shade
            radius: shade.radius
            color: Qt.alpha(VelariTheme.petrol, VelariAlpha.paletteWash)
            reach: 175
        }
    }

    component Caption: Text {
        textFormat: Text.PlainText
        color: VelariTheme.muted
        font: VelariTypography.detail
    }
    component Line: Item { // of things at the left end and at the right one; these go below where there is no room
        property alias leading: start.data
        property alias trailing: end.data

        readonly property bool tight: start.width + VelariGap.regular + end.width > width

        width: parent.width
        implicitHeight: tight ? start.height + VelariGap.compact + end.height : Math.max(start.height, end.height)

        Row {
            id: start

            y: parent.tight ? 0 : Math.round((parent.height - height) / 2)
            spacing: VelariGap.regular
        }
        Row {
            id: end

            anchors.right: parent.right
            y: parent.tight ? start.height + VelariGap.compact : Math.round((parent.height - height) / 2)
            spacing: VelariGap.regular
        }
    }

    contentItem: Item {
        implicitWidth: 272 * Math.max(Surroundings.textScale, 1)
        implicitHeight: rows.height

        Column {
            id: rows

            width: parent.width
            spacing: VelariGap.control

            Line {
                leading: Text {
                    text: "Theme"
                    color: VelariTheme.text
                    font: VelariTypography.heading
                }
                trailing: Caption {
                    text: VelariTheme.appearance.name
                }
            }
            StudioAppearanceSwatches {
                width: parent.width
                onChosen: preset => root.appearance.apply(preset)
            }
            VelariDivider {
                width: parent.width
            }
            Line {
                leading: Caption {
                    anchors.verticalCenter: parent.verticalCenter
                    text: "Frageschrift"
                }
                trailing: VelariSegments {
                    objectName: "questionType"
                    values: [false, true]
                    selected: VelariQuestionType.large
                    title: large => large ? "Extra groß" : "Groß"
                    Accessible.name: "Frageschrift"
                    onSelect: large => VelariQuestionType.large = large
                }
            }
            Column {
                width: parent.width
                spacing: VelariGap.compact

                Row {
                    width: parent.width
                    spacing: VelariGap.regular

                    VelariColorWell {
                        id: seed

                        anchors.verticalCenter: parent.verticalCenter
                        text: "Eigene Farbe"
                        help: text
                        value: root.typed ? "#" + root.typed.rawValue.slice(-6) : VelariTheme.appearance.ambient
                        onPicked: color => root.hex = root.appearance.hex(color)
                    }
                    VelariTextField {
                        id: field

                        objectName: "hex"
                        anchors.verticalCenter: parent.verticalCenter
                        width: parent.width - seed.width - apply.width - 2 * parent.spacing
                        placeholderText: "#RRGGBB"
                        font: VelariTypography.code
                        onAccepted: apply.clicked()
                        Accessible.name: "Eigene Hauptfarbe in Hex"
                    }
                    VelariActionStyle {
                        id: apply

                        objectName: "apply"
                        anchors.verticalCenter: parent.verticalCenter
                        text: "Anwenden"
                        enabled: root.readable && !root.isCurrent(root.typed)
                        onClicked: {
                            if (enabled)
                                root.appearance.apply(root.typed)
                        }
                    }
                }
                Caption {
                    width: parent.width
                    visible: !preview.visible
                    text: "Sechs Hex-Ziffern eingeben, z. B. #29565A"
                    wrapMode: Text.Wrap

                    Accessible.role: Accessible.StaticText
                    Accessible.name: text
                }
                Line {
                    id: preview

                    visible: root.typed !== undefined
                    leading: Repeater {
                        model: root.typed ? [root.typed.base, root.typed.reflected, root.typed.accent, root.typed.action] : []

                        VelariPlate {
                            id: circle

                            required property color modelData

                            width: 18
                            height: 18
                            radius: 9
                            color: modelData
                            lineWidth: VelariStroke.subtle
                            line: Qt.alpha(VelariTheme.text, VelariAlpha.paletteEdge)

                            HoverHandler {
                                id: overCircle
                            }
                            VelariToolTip {
                                visible: overCircle.hovered
                                text: root.appearance.hex(circle.modelData)
                            }
                        }
                    }
                    trailing: VelariLabel {
                        objectName: "contrast"
                        text: "Min. " + (root.typed ? root.typed.minimumContrast : 0).toFixed(2) + " ∶ 1"
                        symbol: root.readable ? "checkmark.circle" : "exclamationmark.triangle"
                        color: root.readable ? VelariTheme.muted : VelariTheme.warning
                        font: VelariTypography.metric

                        Accessible.role: Accessible.StaticText
                        Accessible.name: "Kleinster Kontrast " + text + (root.readable ? "" : ", schlecht lesbar")

                        HoverHandler {
                            id: overContrast
                        }
                        VelariToolTip {
                            visible: overContrast.hovered
                            text: "Kleinster Kontrast für Text, Status, Akzent und Aktion auf sechs deckenden Flächen"
                        }
                    }
                }
            }
            VelariDivider {
                width: parent.width
            }
            Line {
                leading: [
                    Caption {
                        anchors.verticalCenter: parent.verticalCenter
                        text: "Punktraster"
                    },
                    VelariColorWell {
                        objectName: "gridColor"
                        anchors.verticalCenter: parent.verticalCenter
                        text: "Punktraster"
                        value: root.appearance.gridColor
                        onPicked: color => root.appearance.setGridColor(color)
                    }
                ]
                trailing: VelariActionStyle {
                    objectName: "gridReset"
                    text: "Theme-Farbe"
                    enabled: root.appearance.gridInk !== root.appearance.automaticGrid
                    onClicked: root.appearance.resetGrid()
                }
            }
            VelariDivider {
                width: parent.width
                visible: rest.height > 0
            }
            Column {
                id: rest

                width: parent.width
            }
        }
    }
}
