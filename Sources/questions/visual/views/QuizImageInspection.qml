import QtQuick
import QtQuick.Templates as T
import Tavvel
import VelariUI

// Lets a small picture be looked at closely: a double click or the magnifying glass opens it large, with its effect.
Item {
    id: root

    default property alias content: inside.data // the small picture
    property var image // the QImage to inspect
    property quizFilter filter
    property int corner: Qt.TopRightCorner // where the magnifying glass lies

    function enlarge() {
        sheet.active = true
        sheet.item.open()
    }

    implicitWidth: inside.childrenRect.width
    implicitHeight: inside.childrenRect.height

    Item {
        id: inside

        anchors.fill: parent
    }
    TapHandler {
        onDoubleTapped: root.enlarge()
    }
    VelariPrimaryStyle {
        objectName: "enlarge"
        x: root.corner === Qt.TopLeftCorner || root.corner === Qt.BottomLeftCorner ? 5 : root.width - width - 5
        y: root.corner === Qt.TopLeftCorner || root.corner === Qt.TopRightCorner ? 5 : root.height - height - 5
        horizontalPadding: 0
        text: "Vergrößern"
        symbol: "plus.magnifyingglass"
        iconOnly: true
        onClicked: root.enlarge()
    }
    Loader {
        id: sheet

        active: false
        sourceComponent: VelariSheet {
            id: panel

            readonly property real side: Math.min(620, parent.width - 48, parent.height - close.height - 72)
            property bool settled: false

            padding: 12
            onOpened: settled = true
            onClosed: {
                settled = false
                sheet.active = false
            }

            Column {
                spacing: VelariGap.control

                VelariClip {
                    width: panel.side
                    height: panel.side
                    radius: Surroundings.reducedMotion || panel.settled ? 16 : 6
                    scale: Surroundings.reducedMotion || panel.settled ? 1 : 0.96

                    Behavior on radius {
                        VelariAnimation {
                            motion: VelariMotion.expansion
                        }
                    }
                    Behavior on scale {
                        VelariAnimation {
                            motion: VelariMotion.expansion
                        }
                    }

                    QuizCreatorComparison {
                        anchors.fill: parent
                        offered: !root.filter.isIdentity
                        original: QuestionPicture {
                            picture: root.image
                            Accessible.role: Accessible.Graphic
                            Accessible.name: "Original"
                        }

                        QuizRenderedImage {
                            objectName: "inspected"
                            anchors.fill: parent
                            image: root.image
                            filter: root.filter
                        }
                    }
                }
                VelariActionStyle {
                    id: close

                    objectName: "closeInspection"
                    anchors.horizontalCenter: parent.horizontalCenter
                    text: "Schließen"
                    onClicked: panel.close()
                }
            }
        }
    }
}
