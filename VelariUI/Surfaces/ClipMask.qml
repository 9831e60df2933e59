import QtQuick
import Qt5Compat.GraphicalEffects

// What VelariClip needs of the graphics card. It lies apart, because loading it takes time that others can spare.
OpacityMask {
    maskSource: source && source.sourceItem ? source.sourceItem.mask : null
}
