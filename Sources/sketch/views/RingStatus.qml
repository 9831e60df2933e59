import QtQuick
import Tavvel
import VelariUI

// Says what a click on the rings does, and how the last one went.
Item {
    id: root

    required property RingController rings

    readonly property string told: rings.active ? rings.status : "" // to screen readers, also where it has no room

    onToldChanged: Surroundings.announce(told)

    implicitWidth: label.implicitWidth + 2 * VelariInset.label
    implicitHeight: label.height + 2 * VelariInset.label

    VelariPopupSurface {
        anchors.fill: parent
    }
    VelariLabel {
        id: label

        objectName: "ringStatus"
        x: VelariInset.label
        y: VelariInset.label
        width: parent.width - 2 * VelariInset.label
        text: root.rings.status
        symbol: root.rings.correct ? "checkmark.circle" : root.rings.failed ? "exclamationmark.triangle" : "info.circle"
        symbolColor: root.rings.correct ? VelariTheme.success : root.rings.failed ? VelariTheme.warning : VelariTheme.sky
        spacing: VelariGap.label
        font: VelariTypography.detail
        wrapMode: Text.Wrap

        Accessible.role: Accessible.StaticText
        Accessible.name: text
    }
}
