import QtQuick
import QtQuick.Templates as T
import VelariUI

// Says in a window of its own why the studio doesn't start.
T.ApplicationWindow {
    id: window

    required property string reason
    required property string advice

    title: "Tavvel"
    width: 460
    height: 280
    minimumWidth: alert.implicitWidth + 2 * VelariInset.field
    minimumHeight: alert.implicitHeight + 2 * VelariInset.field // for large text
    visible: true
    color: VelariTheme.base

    VelariAlert {
        id: alert

        title: window.reason
        message: window.advice
        cancel: ""
        visible: true
        onClosed: window.close()
    }
}
