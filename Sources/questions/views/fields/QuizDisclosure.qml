import QtQuick
import VelariUI

// A section of a question's editor that is opened when it is needed.
VelariDisclosure {
    font: VelariQuestionType.detailLabel
}
