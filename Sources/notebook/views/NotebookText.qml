import QtQuick
import QtQuick.Templates as T
import Tavvel
import VelariUI

// What is written on the open page. Another page gets a field of its own, which begins at its top.
Item {
    id: root

    required property NotebookWorkspace notebook
    property color ink: VelariTheme.text
    property font font: VelariTypography.body

    readonly property string page: notebook.page

    function enter(): void {
        if (visible) // a drawing has none
            pages.itemAt(0).field.forceActiveFocus(Qt.TabFocusReason)
    }

    Repeater {
        id: pages

        model: [root.page]

        Flickable {
            id: sheet

            readonly property Item field: area
            property bool ready: false // it has its size: a long text takes its time to be laid out

            anchors.fill: parent
            boundsBehavior: Flickable.StopAtBounds
            clip: true
            Component.onCompleted: ready = true
            T.ScrollBar.vertical: VelariScrollBar {}
            T.TextArea.flickable: VelariTextArea {
                id: area

                objectName: "text"
                plain: true
                rightPadding: Math.max(VelariInset.field, width - 40 * font.pixelSize) // after some 80 letters one loses the line
                color: root.ink
                font: root.font
                Component.onCompleted: {
                    if (root.notebook.suggestion !== "" && visible) // newcomers chose a topic to write on
                        forceActiveFocus(Qt.OtherFocusReason)
                }

                Accessible.name: "Notizen"

                VelariTextLink {
                    area: area
                    target: sheet.ready ? root.notebook : null
                    property: "text"
                }
            }
        }
    }
}
