import QtQuick
Rectangle { color: "teal" }
