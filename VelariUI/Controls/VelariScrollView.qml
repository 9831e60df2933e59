import QtQuick
import QtQuick.Templates as T
import VelariUI

// Scrolls its one child up and down. The child is as wide as the view, `contentWidth` tells how wide that is.
Flickable {
    id: root

    default property alias content: holder.data

    implicitWidth: holder.childrenRect.width
    implicitHeight: holder.childrenRect.height
    contentWidth: width
    contentHeight: holder.childrenRect.height
    boundsBehavior: Flickable.StopAtBounds
    clip: true
    interactive: contentHeight > height

    T.ScrollBar.vertical: VelariScrollBar {}

    Item {
        id: holder

        width: root.width
        height: childrenRect.height
    }
}
