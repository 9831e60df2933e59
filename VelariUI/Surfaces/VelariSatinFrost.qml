import QtQuick
import Qt5Compat.GraphicalEffects
import VelariUI

// Shows its content behind frosted glass:
//     VelariSatinFrost { anchors.fill: parent; Image { anchors.fill: parent; … } }
// Without a graphics card the glass is clear, as for people who want less transparency.
Item {
    default property alias content: behind.data // what stands behind the glass

    Item {
        id: behind

        anchors.fill: parent
        layer.enabled: !Surroundings.reducedTransparency && GraphicsInfo.api !== GraphicsInfo.Software
        layer.effect: FastBlur {
            radius: 48 // as soft as a Gaussian blur of 10 pixels
            cached: true
        }
    }
}
