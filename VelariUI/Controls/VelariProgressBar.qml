import QtQuick
import QtQuick.Templates as T
import VelariUI

// How far something has come.
T.ProgressBar {
    id: control

    property color ink: VelariTheme.action // of the part that is done

    implicitWidth: 160
    implicitHeight: VelariSize.metricBar

    background: VelariPlate {
        radius: height / 2
        color: Qt.alpha(VelariTheme.text, VelariAlpha.progressTrack)
    }
    contentItem: Item {
        id: track

        property real filled: control.visualPosition

        Behavior on filled {
            VelariAnimation {
                motion: VelariMotion.contentChange
            }
        }

        VelariPlate {
            width: track.filled > 0 ? Math.max(height, track.filled * parent.width) : 0
            height: parent.height
            radius: height / 2
            color: control.ink
        }
    }
}
