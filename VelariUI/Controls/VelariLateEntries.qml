import QtQuick

// The entries of a VelariLateMenu.
QtObject {
    default property list<Item> all
}
