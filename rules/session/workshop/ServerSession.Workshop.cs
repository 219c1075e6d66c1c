/*
 * Upgrades the workshop and the car, learns recipes from blueprints and describes the workshop to
 * the client. Both upgrades check everything first, then pay, and change the model last.
 * UpgradeWorkshop unlocks a rarity and designs and gives free blueprints. Workshop_OnStarting
 * subscribes to the inventory, so that blueprints added later unlock their recipes through
 * Workshop_OnInventoryItemAdded.
 */
using Tarnel.Rpc;

namespace Brassfold.Cinderlot.Lib;

public partial class ServerSession
{
    [RemotingMethod(nameof(Calls.UpgradeWorkshop))]
    public void UpgradeWorkshop()
    {
        Workshop workshop = modelPlayer.Workshop;
        if (workshop.Level >= stuffHelper.GetMaxWorkshopLevel()) throw new InvalidOperationException("Workshop already has max level");
        int level = workshop.Level + 1;
        Price price = stuff.GetUpgradeBuildingPrice(BuildingUpgradeType.Workshop, level);
        if (!wallet.CanPay(price)) throw new InvalidOperationException("Not enough resources to upgrade workshop");

        RarityEnum rarity = stuffHelper.GetWorkshopUpgradeUnlockedRarity(level);
        IdGenerator ids = modelPlayer.IdGenerator;
        // Creates the gifts before the payment, so that a faulty blueprint row stops the upgrade
        // while it is still free.
        Item[] gifts = [.. GetWorkshopUpgradeFreeBlueprints(level).Select(row => itemFactory.CreateBlueprintItem(row.Key, 1, ids))];

        wallet.Pay(price, "Upgrade workshop", out ItemsHolder.TakeResult paid);
        workshop.Level = level;
        if (rarity != RarityEnum.None) workshop.AddRarity(rarity);
        // Collecting the results in an array makes Learn run once per design. A lazy query would
        // unlock the designs and raise their events again each time it is read, as happens twice
        // below.
        IDrawing[] drawings = [.. GetWorkshopUpgradeUnlockedDrawings(level).Select(workshop.Learn).OfType<IDrawing>()];
        ItemsHolder.PutResult given = modelPlayer.Inventory.Put(gifts, force: true);

        // GetWorkshopUpgradeInfo runs after the level has changed, so it already describes the
        // upgrade that follows this one.
        Send(Pushes.UpgradeWorkshopResponse, new Msg.UpgradeWorkshopResponse(
            PriceMessageFactory.Create(price), ItemsHolderChangeMessageFactory.Create(stuff, paid), (int)rarity, GetWorkshopUpgradeInfo(),
            ItemsHolderChangeMessageFactory.Create(stuff, given)));
        if (drawings.Length > 0) Send(Pushes.DrawingsUnlocked, new Msg.DrawingsUnlocked(drawings.Select(Msg.DrawingMessageFactory.Create)));
    }

    [RemotingMethod(nameof(Calls.UpgradeCar))]
    public Msg.UpgradeCarResponse UpgradeCar(string upgradeKey)
    {
        ArgumentException.ThrowIfNullOrEmpty(upgradeKey);
        IReceipt receipt = modelPlayer.Workshop.GetUnlockedReceipt(upgradeKey);
        var upgrade = (CarUpgradeProduct)receipt.Product;
        Garage garage = modelPlayer.Garage;
        CarStatsEnum stat = upgrade.UpgradeType;
        int level = garage.StatLevels[stat];
        // Levels must be bought one by one. At level 2, only the upgrade with UpgradeLevel 3
        // passes; 2 and 4 are rejected.
        if (level + 1 != upgrade.UpgradeLevel)
            throw new ArgumentException($"You can't upgrade stat {stat} to {upgrade.UpgradeLevel}, current level {level}");
        wallet.RequireFunds(receipt.Price);
        // Calculated before the payment, so that a failed table lookup costs nothing.
        int experience = CalculateBlacksmithExp(receipt.Price);

        wallet.Pay(receipt.Price, "", out ItemsHolder.TakeResult paid);
        garage.Stats[stat] += upgrade.UpgradeAmount;
        garage.StatLevels[stat]++;
        AddBlacksmithExp(experience);
        // Sends the new total of the stat, not the amount that was added.
        return new Msg.UpgradeCarResponse(
            PriceMessageFactory.Create(receipt.Price), ItemsHolderChangeMessageFactory.Create(stuff, paid), (int)stat, garage.Stats[stat]);
    }

