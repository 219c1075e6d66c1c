namespace Brassfold.Cinderlot.Model;

/// <summary>The type of item that a design produces.</summary>
public enum DrawingEnum
{
    ModItemDrawing = 0,
    CraftMaterialDrawing = 1,
    CarUpgradeDrawing = 2,
    EquipmentDrawing = 3,
    UniqueEquipmentDrawing = 4,
    QuestItemDrawing = 5,
}
