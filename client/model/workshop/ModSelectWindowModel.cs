using Brassfold.Cinderlot.Model.Fsm.Workshop;
using Brassfold.Cinderlot.Model.Items;
using Brassfold.Cinderlot.Model.Warehouse;

namespace Brassfold.Cinderlot.Model.Workshop;

public interface IModSelectWindowModel
{
    IReadOnlyModelItemList<IModItem> ModItems { get; }
    IReadOnlyModelItemList<IReceipt> ModReceipts { get; }

    void OnModItemClick(string modKey);
    void OnModReceiptClick(string modKey);
    void Close();
}

public interface IModSelectWindowModelInternal
{
    void SetIndex(int value);
}

/// <summary>Lists the mods in the warehouse and the recipes for mods, from which the player fills a mod slot.</summary>
public sealed class ModSelectWindowModel : IModSelectWindowModel, IModSelectWindowModelInternal
{
    private readonly ModelItemList<IModItem> modItems;
    private readonly ModelItemList<IReceipt> modReceipts;
    private readonly INestedStateMachine windows;
    private readonly IModInfoWindowModelInternal modInfo;

    public ModSelectWindowModel(
        INestedStateMachine windows, IWorkshopModel workshop, IWarehouseModel warehouse, IModInfoWindowModelInternal modInfo)
    {
        this.windows = windows;
        this.modInfo = modInfo;
        modItems = CreateFilteredList<IItem, IModItem>(warehouse.Items, _ => true);
        modReceipts = CreateFilteredList<IReceipt, IReceipt>(workshop.Receipts, receipt => receipt.Product is IModProduct);
    }

    public IReadOnlyModelItemList<IModItem> ModItems => modItems;

    public IReadOnlyModelItemList<IReceipt> ModReceipts => modReceipts;

    public void SetIndex(int value) => modInfo.SetIndex(value);

    public void OnModItemClick(string modKey)
    {
        modInfo.SetItem(modItems.First(mod => mod.Key == modKey));
        windows.Event(ModSelectState.ShowModInfo);
    }

    public void OnModReceiptClick(string modKey)
    {
        modInfo.SetReceipt(modReceipts.First(receipt => receipt.Key == modKey));
        windows.Event(ModSelectState.ShowModInfo);
    }

    public void Close() => windows.Event(ClosableState.CloseButton);

    private static ModelItemList<TKept> CreateFilteredList<TAny, TKept>(IReadOnlyModelItemList<TAny> source, Func<TKept, bool> isWanted)
    {
        var kept = new ModelItemList<TKept>(source.OfType<TKept>().Where(isWanted));
        source.BindToAddItem(added =>
        {
            if (added is TKept item && isWanted(item)) kept.Add(item);
        });
        source.BindToRemoveItem(removed =>
        {
            if (removed is TKept item) kept.Remove(item);
        });
        return kept;
    }
}
