import QtQuick
import QtQuick.Templates as T
import VelariUI

// Says something in a window of its own while there is no studio.
T.ApplicationWindow {
    id: window

    required property string about
    required property string message

    title: "Tavvel"
    width: 460
    height: 280
    minimumWidth: alert.implicitWidth + 2 * VelariInset.field
    minimumHeight: alert.implicitHeight + 2 * VelariInset.field // for large text
    visible: true
    color: VelariTheme.base

    VelariAlert {
        id: alert

        title: window.about
        message: window.message
        cancel: ""
        visible: true
        onClosed: window.close()
    }
}
