import QtQuick
import Tavvel
import VelariUI

// Terms and their counterparts, joined by lines: a term is dragged to its counterpart, or the two are chosen one after
// the other.
Column {
    id: root

    required property ActivityController activity
    required property bool editing

    property string selected // the term that is being joined
    property int made // rows so far: an opening card makes them one by one

    readonly property int revision: activity.question.revision
    readonly property bool narrow: width < 440 * Surroundings.textScale // buttons stand below the texts, not beside them
    readonly property real column: (width - VelariGap.pairingLane / (narrow ? 2 : 1)) / 2

    // How much a row needs, and where its text and its buttons then stand from the top.
    function needed(text: Item): real {
        return narrow ? text.height + VelariGap.caption + VelariSize.activityIndex : Math.max(text.height, VelariSize.activityIndex)
    }
    function termAt(index: int): Item {
        return made > 0 && index >= 0 && index < terms.count ? terms.itemAt(index) : null
    }
    function partnerAt(index: int): Item {
        return made > 0 && index < partners.count ? partners.objectAt(index) : null
    }
    function textTop(row: Item, text: Item): real {
        return narrow ? 0 : (row.height - text.height) / 2
    }
    function buttonTop(row: Item, button: Item): real {
        return narrow ? row.height - (VelariSize.activityIndex + button.height) / 2 : (row.height - button.height) / 2
    }

    function join(term: string, partner: string): void {
        activity.join(term, partner)
        selected = ""
        Surroundings.announce(activity.nameOf(term) + " ist jetzt verbunden mit " + activity.nameOf(partner))
    }
    function draw(): void {
        const from = Array.from({ length: terms.count }, (_, i) => terms.itemAt(i)?.knob)
        const to = Array.from({ length: partners.count }, (_, i) => partners.objectAt(i)?.knob)
        if (from.includes(undefined) || to.includes(undefined))
            return // an opening card makes its rows one by one; each that gets its place draws anew
        threads.lines = activity.threads(from.map(knob => knob.mapToItem(threads, knob.width, knob.height / 2)),
                                         to.map(knob => knob.mapToItem(threads, 0, knob.height / 2)))
    }

    spacing: VelariGap.regular
    onRevisionChanged: Qt.callLater(draw)
    onWidthChanged: Qt.callLater(draw)
    onHeightChanged: Qt.callLater(draw)
    Component.onCompleted: Qt.callLater(draw)

    Connections {
        target: root.activity.items

        function onRowsInserted(): void { root.selected = "" }
        function onRowsRemoved(): void { root.selected = "" }
        function onRowsMoved(): void { root.selected = "" }
    }
    Connections {
        target: VelariTheme

        function onChanged(): void { Qt.callLater(root.draw) }
    }
    QuizInstruction {
        width: parent.width
        instruction: "Begriff nach rechts ziehen oder beide Anschlüsse wählen."
        example: "Bei belegten Zielen tauschen die Partner."
        font: VelariQuestionType.detail
    }
    Item {
        width: parent.width
        height: rest.height > 0 ? rest.y + rest.height : left.height

        VelariInk {
            id: threads

            anchors.fill: parent
        }
        Column {
            id: left

            width: root.column
            spacing: VelariGap.activityGrid
            onPositioningComplete: Qt.callLater(root.draw)

            Repeater {
                id: terms

                model: root.activity.items
                onItemAdded: ++root.made

                Item {
                    id: term

                    required property ActivityRow row
                    required property int index
                    readonly property alias knob: source
                    readonly property real needed: root.needed(label)

                    width: root.column
                    height: Math.max(needed, root.partnerAt(index)?.needed ?? 0)

                    ActivityRemove {
                        id: remove

                        y: root.buttonTop(term, remove)
                        visible: root.editing
                        activity: root.activity
                        item: term.row.id
                        place: term.index
                        neighbour: root.termAt(term.index - 1)?.knob ?? null // the counterpart there may go too
                    }
                    ActivityLabel {
                        id: label

                        x: root.editing && !root.narrow ? remove.width + VelariGap.inlineGap : 0
                        y: root.textTop(term, label)
                        width: root.narrow ? parent.width : source.x - VelariGap.inlineGap - x
                        row: term.row
                        title: "Begriff " + (term.index + 1)
                        editing: root.editing
                    }
                    VelariQuestionButtonStyle {
                        id: source

                        readonly property bool chosen: root.selected === term.row.id

                        objectName: "term"
                        anchors.right: parent.right
                        y: root.buttonTop(term, source)
                        padding: 0
                        text: "Begriff " + (term.index + 1) + " verbinden"
                        radius: VelariSize.activityIndex / 2
                        keepsLabelVisible: true // beside the result
                        checkable: true
                        checked: chosen
                        onClicked: root.selected = chosen ? "" : term.row.id

                        Accessible.description: term.row.label

                        contentItem: ActivityNumber {
                            index: term.index
                        }
                        background: VelariPlate {
                            visible: source.chosen
                            anchors.fill: parent
                            anchors.margins: -3
                            radius: width / 2
                            color: "transparent"
                            line: VelariTheme.action
                            lineWidth: 2
                        }
                    }
                    QuizDragged {
                        key: term.row.id
                    }
                }
            }
        }
        Column { // counterparts without a term beside them
            id: rest

            x: parent.width - root.column
            y: left.height + spacing
            spacing: VelariGap.activityGrid
        }
        Instantiator { // they lie on the rows of the terms, so that the Tab key goes along each row
            id: partners

            model: root.activity.partners
            onObjectAdded: {
                ++root.made
                Qt.callLater(root.draw)
            }

            Item {
                id: partner

                required property ActivityRow row
                required property int index
                readonly property alias knob: target
                readonly property int number: root.revision >= 0 ? root.activity.termOf(row.id) : -1
                readonly property real needed: root.needed(text)

                parent: root.termAt(index) ?? rest
                x: parent === rest ? 0 : root.width - root.column
                width: root.column
                height: Math.max(needed, root.termAt(index)?.needed ?? 0)
                onParentChanged: {
                    if (parent !== rest)
                        y = 0
                }

                QuizDropPlace {
                    onTaken: key => root.join(key, partner.row.id)
                }
                VelariQuestionButtonStyle {
                    id: target

                    objectName: "partner"
                    y: root.buttonTop(partner, target)
                    padding: 0
                    text: "Gegenstück verbinden"
                    radius: VelariSize.activityIndex / 2
                    keepsLabelVisible: true
                    onClicked: {
                        if (root.selected !== "")
                            root.join(root.selected, partner.row.id)
                        else if (partner.number >= 0 && partner.number < root.activity.items.count)
                            root.selected = root.activity.items.at(partner.number).id
                    }

                    Accessible.description: (partner.row.label ? partner.row.label + ". " : "")
                        + (partner.number < 0 ? "Offen" : "Mit Nummer " + (partner.number + 1) + " verbunden")

                    contentItem: Item {
                        implicitWidth: VelariSize.activityIndex
                        implicitHeight: VelariSize.activityIndex

                        ActivityNumber {
                            visible: partner.number >= 0
                            index: Math.max(partner.number, 0)
                        }
                        VelariIcon {
                            anchors.centerIn: parent
                            visible: partner.number < 0
                            symbol: "plus.circle"
                            size: 22
                            color: VelariTheme.muted
                        }
                    }
                }
                ActivityLabel {
                    id: text

                    x: root.narrow ? 0 : target.width + VelariGap.inlineGap
                    y: root.textTop(partner, text)
                    width: parent.width - x
                    row: partner.row
                    title: "Gegenstück"
                    spoken: title + " " + (partner.index + 1)
                    editing: root.editing
                }
            }
        }
    }
}
