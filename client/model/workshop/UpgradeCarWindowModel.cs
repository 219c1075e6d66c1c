/*
 * Keeps the selected car upgrade and the current level of each stat, and sends the upgrade request
 * through the workshop model. SetStartData supplies the levels and SetReceipt selects the recipe,
 * which has to happen before Craft. Craft does not change a level itself; UpgradeResponse raises
 * it.
 */
namespace Brassfold.Cinderlot.Model.Workshop;

public interface IUpgradeCarWindowModel
{
    IReadOnlyModelItem<IReceipt?> Receipt { get; }
    IReadOnlyModelItem<bool> CraftingNow { get; }
    IReadOnlyModelItemDictionary<CarStatsEnum, IReadOnlyModelItem<int>> StatLevels { get; }

    /// <summary>Whether this upgrade leads to the next level of its stat.</summary>
    bool IsNextUpgrade(ICarUpgradeProduct upgrade);
    void SetReceipt(IReceipt receipt);
    Task Craft();
    void Close();
}

public interface IUpgradeCarWindowModelInternal
{
    void SetStartData(IReadOnlyDictionary<CarStatsEnum, int> levels);
    void UpgradeResponse(CarStatsEnum statEnum);
}

/// <summary>Upgrades one stat of all cars. Opened from the workshop or from the garage.</summary>
public sealed class UpgradeCarWindowModel(INestedStateMachine windows, IWorkshopModel workshop)
    : IUpgradeCarWindowModel, IUpgradeCarWindowModelInternal
{
    private readonly ModelItemWithoutCheck<IReceipt?> shownReceipt = new(null);
    private readonly ModelItemWithoutCheck<bool> craftingNow = new(false);
    private readonly ModelItemDictionaryOfModelItems<CarStatsEnum, int> statLevels = new();

    public IReadOnlyModelItem<IReceipt?> Receipt => shownReceipt;
    public IReadOnlyModelItem<bool> CraftingNow => craftingNow;
    public IReadOnlyModelItemDictionary<CarStatsEnum, IReadOnlyModelItem<int>> StatLevels => statLevels;

    public void SetStartData(IReadOnlyDictionary<CarStatsEnum, int> levels)
    {
        // Replaces the whole dictionary with new model items, so an item taken from the earlier
        // contents no longer receives updates.
        statLevels.Set(levels.ToDictionary(stat => stat.Key, stat => new ModelItem<int>(stat.Value)));
        craftingNow.Set(false);
    }

    public void UpgradeResponse(CarStatsEnum statEnum) => statLevels[statEnum].Value++;

    /// <summary>
    /// With a stat at level 2, an upgrade to level 3 passes, while levels 2 and 4 do not. A stat
    /// without a known level gives false.
    /// </summary>
    public bool IsNextUpgrade(ICarUpgradeProduct upgrade) =>
        statLevels.TryGetValue(upgrade.UpgradeType, out ModelItem<int>? level) && upgrade.UpgradeLevel == level.Value + 1;

    public void SetReceipt(IReceipt receipt) => shownReceipt.Set(receipt);

    public async Task Craft()
    {
        IReceipt receipt = shownReceipt.Value ?? throw new InvalidOperationException("No upgrade is selected");
        using (BusyFlag.Raise(craftingNow))
        {
            // Closes before awaiting the server, so the window does not wait for the reply.
            // CraftingNow stays raised until the request ends, also when it fails.
            Close();
            await workshop.UpgradeCar(receipt.Key);
        }
    }

    public void Close() => windows.Event(ClosableState.CloseButton);
}
