import QtQuick
import Tavvel
import VelariUI

// Lies over a screen and shows the private pages that were opened from there. What is below rests while `busy`.
FocusScope {
    id: root

    required property PrivatePages pages
    property Component practice // what there is to practise on the study desk
    property real corner: 0 // width of what the window shows at its top right

    readonly property bool busy: pages.reading || pages.sketching
    readonly property bool covers: notes.covers || sketch.covers // nothing of it is seen; a screen reader would still read it

    // Its view is read from the file when it is first shown, for the studio starts sooner the less it has to read.
    component Page: Loader {
        id: page

        required property string file
        required property var given // tells the properties that the view begins with
        property bool shown
        property Item opener // had the keyboard before, and gets it back

        readonly property bool covers: shown && opacity === 1

        signal gone()

        anchors.fill: parent
        active: shown || opacity > 0
        focus: shown
        opacity: shown ? 1 : 0
        scale: Surroundings.reducedMotion ? 1 : 0.96 + 0.04 * opacity
        transformOrigin: Item.BottomRight
        onShownChanged: {
            if (shown) {
                opener = Window.activeFocusItem
                setSource(file, given()) // anew, also while what was closed last still fades
            } else if (opener) {
                Qt.callLater(() => opener.forceActiveFocus(Qt.OtherFocusReason)) // once it can take it
            }
        }
        onLoaded: Qt.callLater(item.forceActiveFocus, Qt.OtherFocusReason) // once it is enabled
        onActiveChanged: {
            if (!active) {
                source = ""
                gone()
            }
        }

        HoverHandler {
            enabled: page.shown
            blocking: true // or what is covered would still tell what it is for
        }
        Behavior on opacity {
            VelariAnimation {
                motion: VelariMotion.detail
            }
        }
    }

    Page {
        id: notes

        visible: !sketch.covers
        shown: root.pages.reading
        enabled: shown && !root.pages.sketching
        onGone: root.pages.notebookHasGone()
        file: "NotebookView.qml"
        given: () => ({notebook: root.pages.notebook, practice: root.practice})
    }
    Page {
        id: sketch

        shown: root.pages.sketching
        enabled: shown
        onGone: root.pages.sketchHasGone()
        file: "SketchEditor.qml"
        given: () => ({workspace: root.pages.sketch})

        Connections { // another page may take the place of the one that is shown
            target: root.pages

            function onSketchingChanged(): void {
                if (sketch.shown && sketch.item && sketch.item.workspace !== root.pages.sketch)
                    sketch.setSource(sketch.file, sketch.given())
            }
        }
        Binding { // the notebook begins below
            target: sketch.item
            property: "corner"
            value: root.corner
            when: sketch.item !== null
        }
    }
}
