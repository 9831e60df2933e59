import QtQuick
import VelariUI

// Says above some entries of a menu what they have in common.
VelariMenuNote {
    font: VelariTypography.captionEmphasis
}
