import QtQuick
import VelariUI

// A symbol with its title beside it.
Item {
    id: root

    property string text // the title
    property string symbol // as in VelariIcon; none leaves the text alone
    property bool iconOnly: false // shows the symbol without the text
    property color color: VelariTheme.text // of both
    property color symbolColor: color // of the symbol, where it differs
    property font font: VelariTypography.body // of the title
    property real symbolSize: 0 // in pixels; 0 for the size that goes with the title
    property real spacing: VelariGap.compact // between symbol and title
    property int alignment: Qt.AlignLeft // Qt.AlignHCenter where there is room to spare
    property alias wrapMode: title.wrapMode // as of a Text
    property alias maximumLineCount: title.maximumLineCount // as of a Text
    property alias elide: title.elide // as of a Text

    readonly property bool hasSymbol: symbol !== "" // also while the label can't be seen, so that it keeps its size
    readonly property real titleStart: hasSymbol ? icon.width + spacing : 0
    readonly property real fullWidth: titleStart + (wrapMode === Text.NoWrap ? title.implicitWidth : VelariTextWidth.of(text, font))

    implicitWidth: iconOnly ? icon.width : fullWidth
    implicitHeight: Math.max(hasSymbol ? icon.height : 0, iconOnly ? 0 : title.height)

    Item {
        readonly property bool centered: root.alignment === Qt.AlignHCenter

        x: centered ? Math.max(0, Math.round((root.width - width) / 2)) : 0
        anchors.verticalCenter: parent.verticalCenter
        width: centered ? Math.min(root.implicitWidth, root.width) : root.width
        height: root.implicitHeight

        VelariIcon {
            id: icon

            // Beside the first line of a title that takes several.
            y: title.lineCount > 1 ? Math.round((title.height / title.lineCount - height) / 2)
                                   : Math.round((parent.height - height) / 2)
            width: root.symbolSize || implicitWidth
            height: width
            visible: root.hasSymbol
            symbol: root.symbol
            font: root.font
            color: root.symbolColor
        }
        Text {
            id: title

            anchors.verticalCenter: parent.verticalCenter
            x: root.titleStart
            width: parent.width - x
            visible: !root.iconOnly
            text: wrapMode === Text.NoWrap ? root.text : VelariTextWidth.parted(root.text, font, width)
            textFormat: Text.PlainText
            color: root.color
            font: root.font
            elide: Text.ElideRight
        }
    }
}
