import QtQuick
import Tavvel

// Shows the video that a player plays, or has made ready.
QuestionPicture {
    id: root

    property QuizMediaPlayer player

    readonly property size pixels: Qt.size(width * Screen.devicePixelRatio, height * Screen.devicePixelRatio)

    function makeRoom() {
        if (player)
            player.room = pixels
    }

    onPixelsChanged: makeRoom()
    onPlayerChanged: makeRoom()

    Binding {
        when: root.player !== null
        root.picture: root.player?.picture
    }
}
