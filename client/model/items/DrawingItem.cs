using Brassfold.Cinderlot.Model.Workshop;

namespace Brassfold.Cinderlot.Model.Items;

public interface IDrawingItem : IItem
{
    IDrawing Drawing { get; }
}

/// <summary>A recipe dressed as an item, to be shown among a chest's drops.</summary>
public sealed class DrawingItem(IDrawing drawing) : Item(id: 0, drawing.Key, weight: 1, drawing.Rarity), IDrawingItem
{
    public override InventoryItemEnum EnumType => InventoryItemEnum.Special;

    public IDrawing Drawing { get; } = drawing;
}
