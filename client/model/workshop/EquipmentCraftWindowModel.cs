using Brassfold.Cinderlot.Model.Fsm.Workshop;
using Brassfold.Cinderlot.Model.Items;
using Brassfold.Cinderlot.Model.Price;
using Brassfold.Cinderlot.Model.Stats;
using Brassfold.Cinderlot.Model.Warehouse;

namespace Brassfold.Cinderlot.Model.Workshop;

/// <inheritdoc cref="IEquipmentCraftWindowModel"/>
public sealed class EquipmentCraftWindowModel(
    INestedStateMachine windows, IWorkshopModel workshop, IWarehouseModel warehouse, IWallet wallet)
    : IEquipmentCraftWindowModel, IEquipmentCraftWindowModelInternal
{
    private readonly ModelItem<RarityEnum> chosenRarity = new(RarityEnum.Common);

    // The recipes for all rarities of an item are equal. A normal ModelItem would therefore ignore a change of the rarity.
    private readonly ModelItemWithoutCheck<IReceipt?> shownReceipt = new(null);
    private readonly ModelItem<IReadOnlyList<IReadOnlyStatIntervalBase>?> stats = new(null);
    private readonly ModelItemListOfModelItems<IModItem?> mods = [];
    private readonly ModelItem<bool> canSelectMod = new(true);
    private readonly ModelItem<bool> canCraft = new(true);
    private int movingMods;
    private ICraftResultWindowModelInternal resultWindow = null!;
    private IModSelectWindowModelInternal modSelectWindow = null!;

    public event Action? OnCrafting;
    public event Action? OnCraftFinished;

    public IReadOnlyModelItem<RarityEnum> Rarity => chosenRarity;
    public IReadOnlyModelItem<IReceipt?> Receipt => shownReceipt;
    public IReadOnlyModelItem<IReadOnlyList<IReadOnlyStatIntervalBase>?> Stats => stats;
    public IReadOnlyModelItemList<IReadOnlyModelItem<IModItem?>> Mods => mods;
    public IReadOnlyModelItem<bool> CanSelectMod => canSelectMod;
    public IReadOnlyModelItem<bool> CanCraft => canCraft;

    private IReceipt Recipe => shownReceipt.Value ?? throw new InvalidOperationException("No recipe is selected");

    private IEnumerable<IModItem> ChosenMods => mods.Select(slot => slot.Value).OfType<IModItem>();

    [Inject]
    public void Initialize(ICraftResultWindowModelInternal craftResultWindow, IModSelectWindowModelInternal modSelectWindowModel)
    {
        resultWindow = craftResultWindow;
        modSelectWindow = modSelectWindowModel;
    }

    /// <summary>Clears the mod slots, because the server returns all reserved mods to the warehouse at login.</summary>
    public void SetStartData()
    {
        foreach (ModelItem<IModItem?> slot in mods) slot.Set(null);
        canSelectMod.Set(true);
        canCraft.Set(true);

        // After a login as another player, the selected rarity may be locked. The server would reject crafting in a locked rarity, and the
        // connection would be closed.
        bool isRarityKnown = workshop.Rarities.Any(button => button.Equals(chosenRarity.Value));
        if (!isRarityKnown) chosenRarity.Set(RarityEnum.Common);
        if (isRarityKnown) UpdateStats();
    }

    public void UpdateStats()
    {
        if (shownReceipt.Value is { } shown && workshop.Receipts.Any(shown.Equals)) RefreshPreview();
    }

    public void SetReceipt(IReceipt receipt)
    {
        ReleaseMods();
        stats.Set(null); // The old stats belong to another item. The response contains the new ones.
        mods.Set([.. Enumerable.Range(0, receipt.ModsAmount).Select(_ => new ModelItem<IModItem?>(null))]);
        Show(receipt.InRarity(chosenRarity) ?? receipt);
    }

    public void SelectRarity() => windows.Event(EquipmentCraftState.ShowRaritySelect);

    public void SetRarity(RarityEnum rarity)
    {
        if (rarity != chosenRarity && Recipe.InRarity(rarity) is { } variant) Show(variant);
    }

    public void SelectMod(int index)
    {
        if (!canSelectMod) throw new InvalidOperationException("Another mod is still being moved");

        SetNoMod(index);
        modSelectWindow.SetIndex(index);
        windows.Event(EquipmentCraftState.ShowModSelect);
    }

    public void SetMod(int index, string modKey) => MoveMod(() => ReserveMod(index, modKey)).ContinueWithCallbacks(RefreshPreview);

    public void SetNoMod(int index)
    {
        // Ignores repeated calls while a mod is being moved, because the server would reject a second request for the same mod.
        if (canSelectMod && mods[index].Value is not null)
            MoveMod(() => workshop.UnreserveMod(index)).ContinueWithCallbacks(RefreshPreview);
    }

    public void ReleaseMods() => workshop.ReleaseMods().ContinueWithCallbacks(null);

    // If the player selects another recipe while the server is reserving a mod, the mod appears in a slot of the new recipe for a moment.
    // The client has then already requested the release of all mods, and the response removes the mod from the slot.
    public void AddReservedModItem(int index, ModItem modItem) => mods.ElementAtOrDefault(index)?.Set(modItem);

    public IModItem? RemoveReservedModItem(int index)
    {
        ModelItem<IModItem?>? slot = mods.ElementAtOrDefault(index);
        IModItem? mod = slot?.Value;
        slot?.Set(null);
        return mod;
    }

    public bool CanPut() => warehouse.EquipmentInventoryCount.Value < warehouse.EquipmentInventoryCapacity.Value;

    public bool IsRaritiesFit() => ChosenMods.All(mod => mod.Rarity <= chosenRarity.Value);

    public bool IsModsAssigned() => mods.All(slot => slot.Value is not null);

    public void Craft()
    {
        if (!IsRaritiesFit()) throw new InvalidOperationException("Call is rejected, check IsRaritiesFit before.");
        if (!CanPut()) throw new InvalidOperationException("Call is rejected, check CanPut before.");

        string key = Recipe.Key;
        resultWindow.SetItem(null);
        windows.Event(EquipmentCraftState.ShowCraftResult);
        OnCrafting?.Invoke();
        CraftAndShow(key).ContinueWithCallbacks(null);
    }

    public void Close() => windows.Event(ClosableState.CloseButton);

    private void Show(IReceipt variant)
    {
        chosenRarity.Set(((IEquipmentProduct)variant.Product).Rarity);
        shownReceipt.Set(variant);
        RefreshPreview();
    }

    private void RefreshPreview() => workshop.GetCraftingEquipmentItemStats(Recipe.Key, chosenRarity).ContinueWithCallbacks(stats.Set);

    /// <summary>Moves a mod into a slot. Until the response arrives, the player cannot use the mod for anything else.</summary>
    private async Task ReserveMod(int index, string modKey)
    {
        IItem mod = warehouse.Items.First(item => item.Key == modKey);
        using (wallet.Reserve(new Price.Price(new HeldItemPriceUnit(mod, 1)))) await workshop.ReserveMod(index, modKey);
    }

    private async Task MoveMod(Func<Task> request)
    {
        movingMods++;
        canSelectMod.Set(false);
        try
        {
            await request();
        }
        finally
        {
            // Two mods can be moved at the same time, for example when a new mod replaces another.
            canSelectMod.Set(--movingMods == 0);
        }
    }

    private async Task CraftAndShow(string key)
    {
        try
        {
            using (BusyFlag.Lower(canCraft))
                resultWindow.SetItem(await workshop.CraftEquipmentItem(key, chosenRarity, ChosenMods.Select(mod => mod.Key)));
        }
        finally
        {
            OnCraftFinished?.Invoke();
        }
    }
}
