import QtQuick
import Tavvel
import VelariUI

// The ways to say how groups stand in space.
VelariMenu {
    id: root

    required property MoleculeController molecule

    signal chosen

    component Letter: VelariMenuItem {
        onTriggered: {
            root.molecule.label(text)
            root.chosen()
        }
    }

    VelariMenuHeading {
        text: "Automatisch bestimmen"
    }
    VelariMenuItem {
        text: "Keil nach vorne"
        onTriggered: {
            root.molecule.wedge(true)
            root.chosen()
        }
    }
    VelariMenuItem {
        text: "Keil nach hinten"
        onTriggered: {
            root.molecule.wedge(false)
            root.chosen()
        }
    }
    VelariMenuItem {
        text: "E/Z aus Zeichnung"
        onTriggered: {
            root.molecule.planar()
            root.chosen()
        }
    }
    VelariMenuHeading {
        text: "Stereozentrum · manuell"
    }
    Letter {
        text: "R"
    }
    Letter {
        text: "S"
    }
    VelariMenuHeading {
        text: "Pseudoasymmetrie"
    }
    Letter {
        text: "r"
    }
    Letter {
        text: "s"
    }
    VelariMenuHeading {
        text: "Doppelbindung · manuell"
    }
    Letter {
        text: "E"
    }
    Letter {
        text: "Z"
    }
    VelariMenuSeparator {}
    VelariMenuItem {
        text: "Kennzeichnung entfernen"
        onTriggered: {
            root.molecule.label("")
            root.chosen()
        }
    }
}
