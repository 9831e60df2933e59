import QtQuick
import QtQuick.Templates as T
import VelariUI

// A short help text beside what the pointer rests on. Buttons show it by themselves, see their property `help`.
T.ToolTip {
    id: root

    property real zoom: 1 // of the control, which the tip itself doesn't have

    onAboutToShow: zoom = parent && parent.width > 0 ? parent.mapToItem(null, 0, 0, parent.width, 0).width / parent.width : 1
    x: parent ? Math.round((parent.width - implicitWidth / zoom) / 2) : 0
    y: parent ? parent.height + VelariGap.compact / zoom : 0
    implicitWidth: Math.min(VelariTextWidth.of(text, contentItem.font) + leftPadding + rightPadding, 320)
    implicitHeight: contentItem.implicitHeight + topPadding + bottomPadding
    horizontalPadding: VelariInset.field
    verticalPadding: VelariInset.compact
    margins: VelariInset.compact
    delay: 600
    closePolicy: T.Popup.CloseOnEscape | T.Popup.CloseOnPressOutsideParent | T.Popup.CloseOnReleaseOutsideParent

    // Whoever uses the control knows enough until the pointer comes back, and may have opened something here.
    Connections {
        target: root.parent
        ignoreUnknownSignals: true

        function onPressedChanged() {
            root.close()
        }
    }

    contentItem: Text {
        text: root.text
        textFormat: Text.PlainText
        color: VelariTheme.text
        font: VelariTypography.detail
        wrapMode: Text.Wrap
    }
    background: VelariPlate {
        radius: VelariRadius.icon
        color: VelariTheme.opaqueGlass
        line: Qt.alpha(VelariTheme.text, 0.2)
    }
}
