import QtQuick
import QtQuick.Templates as T
import Tavvel
import VelariUI

// A few lines to write on, which scroll where there are more. They are the `property` of the `target`.
VelariWell {
    id: root

    property alias target: link.target
    property alias property: link.property
    property string prompt // what is to be written, as long as nothing is
    property real textHeight // of what is seen at once

    focused: pad.activeFocus
    padding: VelariInset.action

    Flickable {
        implicitHeight: root.textHeight
        boundsBehavior: Flickable.StopAtBounds
        clip: true
        T.ScrollBar.vertical: VelariScrollBar {}
        T.TextArea.flickable: VelariTextArea {
            id: pad

            objectName: "pad"
            plain: true
            rightPadding: VelariInset.field
            placeholderText: root.prompt

            VelariTextLink {
                id: link

                area: pad
            }
        }
    }
}
