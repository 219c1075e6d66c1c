/*
 * Merges reported recipes, rarities, levels and blacksmith data into the model's observable lists
 * and values. Recipes pass through AddOrReplace, which leaves an entry alone if its terms are the
 * same and then prunes the preview of the next level. Workshop levels pass through SetLevel, which
 * also ends a pending upgrade.
 */
using Brassfold.Cinderlot.Model.Price;
using Brassfold.Cinderlot.Model.Stats;

namespace Brassfold.Cinderlot.Model.Workshop;

// This part applies the changes that the server reports. Unchanged recipes and rarities stay in their lists.
public sealed partial class WorkshopModel
{
    public IEnumerable<Drawing> Drawings => receipts.OfType<Drawing>();

    public IEnumerable<Blueprint> Blueprints => receipts.OfType<Blueprint>();

    public void SetStartData(
        IEnumerable<RarityEnum> unlocked, IEnumerable<KeyValuePair<RarityEnum, int>> locked, WorkshopLevel level, int highestLevel)
    {
        // RarityButtonModel is a record, so Except compares by rarity and not by instance. If the
        // list holds A and B and the new set is B and C, A is removed, C is added and the existing
        // B button stays. The results are copied to arrays first because the list changes during
        // the call.
        RarityButtonModel[] actual = [.. unlocked.Select(rarity => new RarityButtonModel(rarity))];
        lockedRarities.ClearCollection();
        rarities.RemoveRange([.. rarities.Except(actual)]);
        rarities.AddRange([.. actual.Except(rarities)]);
        lockedRarities.AddRange(locked);

        // Must come before SetLevel, which compares the current level with this value.
        maxLevel.Set(highestLevel);
        SetLevel(level);
    }

    public void SetWorkshopUpgradeInfo(WorkshopLevel level)
    {
        SetLevel(level);
        sounds.RaiseEvent(this, AllSounds.Play.Downtown.BuildingUpgrade);
    }

    public void SetReceipts(IReadOnlyList<IReceipt> actual)
    {
        HashSet<(Type, string)> known = [.. actual.Select(IdentityOf)];
        // Runs backwards, so that RemoveAt does not shift entries that are still to be checked.
        for (int index = receipts.Count - 1; index >= 0; index--)
            if (!known.Contains(IdentityOf(receipts[index]))) receipts.RemoveAt(index);

        AddOrReplace(actual);
    }

    public void AddRangeDrawings(IEnumerable<Drawing> drawings) => AddOrReplace(drawings);

    /// <summary>
    /// Matches by type and key, so the argument need not be the instance held in the list.
    /// </summary>
    public void RemoveDrawing(Drawing drawing) =>
        receipts.RemoveRange([.. receipts.Where(existing => IdentityOf(existing) == IdentityOf(drawing))]);

    public void AddRangeBlueprints(IEnumerable<Blueprint> blueprints) => AddOrReplace(blueprints);

    public void AddRarity(RarityEnum rarity)
    {
        var button = new RarityButtonModel(rarity);
        if (rarity == RarityEnum.None || rarities.Contains(button)) return;

        // The locked entry goes before the button is added, so listeners do not see the rarity in
        // both lists at once.
        lockedRarities.RemoveRange([.. lockedRarities.Where(locked => locked.Key == rarity)]);
        rarities.Add(button);
    }

    public void SetBlacksmithLevelProgress(float value) => blacksmithLevelProgress.Set(value);

    public void SetBlacksmith(int level, float levelProgress, bool isMaxLevel, IEnumerable<IStat> bonuses, IStat? nextBonus)
    {
        blacksmithLevel.Set(level);
        isBlacksmithMaxLevel.Set(isMaxLevel);
        blacksmithLevelProgress.Set(levelProgress);
        blacksmithBonuses.Set([.. bonuses]);
        nextBlacksmithBonus.Set(nextBonus);
    }

    /// <summary>
    /// The type is part of the identity, so a drawing and a blueprint with the same key are
    /// separate entries.
    /// </summary>
    private static (Type, string) IdentityOf(IReceipt receipt) => (receipt.GetType(), receipt.Key);

    private static bool HaveSameTerms(IReceipt existing, IReceipt current) =>
        existing.Unlocked.Value == current.Unlocked.Value && existing.ModsAmount == current.ModsAmount
        && PricesOf(existing).SequenceEqual(PricesOf(current));

    /// <summary>
    /// The recipe's own price comes first, then the linked ones in order. Prices 10, 20 and 30
    /// differ from 10, 30 and 20, and also from 10 and 20 alone.
    /// </summary>
    private static IEnumerable<IPrice> PricesOf(IReceipt recipe) => recipe.LinkedReceipts.Prepend(recipe).Select(variant => variant.Price);

    private void AddOrReplace(IEnumerable<IReceipt> arrived)
    {
        foreach (IReceipt current in arrived)
        {
            int index = receipts.Value.FindIndex(existing => IdentityOf(existing) == IdentityOf(current));
            if (index >= 0 && HaveSameTerms(receipts[index], current)) continue;

            // The replacement is appended, so a recipe whose terms changed moves to the end of the
            // list.
            if (index >= 0) receipts.RemoveAt(index);
            receipts.Add(current);
        }

        // A design that is already unlocked is removed from the preview of the next level. The server updates this preview only at login
        // and after an upgrade of the workshop.
        HashSet<string> unlocked = [.. Drawings.Where(drawing => drawing.Unlocked.Value).Select(drawing => drawing.Key)];
        Drawing[] known = [.. upgradeUnlockedReceipts.OfType<Drawing>().Where(promised => unlocked.Contains(promised.Key))];
        if (known.Length > 0) upgradeUnlockedReceipts.RemoveRange(known);
    }

    /// <summary>
    /// Recomputes isMaxLevel, replacing the value that Upgrade may have set early. The pending flag
    /// is lowered last, when the price and the preview already belong to the new level.
    /// </summary>
    private void SetLevel(WorkshopLevel level)
    {
        currentLevel.Set(level.Level);
        isMaxLevel.Set(level.Level == maxLevel);
        upgradeUnlockedReceipts.Set([.. level.NextReceipts]);
        upgradeUnlockedRarity.Set(level.NextRarity);
        upgradePrice.Set(level.UpgradePrice);
        upgradeInProgress.Set(false);
    }
}
