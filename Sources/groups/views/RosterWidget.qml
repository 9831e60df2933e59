import QtQuick
import VelariUI
import Tavvel

// A card of a dashboard that tells about its selected group and leads to all of them.
Item {
    id: root

    required property DashboardState dashboard
    property bool compact: false // in a narrow place
    property bool editing: false // the widgets are being arranged: then it leads nowhere
    property string title
    property string symbol // of the title
    property color tint
    property Component content // what it tells, once there is something to tell; as wide as its parent

    readonly property real inset: compact ? VelariInset.page : VelariInset.large
    readonly property bool empty: roster.loaded && roster.selected < 0
    readonly property RosterController roster: RosterController {
        id: roster

        dashboard: root.dashboard
    }

    signal allWanted() // the page of all groups

    visible: roster.offered
    implicitHeight: {
        const least = empty ? (compact ? VelariSize.rosterEmptyCompact : VelariSize.rosterEmpty)
                            : compact ? VelariSize.rosterCompact : VelariSize.roster
        return roster.offered ? Math.max(least, lines.height + 2 * inset) : 0
    }

    VelariPlate {
        anchors.fill: parent
        visible: Surroundings.reducedTransparency
        radius: VelariTheme.radius
        color: VelariTheme.opaqueGlass
    }
    VelariGradient {
        anchors.fill: parent
        visible: !Surroundings.reducedTransparency
        radius: VelariTheme.radius
        colors: [Qt.alpha(root.tint, VelariAlpha.rosterStart), Qt.alpha(VelariTheme.text, VelariAlpha.rosterEnd)]
    }
    Column {
        id: lines

        x: root.inset
        y: root.inset
        width: parent.width - 2 * root.inset
        spacing: VelariGap.panel

        VelariPlainButton {
            id: header

            objectName: "all " + root.title
            width: parent.width
            height: Math.max(VelariSize.rosterTitle, implicitHeight)
            visible: !root.editing
            text: root.title + " öffnen"
            onClicked: root.allWanted()

            contentItem: Item {
                implicitHeight: title.height

                VelariLabel {
                    id: title

                    anchors.verticalCenter: parent.verticalCenter
                    width: parent.width - arrow.width - VelariGap.control
                    text: root.title
                    symbol: root.symbol
                    symbolColor: root.tint
                    spacing: VelariGap.control
                    font: root.compact ? VelariTypography.rosterHeadingCompact : VelariTypography.rosterHeading
                }
                VelariIcon {
                    id: arrow

                    anchors.right: parent.right
                    anchors.verticalCenter: parent.verticalCenter
                    symbol: "arrow.up.right"
                    font: title.font
                    color: VelariTheme.action
                }
            }
        }
        VelariSpinner {
            visible: !roster.loaded && roster.failure === ""
        }
        VelariLabel {
            objectName: "unavailable"
            width: parent.width
            visible: !roster.loaded && roster.failure !== ""
            text: "Lokale Übersicht nicht verfügbar."
            symbol: "exclamationmark.triangle"
            color: VelariTheme.warning
            wrapMode: Text.Wrap

            Accessible.role: Accessible.StaticText
            Accessible.name: text
        }
        Loader {
            width: parent.width
            active: roster.loaded
            sourceComponent: root.content
        }
    }
}
