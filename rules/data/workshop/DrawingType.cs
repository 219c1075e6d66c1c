namespace Brassfold.Cinderlot.Lib.Storage;

/// <summary>The kind of thing that a design or blueprint makes.</summary>
public enum DrawingType
{
    Equipment = 0,
    Mod = 1,
    CraftMaterial = 2,
    CarUpgrade = 3,
    UniqueEquipment = 4,
    QuestItem = 5,
}
