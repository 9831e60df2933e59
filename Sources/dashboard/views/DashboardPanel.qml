import QtQuick
import VelariUI

// A widget of text and numbers, on glass and under its heading.
Item {
    id: root

    property string title // the heading
    property bool headed: true // otherwise its place tells what it shows
    default property alias content: lines.data // one below the other

    implicitHeight: lines.height + 2 * VelariInset.large

    VelariGlassPlate {
        anchors.fill: parent
    }
    Column {
        id: lines

        x: VelariInset.large
        y: VelariInset.large
        width: parent.width - 2 * VelariInset.large
        spacing: VelariGap.panel

        Text {
            width: parent.width
            visible: root.headed
            text: root.title
            color: VelariTheme.text
            font: VelariTypography.pageLabel
            wrapMode: Text.Wrap

            Accessible.role: Accessible.Heading
            Accessible.name: text
        }
    }
}
