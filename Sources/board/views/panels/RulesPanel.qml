import QtQuick
import Tavvel
import VelariUI

// The panel in which rules are set. It opens below the item it belongs to, and scrolls where the window is low.
VelariPopover {
    id: control

    default property alias rules: column.data // one below the other; each gets the panel's width

    signal accepted() // the Return key was pressed where nothing else takes it

    component Note: VelariText { // explains a rule
        width: VelariSize.rulesWidth
        color: VelariTheme.muted
        font: VelariTypography.body
        wrapMode: Text.Wrap
    }
    component Title: VelariLabel { // says what the panel is about
        width: VelariSize.rulesWidth
        font: VelariTypography.heading
        wrapMode: Text.Wrap
    }
    component Action: VelariActionStyle { // takes another line where large text needs it
        id: action

        width: Math.min(implicitWidth, VelariSize.rulesWidth)
        contentItem: VelariLabel {
            text: action.text
            symbol: action.symbol
            color: action.labelColor
            font: action.font
            wrapMode: Text.Wrap
        }
    }

    padding: 0
    spacing: VelariGap.section // between the rules

    background: VelariPopupSurface {
        VelariPlate {
            anchors.fill: parent
            z: -1
            radius: parent.radius
            color: Qt.alpha(VelariTheme.base, 0.76)
        }
    }
    contentItem: VelariScrollView {
        implicitWidth: VelariSize.rulesWidth + 2 * VelariInset.page
        implicitHeight: column.height + 2 * VelariInset.page
        contentHeight: implicitHeight
        cornerRadius: VelariTheme.radius
        focus: true
        Keys.onReturnPressed: control.accepted()
        Keys.onEnterPressed: control.accepted()

        Column {
            id: column

            x: VelariInset.page
            y: VelariInset.page
            width: VelariSize.rulesWidth
            spacing: control.spacing
        }
    }
}
