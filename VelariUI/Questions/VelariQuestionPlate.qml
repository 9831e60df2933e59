import VelariUI

// The satin pane behind a question card or a section of a question.
VelariSatinGlass {
    tint: VelariTheme.questionLight
}
