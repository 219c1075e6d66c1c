namespace Brassfold.Cinderlot.Model;

/// <summary>The type of content in a shop offer, such as an item, a service or a hero.</summary>
public enum OfferContentEnum
{
    ItemOfferContent = 0,
    ResourceOfferContent = 1,
    ServiceOfferContent = 2,
    DrawingOfferContent = 3,
    HardOfferContent = 4,
    CurrencyOfferContent = 5,
    CharacterOfferContent = 6,
    EquipmentItemOfferContent = 7,
    BlueprintOfferContent = 8,
    SubscriptionOfferContent = 9,
    QuestItemOfferContent = 10,
}
