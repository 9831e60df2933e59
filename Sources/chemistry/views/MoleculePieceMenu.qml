import QtQuick
import Tavvel
import VelariUI

// Offers the pieces that can be placed. Isotopes stand behind their elements; those menus are filled when they open,
// because there are hundreds of them.
VelariMenu {
    id: root

    required property MoleculeController molecule

    property var offers: [] // MoleculeOffer
    property var elements: []

    signal chosen(string piece)

    onAboutToShow: {
        offers = molecule.offers()
        elements = molecule.isotopes()
    }

    Instantiator {
        model: root.offers
        delegate: VelariMenuItem {
            required property var modelData

            text: modelData.title
            onTriggered: root.chosen(modelData.piece)
        }
        onObjectAdded: (index, object) => root.insertItem(index, object)
        onObjectRemoved: (index, object) => root.removeItem(object)
    }
    MoleculeMenuHeading {
        text: "Isotope"
        visible: root.elements.length > 0
        height: visible ? implicitHeight : 0
    }
    Instantiator {
        model: root.elements
        delegate: VelariMenu {
            id: isotopes

            required property string modelData

            property var offers: []

            title: modelData
            onAboutToShow: offers = root.molecule.isotopesOf(modelData)

            Instantiator {
                model: isotopes.offers
                delegate: VelariMenuItem {
                    required property var modelData

                    text: modelData.title
                    onTriggered: root.chosen(modelData.piece)
                }
                onObjectAdded: (index, object) => isotopes.insertItem(index, object)
                onObjectRemoved: (index, object) => isotopes.removeItem(object)
            }
        }
        onObjectAdded: (index, object) => root.insertMenu(root.offers.length + 1 + index, object)
        onObjectRemoved: (index, object) => root.removeMenu(object)
    }
}
