import QtQuick
import Tavvel
import VelariUI

// An element in the chain, with the piece of chain behind it.
VelariQuestionButtonStyle {
    id: root

    property var picture // a QImage in place of the text
    property bool out: false // taken out of the chain

    readonly property bool pictured: picture !== undefined

    implicitHeight: plate.height
    verticalPadding: 0
    radius: VelariTheme.radius
    checkable: true
    checked: out

    Accessible.description: out ? "Ausgeschlossen" : "In der Kette"

    background: Item {
        Rectangle {
            anchors.verticalCenter: parent.verticalCenter
            width: parent.width
            height: VelariSize.exclusionRule
            color: VelariTheme.action
        }
    }
    contentItem: Item {
        VelariPlate {
            id: plate

            x: VelariInset.icon
            y: root.out && !Surroundings.reducedMotion ? VelariSize.exclusionDrop : 0
            width: root.width - 2 * x
            height: Math.max(VelariSize.exclusionRow, (root.pictured ? VelariSize.exclusionPreview : word.height) + 2 * VelariInset.compact)
            radius: VelariTheme.radius
            color: VelariTheme.base
            line: root.out ? VelariTheme.action : Qt.alpha(VelariTheme.muted, VelariAlpha.exclusionBorder)

            Behavior on y {
                VelariAnimation {
                    motion: VelariMotion.exclusion
                }
            }

            Text {
                id: word

                anchors.centerIn: parent
                width: parent.width - 2 * VelariInset.compact
                visible: !root.pictured
                text: root.text
                textFormat: Text.PlainText
                color: VelariTheme.text
                font: VelariTextWidth.fitted(VelariQuestionType.detailLabel, text, width, 0.7)
                horizontalAlignment: Text.AlignHCenter
                wrapMode: Text.Wrap
            }
            Loader {
                anchors.centerIn: parent
                active: root.pictured
                sourceComponent: VelariClip {
                    id: frame

                    readonly property real fit: Math.min((plate.width - 2 * VelariInset.compact) / image.implicitWidth,
                                                         VelariSize.exclusionPreview / image.implicitHeight)

                    width: image.implicitWidth * fit
                    height: image.implicitHeight * fit
                    cuts: !image.rounded

                    QuestionPicture {
                        id: image

                        anchors.fill: parent
                        radius: frame.radius
                        picture: root.picture
                    }
                }
            }
            VelariPlate { // the cross is seen on any picture
                anchors.right: parent.right
                width: cross.width
                height: width
                visible: root.out
                radius: width / 2
                color: VelariTheme.base

                VelariIcon {
                    id: cross

                    symbol: "xmark.circle.fill"
                    size: 18
                    color: VelariTheme.action
                }
            }
        }
    }
}