    /// <summary>
    /// Blueprints that are added before this subscription don't reach the handler.
    /// </summary>
    private void Workshop_OnStarting() => modelPlayer.Inventory.ItemAdded += Workshop_OnInventoryItemAdded;

    /// <summary>Learns a recipe when the player gets its first blueprint.</summary>
    private void Workshop_OnInventoryItemAdded(Item item)
    {
        // Ignores other items, blueprints without a recipe key and recipes that are already
        // unlocked, so further copies of a blueprint send no push.
        if (item is not BlueprintItem { ReceiptKey: string key } || modelPlayer.Workshop.IsReceiptUnlocked(key)) return;

        try
        {
            // If the workshop already has a locked recipe with this key, Learn unlocks and returns
            // that one instead of the new Blueprint. The push is sent only if the result is an
            // IBlueprint.
            if (modelPlayer.Workshop.Learn(new Blueprint(ReceiptFactory.Create(key, stuff, stuffHelper))) is IBlueprint learnt)
                Send(Pushes.BlueprintsUnlocked, new Msg.BlueprintsUnlocked([Msg.BlueprintMessageFactory.Create(learnt)]));
        }
        catch (Exception error)
        {
            // The exception must not leave this method. Otherwise, other items that are added in the same request could be lost.
            log.Error($"The recipe of {key} cannot be learnt: {error.Message}");
        }
    }

    private Msg.Workshop GetWorkshop()
    {
        Workshop workshop = modelPlayer.Workshop;
        // Locked recipes are left out except those of mods, which the client also shows while they
        // are locked.
        IReceipt[] shown = [.. workshop.Receipts.Values.Where(receipt => receipt.Unlocked || receipt.Product is ModProduct)];
        IEnumerable<RarityInfo> rarities = workshop.Rarities.Values;

        return new Msg.Workshop(
            shown.OfType<IDrawing>().Select(Msg.DrawingMessageFactory.Create),
            shown.OfType<IBlueprint>().Select(Msg.BlueprintMessageFactory.Create),
            rarities.Where(info => info.IsUnlocked).Select(info => (int)info.Rarity),
            rarities.Where(info => !info.IsUnlocked).Select(info => new Msg.LockedRarity((int)info.Rarity, info.UnlockLevel)),
            GetBlacksmith(),
            stuffHelper.GetMaxWorkshopLevel(),
            GetWorkshopUpgradeInfo());
    }

    /// <summary>Describes the current level of the workshop, and the price and the benefits of the next level.</summary>
    private Msg.WorkshopUpgradeInfo GetWorkshopUpgradeInfo()
    {
        int level = modelPlayer.Workshop.Level;
        // At the maximum level there is no next step, so the message has no price, designs or
        // blueprints.
        if (level >= stuffHelper.GetMaxWorkshopLevel()) return new() { Level = level, UnlockedRarity = (int)RarityEnum.None };

        int next = level + 1;
        return new Msg.WorkshopUpgradeInfo(
            level,
            GetWorkshopUpgradeUnlockedDrawings(next).Select(Msg.DrawingMessageFactory.Create),
            (int)stuffHelper.GetWorkshopUpgradeUnlockedRarity(next),
            PriceMessageFactory.Create(stuff.GetUpgradeBuildingPrice(BuildingUpgradeType.Workshop, next)),
            GetWorkshopUpgradeFreeBlueprints(next).Select(row => Msg.BlueprintMessageFactory.Create(BlueprintFactory.Create(row, stuff))));
    }

    /// <summary>
    /// Matches this exact level, not lower ones, and leaves out designs that are already unlocked.
    /// UpgradeWorkshop must therefore call it before it learns them.
    /// </summary>
    private IEnumerable<Drawing> GetWorkshopUpgradeUnlockedDrawings(int level) =>
        DrawingFactory.CreateAll(row => row.ForgeLevel == level && !modelPlayer.Workshop.IsReceiptUnlocked(row.Key), stuff, stuffHelper);

    /// <summary>
    /// Used for both the preview and the gifts, so they agree. Known recipes are not left out: the
    /// player gets the blueprint item anyway.
    /// </summary>
    private IEnumerable<CraftItemBlueprintMap> GetWorkshopUpgradeFreeBlueprints(int level) =>
        stuff.Get<CraftItemBlueprintMap>().Where(row => row.ForgeLevel == level);
}
