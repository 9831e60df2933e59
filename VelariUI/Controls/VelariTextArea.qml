import QtQuick
import QtQuick.Templates as T
import VelariUI

// Several lines of text to type into, in a well of its own unless `plain` is set. It grows with its text.
T.TextArea {
    id: control

    property bool plain: false // for areas that stand in a VelariWell with other things
    property bool keepsTextVisible: false // also while disabled, for answers that are only shown
    property int placeholderLines: 1 // so many at most, where there is room for them

    implicitWidth: Math.max(160, contentWidth + leftPadding + rightPadding)
    implicitHeight: contentHeight + topPadding + bottomPadding
    leftPadding: plain ? 0 : VelariInset.field
    rightPadding: leftPadding
    topPadding: plain ? 0 : VelariInset.icon
    bottomPadding: topPadding
    color: well.ink
    placeholderTextColor: VelariTheme.muted
    selectionColor: VelariTheme.action
    selectedTextColor: VelariTheme.base
    font: VelariTypography.body
    opacity: enabled || keepsTextVisible ? 1 : 0.45
    selectByMouse: true
    textFormat: TextEdit.PlainText
    wrapMode: TextEdit.Wrap
    // The keyboard leaves it with Tab, as it leaves every control.
    Keys.onTabPressed: nextItemInFocusChain(true).forceActiveFocus(Qt.TabFocusReason)
    Keys.onBacktabPressed: nextItemInFocusChain(false).forceActiveFocus(Qt.BacktabFocusReason)

    Accessible.name: placeholderText

    background: VelariWell {
        id: well

        visible: !control.plain
        focused: control.activeFocus
    }

    VelariPlaceholder {
        control: control
        maximumLineCount: control.placeholderLines
        wrapMode: maximumLineCount > 1 ? Text.Wrap : Text.NoWrap
    }
}
