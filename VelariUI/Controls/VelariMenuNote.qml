import QtQuick
import VelariUI

// Says something in a menu that is there to be read, not chosen.
VelariMenuItem {
    enabled: false
    opacity: 1 // it isn't an entry that can't be used just now
    ink: VelariTheme.muted
}
