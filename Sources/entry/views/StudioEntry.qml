import QtQuick
import VelariUI
import Tavvel

// The sign-in screen: a book that opens, and beside it the way in. It is as high as it needs to be:
//     StudioEntry { width: 900; onProceeded: studio.proceed() }
FocusScope {
    id: root

    property bool compact: false // the book stands above the text
    property bool animateOpening: false // otherwise all is there at once
    property bool direct: false // nothing moves, because the user asked for it
    property bool leaving: false // the studio takes over
    property real waveTime: 0 // seconds since the panel of the first visit began to open
    property bool busy: false // that panel is at work, and this screen takes no input

    readonly property alias sheet: paper.sheet // of paper
    readonly property alias book: book // where the panel's wave starts from
    readonly property alias mark: mark // the brand mark, which flies to the panel's top

    signal proceeded // the user wants to come in

    property bool finished: false // it has opened, or something else began
    property bool signingIn: false // shows what there is to say about accounts
    property real started: -1
    property real now: 0

    readonly property bool settled: direct || !animateOpening || finished
    readonly property real seconds: settled ? book.duration : started < 0 ? 0 : now - started
    readonly property real titleSize: VelariTypography.entryHeadingSize * Surroundings.textScale

    // An element of the greeting, which rises to its place.
    component Arrival: Column {
        id: arrival

        required property real start // in seconds of the opening

        readonly property real come: StudioMotion.progress(root.seconds, start, 0.52)

        anchors.horizontalCenter: parent.horizontalCenter
        opacity: come
        enabled: come > 0
        transform: Translate {
            y: (1 - arrival.come) * 24
        }
    }
    // A line of text on the paper.
    component Line: VelariText {
        anchors.horizontalCenter: parent.horizontalCenter
        color: EntryInk.text
        horizontalAlignment: Text.AlignHCenter
        wrapMode: Text.Wrap

        Accessible.ignored: !enabled // behind what comes next
    }
    // An element of what there is to say about accounts, in its turn.
    component Answer: Column {
        id: answer

        property int step: 0

        readonly property real come: StudioMotion.progress(texts.phase, 0.29 + 0.045 * step, 0.485)

        width: parent.width
        opacity: come
        transform: Translate {
            y: (1 - answer.come) * 24
        }
    }

    function beginByKey(event: var) { // whoever knows the way needn't wait until the button has come
        if (!signingIn)
            begin.clickByKey(event)
    }
    function toggleAccount() {
        signingIn = !signingIn
        // As a panel that closes does: whoever came by keys sees where the keyboard is.
        const next = signingIn ? heading : link
        next.forceActiveFocus(Qt.PopupFocusReason)
    }

    implicitHeight: Math.round(compact ? book.height - 24 + texts.height : Math.max(book.height, texts.height))
    enabled: !leaving && !busy
    onWaveTimeChanged: finished = finished || waveTime > 0
    onDirectChanged: finished = finished || direct

    Keys.onReturnPressed: event => beginByKey(event)
    Keys.onEnterPressed: event => beginByKey(event)
    Keys.onEscapePressed: event => {
        event.accepted = signingIn
        if (signingIn)
            toggleAccount()
    }

    // Who comes here has the keyboard on no control yet.
    Accessible.role: Accessible.Section
    Accessible.name: greeting.Accessible.name

    Timer { // lets the window appear first
        running: !root.settled
        interval: 90
        onTriggered: root.started = root.now = Surroundings.uptime()
    }
    FrameAnimation {
        running: !root.settled && root.started >= 0
        onTriggered: {
            root.now = Surroundings.uptime()
            root.finished = root.seconds >= book.duration
        }
    }
    SequentialAnimation { // it goes just before the studio is there
        running: root.leaving
        onStopped: panel.opacity = Qt.binding(() => root.leaving ? 0 : 1)

        PauseAnimation {
            duration: 1000 * ((root.signingIn ? StudioMotion.glassEmergence : VelariMotion.contentChange.duration)
                              - VelariMotion.depart.duration)
        }
        VelariAnimation {
            motion: VelariMotion.depart
            target: panel
            property: "opacity"
            to: 0
        }
    }

    Item {
        id: panel

        anchors.fill: parent

        WelcomePaper {
            id: paper

            anchors.fill: parent
            visible: root.waveTime < 0.15
            compact: root.compact
            progress: StudioMotion.progress(root.seconds, 0, 0.76)
        }
        WelcomeBook {
            id: book

            x: Math.round(root.width * (root.compact ? 0.05 : 0.03) - (root.compact ? 0 : VelariGap.regular / 2))
            y: root.compact ? 0 : Math.round((root.height - height) / 2)
            width: Math.round(root.width * (root.compact ? 0.9 : 0.52))
            height: implicitHeight
            compact: root.compact
            direct: root.direct
            seconds: root.seconds
            waveTime: root.waveTime
        }
        Item {
            id: texts

            property real phase: root.signingIn ? 1 : 0

            Behavior on phase {
                enabled: !root.direct

                VelariAnimation {
                    motion: VelariMotion.entryWelcome
                }
            }

            x: root.compact ? Math.round(root.width * 0.05) : book.x + book.width + VelariGap.regular
            y: root.compact ? book.height - 24 : Math.round((root.height - height) / 2)
            width: Math.round(root.width * (root.compact ? 0.9 : 0.42))
            height: Math.max(welcome.height, account.height) + 2 * VelariInset.header
            opacity: 1 - StudioMotion.progress(root.waveTime, 0.1, 0.25)

            Column {
                id: welcome

                readonly property real shown: 1 - StudioMotion.progress(texts.phase, 0, 0.4)

                anchors.centerIn: parent
                width: parent.width
                spacing: VelariGap.sections
                visible: shown > 0
                enabled: !root.signingIn
                opacity: shown
                transform: Translate {
                    y: (welcome.shown - 1) * 24
                }

                Column {
                    id: greeting

                    width: parent.width
                    spacing: VelariGap.caption

                    Accessible.role: Accessible.Heading
                    Accessible.name: "Willkommen bei Tavvel"
                    Accessible.ignored: !enabled

                    Arrival {
                        start: 0.56
                        bottomPadding: VelariGap.control

                        TavvelMark {
                            id: mark

                            width: root.compact ? VelariTypography.entryHeadingSize : StudioMotion.cueSize
                            height: width
                            opacity: root.waveTime > 0 ? 0 : 1
                            progress: StudioMotion.progress(root.seconds, 0.68, 0.84)
                        }
                    }
                    Arrival {
                        start: 0.71
                        width: parent.width
                        spacing: VelariGap.caption

                        Line {
                            width: parent.width
                            text: "Willkommen bei"
                            font {
                                family: VelariTypography.display.family
                                weight: Font.DemiBold
                                pixelSize: Math.round(root.titleSize * 0.64)
                            }
                            Accessible.ignored: true
                        }
                        Line {
                            width: parent.width
                            text: "Tavvel"
                            font: VelariTypography.entryHeading(root.titleSize * 1.6)
                            fontSizeMode: Text.HorizontalFit
                            Accessible.ignored: true
                        }
                    }
                }
                Arrival {
                    start: 0.88
                    width: parent.width
                    spacing: VelariGap.control

                    PaperButton {
                        id: begin

                        objectName: "begin"
                        anchors.horizontalCenter: parent.horizontalCenter
                        width: Math.min(parent.width, 262)
                        implicitHeight: Math.max(46, implicitContentHeight + topPadding + bottomPadding)
                        radius: VelariTheme.radius
                        filled: true
                        opacity: 1 // also for the moment in which it takes no input
                        text: "Loslegen"
                        onClicked: root.proceeded()
                        contentItem: Item {
                            implicitWidth: label.width
                            implicitHeight: label.height

                            Row {
                                id: label

                                anchors.centerIn: parent
                                spacing: VelariGap.control

                                Text {
                                    text: begin.text
                                    color: "white"
                                    font: begin.font
                                }
                                VelariIcon {
                                    anchors.verticalCenter: parent.verticalCenter
                                    symbol: "arrow.right"
                                    font: begin.font
                                    color: "white"
                                }
                            }
                        }

                        Accessible.ignored: !enabled // as long as nobody can use it
                        Accessible.description: "Öffnet deinen lokalen Arbeitsbereich ohne Konto"
                    }
                    Line {
                        width: parent.width
                        text: "Kostenlos und ohne Konto"
                        font: VelariTypography.label
                    }
                }
                Arrival {
                    start: 1.0

                    VelariPlainButton {
                        id: link

                        objectName: "account"
                        verticalPadding: VelariInset.minimum
                        text: "Anmelden"
                        ink: EntryInk.action
                        ringInk: EntryInk.text
                        font: VelariTypography.pageTitle
                        onClicked: root.toggleAccount()

                        Accessible.ignored: !enabled
                    }
                }
            }
            Column {
                id: account

                anchors.centerIn: parent
                width: Math.min(parent.width, 295.2)
                spacing: VelariGap.panel
                visible: texts.phase > 0
                enabled: root.signingIn

                Answer {
                    spacing: VelariGap.control

                    TavvelMark {
                        anchors.horizontalCenter: parent.horizontalCenter
                        width: 46
                        height: 46
                        progress: 1
                    }
                    Line {
                        id: heading

                        width: parent.width
                        text: "Anmelden"
                        font: VelariTypography.display

                        Accessible.role: Accessible.Heading
                        Accessible.name: text
                    }
                }
                Answer {
                    Line {
                        width: parent.width
                        text: "Die Online-Anmeldung ist in dieser Version noch nicht verfügbar. Du kannst Tavvel ohne Konto nutzen."
                        font: VelariTypography.body

                        VelariNews.text: text
                    }
                }
                Answer {
                    step: 5

                    VelariPlainButton {
                        objectName: "welcome"
                        anchors.horizontalCenter: parent.horizontalCenter
                        text: "Zurück"
                        symbol: "arrow.left"
                        ink: EntryInk.action
                        ringInk: EntryInk.text
                        font: VelariTypography.pageTitle
                        onClicked: root.toggleAccount()

                        Accessible.ignored: !enabled
                    }
                }
            }
        }
    }
}
