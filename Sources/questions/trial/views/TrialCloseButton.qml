import QtQuick
import VelariUI

// Leaves a question that is being tried.
VelariActionStyle {
    text: "Schließen"
    symbol: "xmark"
}
