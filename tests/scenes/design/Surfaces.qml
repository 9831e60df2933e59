import QtQuick
import VelariUI

// The glass surfaces with what changes their look.
Rectangle {
    color: VelariTheme.base

    component Name: Text {
        anchors.centerIn: parent
        color: VelariTheme.text
        font: VelariTypography.label
    }

    Grid {
        anchors.centerIn: parent
        columns: 4
        spacing: 48

        VelariGlassPlate { width: 250; height: 120; Name { text: "GlassPlate" } }
        VelariGlassPlate { width: 250; height: 120; lift: 1; Name { text: "lift 1" } }
        VelariGlassPlate { width: 250; height: 120; highlighted: true; Name { text: "highlighted" } }
        VelariGlassPlate { width: 250; height: 120; focused: true; Name { text: "focused" } }

        VelariSatinGlass { width: 250; height: 120; Name { text: "SatinGlass" } }
        VelariSatinGlass { width: 250; height: 120; lift: 1; Name { text: "lift 1" } }
        VelariSatinGlass { width: 250; height: 120; pressure: 3; Name { text: "pressure 3" } }
        VelariSatinGlass { width: 250; height: 120; focused: true; Name { text: "focused" } }

        VelariSmokeGlass { width: 250; height: 120; Name { text: "SmokeGlass" } }
        VelariSmokeGlass { width: 250; height: 120; tint: VelariTheme.orchid; focused: true; Name { text: "tint, focused" } }
        VelariGlassBackdrop { width: 250; height: 120; Name { text: "GlassBackdrop" } }
        VelariGlassRim { width: 250; height: 120; Name { text: "GlassRim" } }

        VelariGlassPlate { width: 250; height: 46; radius: Infinity; Name { text: "capsule" } }
        VelariGlassPlate { width: 46; height: 46; radius: Infinity }
        VelariSatinGlass { width: 250; height: 46; radius: Infinity; Name { text: "capsule" } }
        VelariGlassRim { width: 46; height: 46; radius: Infinity; highlighted: true }

        VelariGradient { width: 250; height: 70; Name { text: "Gradient" } }
        VelariGradient {
            width: 250
            height: 70
            radius: VelariRadius.choice
            colors: [VelariTheme.petrol, VelariTheme.appearance.ambient, VelariTheme.base]
        }
        VelariSatinFrost {
            width: 250
            height: 70

            JadeReliefBackdrop { width: 250; height: 70 }
            Name { text: "SatinFrost"; font: VelariTypography.display }
        }
        VelariClip {
            width: 250
            height: 70
            radius: 30

            JadeReliefBackdrop { width: 500; height: 200 }
            Name { text: "Clip" }
        }
    }
}
