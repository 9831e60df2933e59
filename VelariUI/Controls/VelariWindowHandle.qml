import QtQuick
import QtQuick.Window

// Takes the place of a title bar: a window is moved here, and a double click makes it large.
MouseArea {
    id: root

    property point start

    implicitHeight: 44
    enabled: Window.visibility !== Window.FullScreen
    onPressed: mouse => start = Qt.point(mouse.x, mouse.y)
    onPositionChanged: mouse => {
        if (Math.hypot(mouse.x - start.x, mouse.y - start.y) > Qt.styleHints.startDragDistance)
            Window.window.startSystemMove()
    }

    TapHandler { // two clicks on this itself: the first of a double click may have hit a button that has gone since
        onDoubleTapped: {
            const window = root.Window.window
            window.visibility = window.visibility === Window.Maximized ? Window.Windowed : Window.Maximized
        }
    }
}
