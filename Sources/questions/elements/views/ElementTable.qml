import QtQuick
import Tavvel
import VelariUI

// The periodic table. Its author marks the elements that will be missing; in a round, these are gaps for symbols.
QuizCells {
    id: root

    property bool large: false
    property list<int> marked // the elements that are missing
    property ElementTrialController round

    readonly property list<elementCell> elements: ElementCells.cells(large)
    readonly property real gap: 3
    readonly property real apart: 7 // between the periods and the rare earths
    readonly property bool light: VelariTheme.base.hslLightness > 0.5

    signal chosen(int element)
    signal dropped(string key, int element)

    function spoken(cell: elementCell): string {
        return cell.id === 0 ? cell.name : cell.id + " · " + cell.symbol + " · " + cell.name
    }

    pitch: Math.min(Math.floor((width + gap) / (large ? 18 : 8)), Math.round(VelariSize.elementRow * (large ? 1 : Surroundings.textScale)) + gap)
    places: elements.map(cell => cell.place)
    implicitHeight: rows * pitch + (large ? apart + legend.height : 0)

    data: VelariText {
        id: legend

        y: root.rows * root.pitch + root.apart
        width: root.width
        visible: root.large
        text: "* Lanthanoide     ** Actinoide"
        color: VelariTheme.muted
        font: VelariQuestionType.caption
        horizontalAlignment: Text.AlignHCenter
    }

    delegate: VelariQuestionButtonStyle {
        id: place

        required property int index
        readonly property elementCell element: root.elements[index]
        readonly property bool missing: element.id > 0 && root.marked.includes(element.id)
        readonly property string placed: missing && root.round && root.round.available.length >= 0 ? root.round.placed(element.id) : ""
        readonly property bool waiting: missing && root.round !== null && root.round.selected !== ""
        readonly property bool takes: element.id > 0 && (root.round ? missing : missing || root.marked.length < 6)

        objectName: "element" + element.id
        x: Math.round((root.width - root.columns * root.pitch + root.gap) / 2) + element.place.x * root.pitch
        y: element.place.y * root.pitch + (element.place.y > 6 ? root.apart : 0)
        width: root.pitch - root.gap
        height: root.pitch - root.gap
        horizontalPadding: 0
        verticalPadding: 0
        radius: VelariRadius.compact
        keepsLabelVisible: root.round !== null || element.id === 0
        focusPolicy: Qt.ClickFocus
        focus: index === 0 // until the keyboard goes on to another
        enabled: takes
        text: !root.round ? root.spoken(element)
                          : missing ? "Lücke, Zeile " + element.row + ", Spalte " + element.column : root.spoken(element)
        help: root.round ? missing ? placed !== "" ? "Symbol zurücklegen oder ersetzen" : "Symbol hier einsetzen" : text
                         : text + (missing ? " wieder einblenden" : " ausblenden")
        checkable: !root.round && element.id > 0
        checked: !root.round && missing
        onClicked: root.chosen(element.id)
        onActiveFocusChanged: {
            if (activeFocus)
                root.current = index
        }

        Accessible.description: !root.round || !missing ? "" : (placed || "Leer") + ". "
            + (root.round.selected !== "" ? root.round.selected + " einsetzen" : placed !== "" ? "Symbol zurücklegen" : "Wähle zuerst ein Symbol.")

        contentItem: Item {
            id: cell

            readonly property bool numbered: place.element.id > 0 && !place.missing && height > 24 // or the symbol needs all of it

            Text {
                anchors.horizontalCenter: parent.horizontalCenter
                y: parent.height * 0.08
                visible: cell.numbered
                text: place.element.id
                color: symbol.color
                font: VelariTypography.fineMetric
                fontSizeMode: Text.VerticalFit
                height: parent.height * 0.32
                minimumPixelSize: 6
            }
            Text {
                id: symbol

                anchors.horizontalCenter: parent.horizontalCenter
                anchors.bottom: parent.bottom
                anchors.bottomMargin: parent.height * (cell.numbered ? 0.06 : 0.1)
                width: parent.width
                height: parent.height * (cell.numbered ? 0.6 : 0.8)
                text: place.missing ? place.placed : place.element.symbol
                color: place.element.id === 0 ? VelariTheme.lime : place.missing ? VelariTheme.text : ElementCells.ink(place.element.id, root.light)
                font: VelariTypography.elementSymbol
                fontSizeMode: Text.Fit
                minimumPixelSize: 7
                horizontalAlignment: Text.AlignHCenter
                verticalAlignment: Text.AlignVCenter
            }
        }
        background: VelariPlate {
            visible: place.element.id > 0
            radius: place.radius
            color: place.missing ? "transparent" : Qt.tint(VelariTheme.base, Qt.alpha(ElementCells.ink(place.element.id, root.light), 0.09))
            lineWidth: place.missing && place.placed !== "" ? 2 : 0
            line: place.waiting ? VelariTheme.action : VelariTheme.muted

            Loader { // an empty gap
                anchors.fill: parent
                active: place.missing && place.placed === ""
                sourceComponent: VelariInk {
                    lines: ElementCells.gap(width, place.radius, place.background.line)
                }
            }
        }
        data: QuizDropPlace {
            enabled: place.missing && root.round !== null
            radius: place.radius
            onTaken: key => root.dropped(key, place.element.id)
        }
    }
}
