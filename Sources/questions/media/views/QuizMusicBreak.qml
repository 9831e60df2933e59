import QtQuick
import Tavvel

// Keeps the studio's music quiet while a clip plays. The view that it lies on knows the music, if there is any.
Item {
    id: root

    property QuizMediaPlayer player

    readonly property bool playing: player !== null && player.playing

    function findMusic(): StudioMusic {
        let holder = parent
        while (holder && !(holder.music instanceof StudioMusic))
            holder = holder.parent
        return holder ? holder.music : null
    }

    onPlayingChanged: {
        const music = findMusic()
        if (music && player)
            music.preview(player, playing)
    }
}
