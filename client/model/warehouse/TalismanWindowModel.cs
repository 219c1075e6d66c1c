using Brassfold.Cinderlot.Model.Client;
using Brassfold.Cinderlot.Model.Fsm;
using Brassfold.Cinderlot.Model.Fsm.Warehouse;
using Brassfold.Cinderlot.Model.Items;

namespace Brassfold.Cinderlot.Model.Warehouse;

/// <inheritdoc cref="ITalismanWindowModel"/>
public sealed class TalismanWindowModel(INestedStateMachine windows, IClient client, IAccessibilityStatesModel gate)
    : ITalismanWindowModel, ITalismanWindowModelInternal
{
    // Notifies its listeners on every call of Set, so that the window resets its list when it opens again for the same talisman.
    private readonly ModelItemWithoutCheck<ITalismanItem?> currentTalisman = new(null);
    private readonly ModelItemWithoutCheck<InventoryItemEnum> tab = new(InventoryItemEnum.Equipment);
    private readonly PendingRequest upgradeInProcess = new(client);
    private readonly ModelItem<bool> animationInProgress = new(false);
    private TalismanLocation location;
    private ulong heroId;
    private IReadOnlyList<ulong> sacrificed = [];

    public IReadOnlyCollection<IRarityLevelsStuff> TalismanLevelsStuffs { get; private set; } = [];
    public IReadOnlyList<TalismanUpgradeExp> TalismansUpgradeExp { get; private set; } = [];
    public float TalismanExpPenalty { get; private set; }
    public IReadOnlyModelItem<ITalismanItem?> CurrentTalisman => currentTalisman;
    public IReadOnlyModelItem<InventoryItemEnum> Tab => tab;
    public IReadOnlyModelItem<bool> UpgradeInProcess => upgradeInProcess;
    public IReadOnlyModelItem<bool> AnimationInProgress => animationInProgress;

    public void InitializeLevelsStuff(IEnumerable<IRarityLevelsStuff> levels) => TalismanLevelsStuffs = [.. levels];

    public void SetStartData(IEnumerable<TalismanUpgradeExp> experience, float penalty)
    {
        TalismansUpgradeExp = [.. experience];
        TalismanExpPenalty = penalty;
        UpgradeTalismanDone();
    }

    public LevelContainer GetLevels(ITalismanItem talisman)
    {
        if (!talisman.LevelContainer.Initialized)
            talisman.LevelContainer.Init(new RarityLevelsStuff(TalismanLevelsStuffs, talisman.Rarity));
        return talisman.LevelContainer;
    }

    public int GetPoints(IItem sacrifice) => sacrifice switch
    {
        IEquipmentItem => ExperienceOf(sacrifice).EquipBaseExperience,
        ITalismanItem talisman => TalismanSacrifice.PointsOf(
            ExperienceOf(talisman).TalismanBaseExperience, TalismanExpPenalty, GetLevels(talisman).TotalPoints),
        _ => 0,
    };

    public bool IsSacrificed(ulong itemId) => sacrificed.Contains(itemId);

    public void SetTalisman(IItem? talisman, TalismanLocation location, ulong heroId)
    {
        this.location = location;
        this.heroId = heroId;
        currentTalisman.Set(talisman as ITalismanItem);
    }

    public void ToUpgradeTalisman()
    {
        ShowEquipment();
        windows.Event(ItemInfoState.ShowTalismanInfo);
    }

    public void ShowEquipment() => tab.Set(InventoryItemEnum.Equipment);

    public void ShowTalismans() => tab.Set(InventoryItemEnum.Talisman);

    public void UpgradeTalisman(IReadOnlyList<ulong> sacrifices) =>
        client.Session.UpgradeTalisman(BeginUpgrade(sacrifices), heroId, location, sacrifices);

    public void TutorialUpgradeTalisman(IReadOnlyList<ulong> sacrifices) =>
        client.Session.TutorialUpgradeTalisman(BeginUpgrade(sacrifices), heroId, location, sacrifices);

    public void UpgradeTalismanDone()
    {
        sacrificed = [];
        upgradeInProcess.Set(false);
    }

    public void AnimationDone()
    {
        StopAnimation();
        TryOpenAddedStatsWindow();
    }

    public void StopAnimation() => animationInProgress.Set(false);

    /// <summary>
    /// Shows the new stats of a talisman as soon as the current window allows this. The player may have opened another window while the
    /// request was running.
    /// </summary>
    public void TryOpenAddedStatsWindow()
    {
        if (!animationInProgress) gate.TryOpen();
    }

    private TalismanUpgradeExp ExperienceOf(IItem item) => TalismansUpgradeExp.First(row => row.Rarity == item.Rarity);

    private ulong BeginUpgrade(IReadOnlyList<ulong> sacrifices)
    {
        ITalismanItem talisman = currentTalisman.Value ?? throw new InvalidOperationException("No talisman is selected");
        sacrificed = sacrifices;
        upgradeInProcess.Set(true);
        animationInProgress.Set(true);
        return talisman.Id;
    }
}
