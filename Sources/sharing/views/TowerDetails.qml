import QtQuick
import VelariUI
import Tavvel

// What the web service knows about a tower.
Item {
    id: root

    required property DashboardState dashboard
    required property var tower // a TowerEntry
    property bool compact: false // its numbers stand below

    objectName: "towerDetails"
    implicitHeight: compact ? facts.height + VelariGap.group + numbers.height : Math.max(facts.height, numbers.height)

    Accessible.role: Accessible.StaticText
    Accessible.name: [tower.title, tower.version, tower.locked ? "Gesperrt" : "", tower.eligibility, tower.published,
                      tower.content, ...tower.plays, tower.rating, tower.ratings].filter(text => text !== "").join(", ")

    component Line: Text {
        width: parent.width
        visible: text !== ""
        textFormat: Text.PlainText
        color: VelariTheme.muted
        font: VelariTypography.body
        elide: Text.ElideRight
    }

    Item {
        id: facts

        anchors.verticalCenter: root.compact ? undefined : parent.verticalCenter
        width: root.compact ? parent.width : parent.width - numbers.width - VelariGap.columns
        height: Math.max(cover.height, lines.height)

        VelariClip {
            id: cover

            anchors.verticalCenter: parent.verticalCenter
            width: root.compact ? VelariSize.analyticsCompactWidth : VelariSize.analyticsWidth
            height: root.compact ? VelariSize.analyticsCompactHeight : VelariSize.analyticsHeight

            ProjectPicture {
                anchors.fill: parent
                dashboard: root.dashboard
                url: root.tower.motif
                pixels: 320
            }
            TowerCoverPicture {
                anchors.fill: parent
                url: root.tower.cover
            }
        }
        Column {
            id: lines

            anchors.left: cover.right
            anchors.leftMargin: VelariGap.section
            anchors.right: parent.right
            anchors.verticalCenter: parent.verticalCenter
            spacing: VelariGap.inlineGap

            Line {
                text: root.tower.title
                color: VelariTheme.text
                font: VelariTypography.heading
                wrapMode: Text.Wrap
                maximumLineCount: 2
            }
            Line {
                text: root.tower.version
                color: VelariTheme.lagoon
            }
            VelariLabel {
                visible: root.tower.locked
                text: "Gesperrt"
                symbol: "lock.fill"
                color: VelariTheme.danger
            }
            Line {
                text: root.tower.eligibility
                color: root.tower.eligible ? VelariTheme.muted : VelariTheme.warning
            }
            Line {
                text: root.tower.published
            }
            Line {
                text: root.tower.content
            }
        }
    }
    Column {
        id: numbers

        readonly property int side: root.compact ? Text.AlignLeft : Text.AlignRight

        y: root.compact ? facts.height + VelariGap.group : Math.round((parent.height - height) / 2)
        anchors.right: parent.right
        width: root.compact ? parent.width : Math.min(VelariSize.analyticsNumbers * Math.max(Surroundings.textScale, 1), parent.width / 2)
        spacing: VelariGap.inlineGap

        Repeater {
            model: root.tower.plays

            Line {
                required property string modelData

                text: modelData
                color: VelariTheme.text
                font: VelariTypography.numericInput
                horizontalAlignment: numbers.side
            }
        }
        Line {
            text: root.tower.rating
            color: VelariTheme.sun
            font: VelariTypography.numericInput
            horizontalAlignment: numbers.side
        }
        Line {
            text: root.tower.ratings
            font: VelariTypography.numericInput
            horizontalAlignment: numbers.side
        }
    }
}
