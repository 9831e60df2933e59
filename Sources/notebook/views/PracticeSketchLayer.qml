import QtQuick
import Tavvel
import VelariUI

// The scratch sheets of the task that is being practised, over that task. `sketches.add()` lays down a new one.
Item {
    id: root

    required property PracticeSketches sketches

    Repeater {
        model: root.sketches

        ScratchSheet {
            id: sheet

            copies: true
            folder: root.sketches.notebook.subject
            onRaised: root.sketches.raise(sheet.sheet)
            onEdited: changed => root.sketches.update(changed)
            onCopied: root.sketches.copy(sheet.sheet)
            onRemoved: root.sketches.remove(sheet.sheet)

            NumberAnimation on opacity {
                from: 0
                to: 1
                duration: Surroundings.reducedMotion ? 0 : 1000 * VelariMotion.detail.duration
            }
        }
    }
}
