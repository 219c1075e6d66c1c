namespace Brassfold.Cinderlot.Model;

/// <summary>The type of the item or car upgrade that a blueprint produces, as in messages to the client.</summary>
public enum DrawingEnum
{
    ModItemDrawing = 0,
    CraftMaterialDrawing = 1,
    CarUpgradeDrawing = 2,
    EquipmentDrawing = 3,
    UniqueEquipmentDrawing = 4,
    QuestItemDrawing = 5,
}
