import QtQuick
import QtQuick.Templates as T
import VelariUI

// Scrolls its content up and down:
//     VelariScrollView { id: view; Column { width: view.width; … } }
Flickable {
    id: root

    default property alias content: holder.data // what it scrolls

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
