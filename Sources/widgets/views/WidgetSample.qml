import QtQuick
import VelariUI
import Tavvel

// A small picture of what a widget shows, the same for everybody.
Item {
    id: root

    required property widgetOffer offer
    required property WidgetBrowserController browser

    readonly property color tint: VelariTheme.inks[offer.color]

    Accessible.ignored: true

    Rectangle {
        anchors.fill: parent
        gradient: Gradient {
            orientation: Gradient.Horizontal

            GradientStop {
                position: 0
                color: Qt.alpha(root.tint, VelariAlpha.sampleTint)
            }
            GradientStop {
                position: 1
                color: Qt.alpha(root.tint, VelariAlpha.galleryTile)
            }
        }
    }
    Loader {
        anchors.fill: parent
        sourceComponent: {
            switch (root.offer.id) {
            case "journey.start": return start
            case "journey.progress":
            case "journey.schedule": return symbol
            case "base-1": return panorama
            case "base-2":
            case "base-3":
            case "recent": return covers
            case "timer":
            case "progress": return ring
            case "base-6":
            case "projectStats": return chart
            case "modes": return modes
            case "base-7": return stars
            }
            return lines
        }
    }

    component Cover: ProjectPicture {
        dashboard: root.browser.board.dashboard
    }

    Component {
        id: start

        Item {
            VelariLabel {
                anchors.centerIn: parent
                width: Math.min(implicitWidth, parent.width - 2 * VelariInset.action)
                text: root.browser.topic === "" ? "Eigene Lernaufgabe" : root.browser.topic
                symbol: root.offer.symbol
                color: root.tint
                font: VelariTypography.heading
            }
        }
    }
    Component {
        id: symbol

        Item {
            VelariIcon {
                anchors.centerIn: parent
                symbol: root.offer.symbol
                font: VelariTypography.widgetPreviewSymbol
                color: root.tint
            }
        }
    }
    Component {
        id: panorama

        Cover {
            url: "qrc:/Dashboard/nightglass.webp"
            pixels: 560
        }
    }
    Component {
        id: covers

        Row {
            padding: VelariInset.action
            spacing: VelariGap.compact

            Repeater {
                model: ["sakura", "momiji", "nightglass"]

                VelariClip {
                    id: picture

                    required property string modelData

                    width: (root.width - 2 * VelariInset.action - 2 * VelariGap.compact) / 3
                    height: root.height - 2 * VelariInset.action
                    radius: VelariRadius.compact

                    Cover {
                        anchors.fill: parent
                        url: "qrc:/Dashboard/" + picture.modelData + ".webp"
                        pixels: 240
                    }
                }
            }
        }
    }
    Component {
        id: ring

        Item {
            VelariInk {
                anchors.centerIn: parent
                width: parent.height - 2 * VelariInset.inner
                height: width
                lines: root.browser.ring(width, 0.64, root.tint)
            }
            Text {
                anchors.centerIn: parent
                text: root.offer.id === "timer" ? "25:00" : "6 / 10"
                color: VelariTheme.text
                font: VelariTypography.widgetPreviewValue
            }
        }
    }
    Component {
        id: chart

        Item {
            Row {
                anchors.centerIn: parent
                height: VelariSize.sampleChart
                spacing: VelariGap.label

                Repeater {
                    model: [18, 31, 24, 44, 37, 48, 60, 54]

                    VelariPlate {
                        required property int index
                        required property int modelData

                        anchors.bottom: parent.bottom
                        width: VelariSize.sampleColumn
                        height: modelData
                        radius: VelariRadius.micro
                        color: Qt.alpha(root.tint, VelariAlpha.sampleTint)
                        topColor: index === 6 ? VelariTheme.lagoon : root.tint
                    }
                }
            }
        }
    }
    Component {
        id: modes

        Item {
            Row {
                anchors.centerIn: parent
                spacing: VelariGap.control

                Repeater {
                    model: StudioModes.all

                    VelariPlate {
                        id: mode

                        required property var modelData // a StudioModeEntry

                        width: VelariSize.sampleMode
                        height: width
                        radius: width / 2
                        color: Qt.alpha(icon.color, VelariAlpha.sampleMode)

                        VelariIcon {
                            id: icon

                            anchors.centerIn: parent
                            symbol: mode.modelData.symbol
                            color: VelariTheme.inks[mode.modelData.color]
                        }
                    }
                }
            }
        }
    }
    Component {
        id: stars

        Item {
            Row {
                anchors.centerIn: parent
                spacing: VelariGap.regular

                Repeater {
                    model: 5

                    VelariIcon {
                        required property int index

                        symbol: index < 4 ? "star.fill" : "star"
                        font: VelariTypography.page
                        color: VelariTheme.sun
                    }
                }
            }
        }
    }
    Component {
        id: lines

        Item {
            Row {
                anchors.centerIn: parent
                spacing: VelariGap.block

                VelariPlate {
                    width: VelariSize.sampleIcon
                    height: width
                    radius: width / 2
                    color: Qt.alpha(root.tint, VelariAlpha.sampleIcon)

                    VelariIcon {
                        anchors.centerIn: parent
                        symbol: root.offer.symbol
                        font: VelariTypography.widgetPreviewSymbol
                        color: root.tint
                    }
                }
                Column {
                    anchors.verticalCenter: parent.verticalCenter
                    spacing: VelariGap.row

                    Repeater {
                        model: [80, 62, 70]

                        Row {
                            id: line

                            required property int index
                            required property int modelData

                            readonly property color ink: Qt.alpha(root.tint, index === 0 ? VelariAlpha.sampleLead : VelariAlpha.sampleRow)

                            spacing: VelariGap.label

                            VelariIcon {
                                visible: root.offer.id === "tasks"
                                symbol: line.index === 0 ? "checkmark.circle.fill" : "circle"
                                font: VelariTypography.caption
                                color: line.ink
                            }
                            VelariPlate {
                                anchors.verticalCenter: parent.verticalCenter
                                width: line.modelData
                                height: VelariSize.sampleBar
                                radius: height / 2
                                color: line.ink
                            }
                        }
                    }
                }
            }
        }
    }
}
