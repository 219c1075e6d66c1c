/*
 * Holds the observable state of the workshop and its blacksmith, and sends crafting and upgrade
 * requests to the server session. Each paid request reserves its price in the wallet while it
 * runs. The craft and car upgrade methods await the reply themselves, whereas Upgrade returns at
 * once and its result arrives through SetWorkshopUpgradeInfo. The recipe list is shared by the
 * lookups here, the Drawings and Blueprints filters and the notifications.
 */
using Brassfold.Cinderlot.Model.Analytics;
using Brassfold.Cinderlot.Model.Client;
using Brassfold.Cinderlot.Model.Items;
using Brassfold.Cinderlot.Model.Price;
using Brassfold.Cinderlot.Model.Stats;

namespace Brassfold.Cinderlot.Model.Workshop;

/// <inheritdoc cref="IWorkshopModel"/>
public sealed partial class WorkshopModel(IClient client, ISoundManagerReceiver sounds, IWallet wallet)
    : IWorkshopModel, IWorkshopModelInternal, INewNotificationEntitiesHolder, ISoundEventSource
{
    private readonly ModelItem<int> blacksmithLevel = new(0);
    private readonly ModelItem<float> blacksmithLevelProgress = new(0);
    private readonly ModelItem<bool> isBlacksmithMaxLevel = new(false);
    private readonly ModelItemList<IReadOnlyStat> blacksmithBonuses = [];
    private readonly ModelItem<IReadOnlyStat?> nextBlacksmithBonus = new(null);
    /// <summary>
    /// Mixes the kinds of recipe in one list. Code that replaces entries identifies them by type
    /// and key, while FindRecipe looks at the key alone.
    /// </summary>
    private readonly ModelItemList<IReceipt> receipts = [];
    private readonly ModelItemList<RarityButtonModel> rarities = [];
    private readonly ModelItemList<KeyValuePair<RarityEnum, int>> lockedRarities = [];
    private readonly ModelItem<int> currentLevel = new(0);
    private readonly ModelItem<bool> isMaxLevel = new(false);
    private readonly ModelItem<int> maxLevel = new(0);
    private readonly ModelItem<RarityEnum> upgradeUnlockedRarity = new(RarityEnum.Common);
    private readonly ModelItemList<IReceipt> upgradeUnlockedReceipts = [];
    private readonly ModelItem<IPrice?> upgradePrice = new(null);
    /// <summary>
    /// Raised by Upgrade and lowered by SetLevel. While it is raised, further calls of Upgrade
    /// return without effect.
    /// </summary>
    private readonly PendingRequest upgradeInProgress = new(client);

    public IReadOnlyModelItem<int> BlacksmithLevel => blacksmithLevel;
    public IReadOnlyModelItem<float> BlacksmithLevelProgress => blacksmithLevelProgress;
    public IReadOnlyModelItem<bool> IsBlacksmithMaxLevel => isBlacksmithMaxLevel;
    public IReadOnlyModelItemList<IReadOnlyStat> BlacksmithBonuses => blacksmithBonuses;
    public IReadOnlyModelItem<IReadOnlyStat?> NextBlacksmithBonus => nextBlacksmithBonus;
    public IReadOnlyModelItemList<IReceipt> Receipts => receipts;
    public IReadOnlyModelItemList<RarityButtonModel> Rarities => rarities;
    public IReadOnlyModelItemList<KeyValuePair<RarityEnum, int>> LockedRarities => lockedRarities;
    public IReadOnlyModelItem<int> CurrentLevel => currentLevel;
    public IReadOnlyModelItem<bool> IsMaxLevel => isMaxLevel;
    public IReadOnlyModelItem<int> MaxLevel => maxLevel;
    public IReadOnlyModelItem<RarityEnum> UpgradeUnlockedRarity => upgradeUnlockedRarity;
    public IReadOnlyModelItemList<IReceipt> UpgradeUnlockedReceipts => upgradeUnlockedReceipts;
    public IReadOnlyModelItem<IPrice?> UpgradePrice => upgradePrice;
    public IReadOnlyModelItem<bool> UpgradeInProgress => upgradeInProgress;
    public NewNotificationEntityEnum NewNotificationEntityType => NewNotificationEntityEnum.Drawing;
    public IReadOnlyModelItemList<INewNotificationEntity> NewNotificationEntities => receipts;

    /// <summary>
    /// These three values describe the last equipment craft that succeeded. They are written
    /// together after the server's reply, so a failed craft leaves the earlier ones in place.
    /// </summary>
    public IReadOnlyList<string> PrevEquipmentCraftModKeys { get; private set; } = [];
    public string? PrevEquipmentCraftDrawingKey { get; private set; }
    public RarityEnum PrevEquipmentCraftRarity { get; private set; }

    public void Upgrade()
    {
        // Does nothing while an upgrade is pending, when there is no price for a next level, or
        // when the wallet cannot pay. The caller gets no error in these cases.
        if (upgradeInProgress || upgradePrice.Value is not { } price || !wallet.CanPay(price)) return;

        // At level 4 of 5, isMaxLevel turns true as soon as the upgrade is requested, although
        // currentLevel stays 4 until SetLevel applies the reply.
        if (currentLevel + 1 == maxLevel)
        {
            isMaxLevel.Set(true);
            OxmireAnalytics.Report(() => new ProgressBuildingMaxLevelReached("workshop"));
        }

        // The wallet receives the flag itself and not its value, so the reservation is tied to the
        // request and no disposal is needed here.
        upgradeInProgress.Set(true);
        wallet.ReserveWhile(upgradeInProgress, price);
        client.Session.UpgradeWorkshop();
    }

    public Task<IReadOnlyList<IReadOnlyStatIntervalBase>> GetCraftingEquipmentItemStats(string drawingKey, RarityEnum rarity) =>
        client.Session.GetCraftingEquipmentItemStats(drawingKey, rarity);

    /// <summary>
    /// Rejects an empty key or an amount below 1 before anything is reserved. The reserved sum is
    /// the price times the amount, so 3 items reserve three times the price. The reservation ends
    /// with the call, even if it throws, and the sound plays after success.
    /// </summary>
    public async Task CraftItem(string drawingKey, int amount)
    {
        ArgumentException.ThrowIfNullOrEmpty(drawingKey);
        if (amount < 1) throw new ArgumentException("Must be positive", nameof(amount));

        using (wallet.Reserve((Price.Price)FindRecipe(drawingKey).Price * amount)) await client.Session.CraftItem(drawingKey, amount);
        sounds.RaiseEvent(this, AllSounds.Play.Downtown.WorkshopCraftcomplete);
    }

    /// <summary>
    /// Reserves the price of the variant in the chosen rarity, or the base recipe's price if no
    /// variant has that rarity. The reservation lasts until the method ends, whether it returns or
    /// throws.
    /// </summary>
    public async Task<IEquipmentItem?> CraftEquipmentItem(string drawingKey, RarityEnum rarity, IEnumerable<string> modKeys)
    {
        // Copied before the await, so that the remembered keys are those at the time of the call,
        // even if the caller's collection changes meanwhile.
        string[] mods = [.. modKeys];
        IReceipt recipe = FindRecipe(drawingKey);
        using IDisposable reservedPrice = wallet.Reserve((recipe.InRarity(rarity) ?? recipe).Price);
        IEquipmentItem? crafted = await client.Session.CraftEquipmentItem(drawingKey, rarity);
        PrevEquipmentCraftDrawingKey = drawingKey;
        PrevEquipmentCraftRarity = rarity;
        PrevEquipmentCraftModKeys = mods;
        Log.RunSafely(() => sounds.RaiseEvent(this, AllSounds.Play.Downtown.WorkshopCraftcomplete));
        return crafted;
    }

    /// <summary>
    /// Does not touch the stat levels; those belong to UpgradeCarWindowModel.
    /// </summary>
    public async Task UpgradeCar(string drawingKey)
    {
        using (wallet.Reserve(FindRecipe(drawingKey).Price)) await client.Session.UpgradeCar(drawingKey);
        Log.RunSafely(() => sounds.RaiseEvent(this, AllSounds.Play.Downtown.WorkshopCraftcomplete));
    }

    public Task ReserveMod(int index, string modItemKey) => client.Session.ReserveMod(index, modItemKey);

    public Task UnreserveMod(int index) => client.Session.UnreserveMod(index);

    public Task ReleaseMods() => client.Session.ReleaseMods();

    /// <summary>
    /// Throws InvalidOperationException if no recipe has the key, so callers must pass the key of a
    /// recipe in the list.
    /// </summary>
    private IReceipt FindRecipe(string key) => receipts.First(recipe => recipe.Key == key);
}
