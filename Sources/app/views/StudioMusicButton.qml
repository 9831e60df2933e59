import VelariUI
import Tavvel

// Turns the music on and off.
VelariPlainButton {
    id: control

    required property StudioMusic music

    implicitWidth: VelariSize.infoPrimary
    implicitHeight: VelariSize.infoPrimary
    verticalPadding: 0
    symbol: music.automaticStartFailed ? "exclamationmark.triangle" : music.isPlaying ? "speaker.wave.2" : "speaker.slash"
    text: {
        if (!music.isAvailable)
            return "Musik nicht verfügbar"
        if (music.automaticStartFailed)
            return "Musikstart fehlgeschlagen. Automatischen Start ausschalten"
        return music.isPlaying ? "Musik ausschalten" : "Musik einschalten"
    }
    iconOnly: true
    font: VelariTypography.action
    ink: music.isPlaying ? VelariTheme.text : VelariTheme.muted
    enabled: music.isAvailable
    opacity: enabled ? 1 : 0.45
    onClicked: music.toggle()
}
