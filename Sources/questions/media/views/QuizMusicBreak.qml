import QtQuick
import Tavvel

// Keeps the studio's music quiet while a clip plays. The view that it lies on knows the music, if there is any.
Item {
    id: root

    property QuizMediaPlayer player

    function findMusic(): StudioMusic {
        let holder = parent
        while (holder && !(holder.music instanceof StudioMusic))
            holder = holder.parent
        return holder ? holder.music : null
    }

    Connections {
        target: root.player

        function onPlayingChanged() {
            const music = root.findMusic()
            if (music)
                music.preview(root.player, root.player.playing)
        }
    }
}
