import QtQuick
import QtQuick.Templates as T
import VelariUI

// A line of text to type into, in a well of its own unless `plain` is set.
T.TextField {
    id: control

    property bool plain: false // for fields that stand in a VelariWell with other things
    property color ink: well.ink // of the text
    property alias mostCharacters: oneLine.most // that it takes; 0 for any number
    readonly property alias well: well // for its colours, on surfaces that don't follow the appearance
    property alias elide: beginning.elide // where a text that is too long is cut off, as in a Text

    readonly property real room: width - leftPadding - rightPadding

    implicitWidth: Math.max(160, contentWidth + leftPadding + rightPadding)
    implicitHeight: contentHeight + topPadding + bottomPadding
    leftPadding: plain ? 0 : VelariInset.field
    rightPadding: leftPadding
    topPadding: plain ? 0 : VelariInset.icon
    bottomPadding: topPadding
    color: beginning.visible ? "transparent" : ink
    placeholderTextColor: VelariTheme.muted
    selectionColor: VelariTheme.action
    selectedTextColor: VelariTheme.base
    font: VelariTypography.body
    opacity: enabled ? 1 : 0.45
    selectByMouse: true
    validator: activeFocus ? oneLine : null // what is only shown stays as it is
    verticalAlignment: TextInput.AlignVCenter

    // Who comes with the Tab key can type the text anew.
    onActiveFocusChanged: {
        if (activeFocus && (focusReason === Qt.TabFocusReason || focusReason === Qt.BacktabFocusReason))
            selectAll()
    }

    Accessible.name: placeholderText

    background: VelariWell {
        id: well

        visible: !control.plain
        focused: control.activeFocus
    }

    VelariCharacterLimit {
        id: oneLine

        field: control
    }
    VelariPlaceholder {
        control: control
    }
    Text { // of a text that is too long, as long as nobody writes
        id: beginning

        x: control.leftPadding
        y: control.topPadding
        width: control.room
        height: control.height - control.topPadding - control.bottomPadding
        visible: !control.activeFocus && control.contentWidth > control.room && control.echoMode === TextInput.Normal
        text: control.text
        textFormat: Text.PlainText
        color: control.ink
        font: control.font
        verticalAlignment: Text.AlignVCenter
        elide: Text.ElideRight
        Accessible.ignored: true
    }
}
