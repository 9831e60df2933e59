import Tavvel

// A small tool on the widget board. What it remembers belongs to the account and to the board that it stands on.
WidgetView {
    readonly property string key: "dashboard.tools.v1." + scope + "." + widget // under which the preferences keep it
}
