import QtQuick
import Tavvel
import VelariUI

// Offers the number of beats that a clip seems to have.
Item {
    id: root

    property alias source: estimate.source // the QuizMediaSource
    property alias start: estimate.start // of the played part, in seconds
    property alias length: estimate.length

    signal accepted(int beats)

    implicitWidth: Math.max(take.visible ? take.implicitWidth : 0, note.implicitWidth)
    implicitHeight: Math.max(take.implicitHeight, note.implicitHeight)

    QuizBeatEstimate {
        id: estimate

        surroundings: Surroundings
    }
    VelariActionStyle {
        id: take

        objectName: "takeBeats"
        visible: estimate.beats > 0
        text: `Schätzung übernehmen: ${estimate.beats} Beats`
        onClicked: root.accepted(estimate.beats)
    }
    VelariText {
        id: note

        anchors.verticalCenter: parent.verticalCenter
        width: Math.min(VelariTextWidth.of(text, font), root.width)
        visible: !take.visible
        text: estimate.counting ? "Analysiere Rhythmus …" : "Kein stabiler Puls. Beats manuell eintragen."
        color: estimate.counting ? VelariTheme.muted : VelariTheme.warning
        font: VelariQuestionType.detail
        wrapMode: Text.Wrap
    }
}
