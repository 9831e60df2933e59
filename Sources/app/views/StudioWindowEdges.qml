import QtQuick
import QtQuick.Window

// Lets a window that has no frame be resized at its edges. Where it ends with the screen there is nothing to pull: who
// takes hold of something there means the scroll bar.
Item {
    id: root

    property int atScreen: 0 // the edges at which the screen ends too

    component Edge: MouseArea {
        required property int edges

        enabled: root.Window.visibility === Window.Windowed && !(edges & root.atScreen)
        cursorShape: {
            switch (edges) {
            case Qt.TopEdge:
            case Qt.BottomEdge: return Qt.SizeVerCursor
            case Qt.LeftEdge:
            case Qt.RightEdge: return Qt.SizeHorCursor
            case Qt.TopEdge | Qt.LeftEdge:
            case Qt.BottomEdge | Qt.RightEdge: return Qt.SizeFDiagCursor
            default: return Qt.SizeBDiagCursor
            }
        }
        onPositionChanged: root.Window.window.startSystemResize(edges) // a quick click alone would stay stuck to the pointer
    }

    Repeater {
        model: [Qt.TopEdge, Qt.BottomEdge, Qt.LeftEdge, Qt.RightEdge, Qt.TopEdge | Qt.LeftEdge, Qt.TopEdge | Qt.RightEdge,
                Qt.BottomEdge | Qt.LeftEdge, Qt.BottomEdge | Qt.RightEdge]

        Edge {
            required property int modelData

            readonly property bool corner: (edges & (Qt.TopEdge | Qt.BottomEdge)) && (edges & (Qt.LeftEdge | Qt.RightEdge))

            edges: modelData
            width: corner ? 8 : edges & (Qt.TopEdge | Qt.BottomEdge) ? root.width : 4
            height: corner ? 8 : edges & (Qt.TopEdge | Qt.BottomEdge) ? 4 : root.height
            x: edges & Qt.RightEdge ? root.width - width : 0
            y: edges & Qt.BottomEdge ? root.height - height : 0
        }
    }
}
