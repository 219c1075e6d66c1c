namespace Brassfold.Cinderlot.Model;

/// <summary>The type of item or car upgrade that a workshop recipe produces.</summary>
public enum ReceiptProductType
{
    CraftMaterial = 0,
    Equipment = 1,
    Mod = 2,
    QuestItem = 3,
    UniqueEquipment = 4,
    CarUpgrade = 5,
}
