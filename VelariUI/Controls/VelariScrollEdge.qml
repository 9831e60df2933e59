import QtQuick
import VelariUI

// Cuts off what a scrolling view doesn't show now, but leaves room for a focus ring around what it shows:
//     Flickable { id: view; VelariScrollEdge { view: view } }
Item {
    id: root

    required property Flickable view // which doesn't clip by itself
    property real above: 0 // the room above and below, where no edge of a panel lies

    readonly property real beside: VelariInset.focusOutset + VelariInset.small // rings stand off from bare text

    parent: view
    x: -beside
    y: -above
    width: view.width + 2 * beside
    height: view.height + 2 * above
    clip: view.contentHeight > view.height || view.contentWidth > view.width // or shadows would end at its edge

    Item {
        id: place

        x: root.beside
        y: root.above
        width: root.view.width
        height: root.view.height
    }

    Component.onCompleted: view.contentItem.parent = place
}
