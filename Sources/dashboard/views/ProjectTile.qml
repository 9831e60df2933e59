import QtQuick
import QtQuick.Templates as T
import VelariUI
import Tavvel

// A saved project: its cover, and below it what it is called and how much is in it.
T.AbstractButton {
    id: control

    required property DashboardState dashboard
    required property var project // a DashboardProject of it

    objectName: project.title
    padding: 0
    hoverEnabled: true
    focusPolicy: Qt.TabFocus
    text: project.title
    Keys.onReturnPressed: clicked()
    Keys.onEnterPressed: clicked()

    Accessible.role: Accessible.Button
    Accessible.name: project.title
    Accessible.description: project.modeName + ", " + project.detail
    Accessible.onPressAction: {
        if (enabled)
            clicked()
    }

    background: VelariGlassPlate {
        highlighted: control.hovered
        focused: control.visualFocus
        lift: control.hovered && !control.down ? 0.65 : 0
    }
    contentItem: Item {
        VelariClip {
            id: cover

            anchors {
                left: parent.left
                right: parent.right
                top: parent.top
                margins: 6
            }
            height: parent.height - caption.height - 28
            radius: VelariTheme.radius - 5

            DashboardImage {
                objectName: "cover"
                anchors.fill: parent
                dashboard: control.dashboard
                url: control.project.image
                fallback: control.project.fallbackImage
            }
        }
        Column {
            id: caption

            anchors {
                left: parent.left
                right: parent.right
                bottom: parent.bottom
                leftMargin: 16
                rightMargin: 16
                bottomMargin: 12
            }
            spacing: 2

            Text {
                width: parent.width
                text: control.project.title
                textFormat: Text.PlainText
                color: VelariTheme.text
                font: VelariTypography.sectionTitle
                elide: Text.ElideRight
            }
            Text {
                width: parent.width
                text: control.project.modeName + " · " + control.project.detail
                textFormat: Text.PlainText
                color: VelariTheme.muted
                font: VelariTypography.detail
                elide: Text.ElideRight
            }
        }
    }
}
