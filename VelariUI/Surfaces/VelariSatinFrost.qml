import QtQuick
import VelariUI

// Shows its content behind frosted glass:
//     VelariSatinFrost { anchors.fill: parent; Image { anchors.fill: parent; … } }
// Without a graphics card the glass is clear, as for people who want less transparency.
Item {
    id: root

    default property alias content: behind.data // what stands behind the glass

    readonly property bool frosted: !Surroundings.reducedTransparency && GraphicsInfo.api > GraphicsInfo.Software

    Item {
        id: behind

        anchors.fill: parent
        layer.enabled: root.frosted
        layer.effect: root.frosted ? Qt.createComponent("FrostBlur.qml", Component.PreferSynchronous, root) : null
    }
}
