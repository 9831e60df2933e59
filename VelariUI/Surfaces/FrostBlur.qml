import QtQuick
import Qt5Compat.GraphicalEffects

// What VelariSatinFrost needs of the graphics card. It lies apart, because loading it takes time that others can spare.
FastBlur {
    radius: 48 // as soft as a Gaussian blur of 10 pixels
    cached: true
}
