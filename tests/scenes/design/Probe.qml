import QtQuick
import VelariUI
VelariProbe { 
  Text { text: "Grüße"; font.family: "Inter"; font.pixelSize: 60; opacity: Surroundings.reducedMotion ? 0.4 : 1 }
}
