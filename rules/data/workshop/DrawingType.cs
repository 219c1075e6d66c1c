namespace Brassfold.Cinderlot.Lib.Storage;

/// <summary>The type of the item or car upgrade that a design or blueprint produces.</summary>
public enum DrawingType
{
    Equipment = 0,
    Mod = 1,
    CraftMaterial = 2,
    CarUpgrade = 3,
    UniqueEquipment = 4,
    QuestItem = 5,
}
