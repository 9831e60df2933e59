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

    readonly property int revision: activity.question.revision
    readonly property real column: (width - VelariGap.pairingLane) / 2

    function join(term: string, partner: string): void {
        activity.join(term, partner)
        selected = ""
        Surroundings.announce("Mit Nummer " + (activity.termOf(partner) + 1) + " verbunden")
    }
    function draw(): void {
        const ends = (rows, left) => Array.from({ length: rows.count }, (_, i) => {
            const knob = rows.itemAt(i).knob
            return knob.mapToItem(threads, left ? knob.width : 0, knob.height / 2)
        })
        threads.lines = activity.threads(ends(terms, true), ends(partners, false))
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
        height: Math.max(left.height, right.height)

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

                Item {
                    id: term

                    required property ActivityRow row
                    required property int index
                    readonly property alias knob: source

                    width: root.column
                    height: Math.max(label.height, source.height)

                    ActivityRemove {
                        id: remove

                        anchors.verticalCenter: parent.verticalCenter
                        visible: root.editing
                        activity: root.activity
                        item: term.row.id
                    }
                    ActivityLabel {
                        id: label

                        anchors.verticalCenter: parent.verticalCenter
                        x: root.editing ? remove.width + VelariGap.inlineGap : 0
                        width: source.x - VelariGap.inlineGap - x
                        row: term.row
                        title: "Begriff " + (term.index + 1)
                        editing: root.editing
                    }
                    VelariQuestionButtonStyle {
                        id: source

                        readonly property bool chosen: root.selected === term.row.id

                        objectName: "term"
                        anchors.right: parent.right
                        anchors.verticalCenter: parent.verticalCenter
                        padding: 0
                        text: "Begriff " + (term.index + 1) + " verbinden"
                        radius: VelariSize.activityIndex / 2
                        onClicked: root.selected = chosen ? "" : term.row.id

                        Accessible.checkable: true
                        Accessible.checked: chosen

                        contentItem: ActivityNumber {
                            index: term.index
                        }
                        background: Rectangle {
                            visible: source.chosen
                            anchors.fill: parent
                            anchors.margins: -3
                            radius: width / 2
                            color: "transparent"
                            border.color: VelariTheme.action
                            border.width: 2
                        }
                    }
                    QuizDragged {
                        key: term.row.id
                    }
                }
            }
        }
        Column {
            id: right

            x: parent.width - root.column
            width: root.column
            spacing: VelariGap.activityGrid
            onPositioningComplete: Qt.callLater(root.draw)

            Repeater {
                id: partners

                model: root.activity.partners

                Item {
                    id: partner

                    required property ActivityRow row
                    readonly property alias knob: target
                    readonly property int number: root.revision >= 0 ? root.activity.termOf(row.id) : -1

                    width: root.column
                    height: Math.max(text.height, target.height)

                    QuizDropPlace {
                        onTaken: key => root.join(key, partner.row.id)
                    }
                    VelariQuestionButtonStyle {
                        id: target

                        objectName: "partner"
                        anchors.verticalCenter: parent.verticalCenter
                        padding: 0
                        text: "Gegenstück verbinden"
                        radius: VelariSize.activityIndex / 2
                        onClicked: {
                            if (root.selected !== "")
                                root.join(root.selected, partner.row.id)
                            else if (partner.number >= 0 && partner.number < root.activity.items.count)
                                root.selected = root.activity.items.at(partner.number).id
                        }

                        Accessible.description: partner.number < 0 ? "Offen" : "Mit Nummer " + (partner.number + 1) + " verbunden"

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

                        anchors.verticalCenter: parent.verticalCenter
                        x: target.width + VelariGap.inlineGap
                        width: parent.width - x
                        row: partner.row
                        title: "Gegenstück"
                        editing: root.editing
                    }
                }
            }
        }
    }
}
