using Brassfold.Cinderlot.Model.Workshop;

namespace Brassfold.Cinderlot.Model.Items;

public interface IDrawingItem : IItem
{
    IDrawing Drawing { get; }
}

/// <summary>A design in the form of an item, so that it can be shown among the drops of a chest.</summary>
public sealed class DrawingItem(IDrawing drawing) : Item(id: 0, drawing.Key, weight: 1, drawing.Rarity), IDrawingItem
{
    public override InventoryItemEnum EnumType => InventoryItemEnum.Special;

    public IDrawing Drawing { get; } = drawing;
}
