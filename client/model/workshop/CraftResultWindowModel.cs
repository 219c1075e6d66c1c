using Brassfold.Cinderlot.Model.Fsm.Workshop;
using Brassfold.Cinderlot.Model.Items;
using Brassfold.Cinderlot.Model.Price;
using Brassfold.Cinderlot.Model.Warehouse;

namespace Brassfold.Cinderlot.Model.Workshop;

/// <summary>The reasons why the player cannot craft the same item again.</summary>
public enum CraftObstacle
{
    WarehouseFull,
    MissingMods,
    MissingResources,
}

public interface ICraftResultWindowModel
{
    /// <summary>Raised when the crafting of an item starts, also if the player crafts the same item again.</summary>
    event Action OnCrafting;
    event Action OnCraftFinished;

    /// <summary>The crafted item. Null while an item is being crafted, and if crafting has failed.</summary>
    IReadOnlyModelItem<IEquipmentItem?> Item { get; }
    IReadOnlyModelItem<bool> CanRepeat { get; }

    /// <summary>True while an item is being crafted, also if the player crafts the same item again.</summary>
    bool IsCrafting { get; }

    /// <summary>
    /// Whether a tutorial has locked this window until the player receives a reward. In this case, the reward opens above the window.
    /// Otherwise, rewards wait until the window has closed.
    /// </summary>
    bool AwaitsReward { get; set; }

    /// <summary>Returns the reason why the player cannot craft the same item again, or null if he can.</summary>
    CraftObstacle? FindObstacle();

    void Repeat();
    void GoTavern();
    void Close();
}

public interface ICraftResultWindowModelInternal
{
    void SetItem(IEquipmentItem? item);
}

/// <summary>Shows the item that was just crafted and can craft the same item again.</summary>
public sealed class CraftResultWindowModel : ICraftResultWindowModel, ICraftResultWindowModelInternal
{
    private readonly ModelItem<IEquipmentItem?> crafted = new(null);
    private readonly ModelItem<bool> canRepeat = new(false);
    private readonly INestedStateMachine windows;
    private readonly IWarehouseModel warehouse;
    private readonly IWorkshopModel workshop;
    private readonly IWallet wallet;
    private readonly IEquipmentCraftWindowModel craftWindow;

    public CraftResultWindowModel(
        INestedStateMachine windows, IWarehouseModel warehouse, IWorkshopModel workshop, IWallet wallet,
        IEquipmentCraftWindowModel craftWindow)
    {
        this.windows = windows;
        this.warehouse = warehouse;
        this.workshop = workshop;
        this.wallet = wallet;
        this.craftWindow = craftWindow;
        craftWindow.OnCrafting += BeginCraft;
        craftWindow.OnCraftFinished += EndCraft;
        wallet.OnBecameDirty += CheckRepeat;
    }

    public event Action? OnCrafting;
    public event Action? OnCraftFinished;

    public IReadOnlyModelItem<IEquipmentItem?> Item => crafted;

    public IReadOnlyModelItem<bool> CanRepeat => canRepeat;

    public bool IsCrafting { get; private set; }

    public bool AwaitsReward { get; set; }

    public void SetItem(IEquipmentItem? item)
    {
        crafted.Set(item);
        CheckRepeat();
    }

    public CraftObstacle? FindObstacle()
    {
        if (!craftWindow.CanPut()) return CraftObstacle.WarehouseFull;
        if (!workshop.PrevEquipmentCraftModKeys.CountBy(key => key).All(mods => warehouse.Contains(mods.Key, mods.Value)))
            return CraftObstacle.MissingMods;

        IReceipt? recipe = workshop.Receipts.FirstOrDefault(receipt => receipt.Key == workshop.PrevEquipmentCraftDrawingKey);
        return recipe?.InRarity(workshop.PrevEquipmentCraftRarity) is { } variant && wallet.CanPay(variant.Price)
            ? null
            : CraftObstacle.MissingResources;
    }

    public void Repeat()
    {
        if (!canRepeat) throw new InvalidOperationException("Call is rejected, check CanRepeat before.");

        // The warehouse may have become full since the last check.
        canRepeat.Set(FindObstacle() is null);
        if (canRepeat) CraftAgain().ContinueWithCallbacks(null);
    }

    public void GoTavern()
    {
        if (!IsCrafting) windows.Event(CraftResultState.GoTavern);
    }

    public void Close()
    {
        if (!IsCrafting) windows.Event(ClosableState.CloseButton);
    }

    private void CheckRepeat() => canRepeat.Set(crafted.Value is not null && FindObstacle() is null);

    private async Task CraftAgain()
    {
        SetItem(null);
        BeginCraft();
        try
        {
            IReadOnlyList<string> modKeys = workshop.PrevEquipmentCraftModKeys;
            foreach ((int slot, string key) in modKeys.Index()) await workshop.ReserveMod(slot, key);
            SetItem(await workshop.CraftEquipmentItem(workshop.PrevEquipmentCraftDrawingKey!, workshop.PrevEquipmentCraftRarity, modKeys));
        }
        finally
        {
            EndCraft();
        }
    }

    private void BeginCraft()
    {
        IsCrafting = true;
        AwaitsReward = false;
        OnCrafting?.Invoke();
    }

    private void EndCraft()
    {
        IsCrafting = false;
        OnCraftFinished?.Invoke();
    }
}
