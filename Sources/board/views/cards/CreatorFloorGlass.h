#pragma once

#include "board/views/cards/CreatorCard.h"
#include "platform/Followed.h"
#include "VelariUI/Surfaces/GlassSurfaces.h"

/// The glass of a card, in the colour of its floor and the form that the hand gives it. Hundreds are in view, so it
/// takes all of that from the card at once.
class CreatorFloorGlass : public VelariSatinGlass
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(CreatorCard* card READ card WRITE setCard NOTIFY cardChanged)

public:
    using VelariSatinGlass::VelariSatinGlass;

    CreatorCard* card() const { return m_card; }
    void setCard(CreatorCard* card);

signals:
    void cardChanged();

private:
    void follow();

    Followed<CreatorCard> m_card;
};
