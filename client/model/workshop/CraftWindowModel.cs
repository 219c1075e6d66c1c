using Brassfold.Cinderlot.Model.Price;
using Brassfold.Cinderlot.Model.Warehouse;

namespace Brassfold.Cinderlot.Model.Workshop;

public interface ICraftWindowModel
{
    IReadOnlyModelItem<IReceipt?> Receipt { get; }
    IReadOnlyModelItem<bool> CanCraft { get; }

    void SetReceipt(IReceipt receipt);
    Task Craft(int amount);

    /// <summary>Returns whether the warehouse has room for the crafted items.</summary>
    /// <param name="amount">The number of items to craft.</param>
    /// <param name="amountMax">The number of items for which the warehouse has room.</param>
    bool CanPut(int amount, out int amountMax);
    IPrice MultiplyPrice(IPrice price, int multiplier);
    void Close();
}

/// <summary>Crafts any number of materials, mods, quest items or unique equipment.</summary>
public sealed class CraftWindowModel(INestedStateMachine windows, IWorkshopModel workshop, IWarehouseModel warehouse) : ICraftWindowModel
{
    private readonly ModelItemWithoutCheck<IReceipt?> shownReceipt = new(null);
    private readonly ModelItem<bool> canCraft = new(true);

    public IReadOnlyModelItem<IReceipt?> Receipt => shownReceipt;

    public IReadOnlyModelItem<bool> CanCraft => canCraft;

    public void SetReceipt(IReceipt receipt) => shownReceipt.Set(receipt);

    public async Task Craft(int amount)
    {
        if (!canCraft || shownReceipt.Value is not { } receipt)
            throw new InvalidOperationException("No recipe is selected, or another craft is running");

        using (BusyFlag.Lower(canCraft)) await workshop.CraftItem(receipt.Key, amount);
    }

    public bool CanPut(int amount, out int amountMax)
    {
        (int room, bool isGeneral) = shownReceipt.Value?.Product switch
        {
            null => (0, false),
            IQuestItemProduct => (int.MaxValue, false), // The quest tab of the warehouse has no limit.
            IEquipmentProduct or IUniqueEquipmentProduct =>
                (warehouse.EquipmentInventoryCapacity.Value - warehouse.EquipmentInventoryCount.Value, false),
            IItemProduct => (warehouse.GeneralInventoryCapacity.Value - warehouse.GeneralInventoryCount.Value, true),
            _ => throw new NotSupportedException($"{shownReceipt.Value!.GetType().Name} is not supported"),
        };

        // The ingredients are removed before the product is added, so crafting can succeed in a full warehouse.
        IEnumerable<IItemPriceUnit> leaving = isGeneral ? shownReceipt.Value!.Price.PriceUnits.OfType<IItemPriceUnit>() : [];
        int freed = leaving.Where(unit => unit is not IQuestItemPriceUnit).Sum(unit => unit.Amount);
        amountMax = freed > 0 ? int.MaxValue : room;
        return shownReceipt.Value is not null && room + (long)amount * freed >= amount;
    }

    public IPrice MultiplyPrice(IPrice price, int multiplier)
    {
        ArgumentNullException.ThrowIfNull(price);
        return multiplier >= 1 ? (Price.Price)price * multiplier : throw new ArgumentException("Must be positive", nameof(multiplier));
    }

    public void Close() => windows.Event(ClosableState.CloseButton);
}
