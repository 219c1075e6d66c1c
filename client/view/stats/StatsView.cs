using Brassfold.Cinderlot.ViewModel.Stats;

namespace Brassfold.Cinderlot.View;

/// <summary>A list of an item's stats, followed by its ranges.</summary>
public sealed class StatsView : BaseBindableBehaviour
{
    // These follow from the other stats.
    private static readonly StatType[] Unlisted =
        [StatType.Health, StatType.PhysicalDamageTaken, StatType.ThermicalDamageTaken, StatType.ChemicalDamageTaken, StatType.ActionCost];

    private readonly List<StatView> statViews = [];
    private readonly List<StatIntervalQView> statIntervalViews = [];

    private StatView statViewTemplate = null!;
    private StatIntervalQView statIntervalViewTemplate = null!;

    /// <summary>Whether there is no row to show.</summary>
    public bool IsEmpty => statViews.Count + statIntervalViews.Count == 0;

    public void BindBaseStats(IStatsContainerViewModel container) => BindBaseStats(container.Stats);

    public void BindBaseStats(IReadOnlyModelItemList<IStatBaseViewModel> stats)
    {
        Unbind();
        BindToChangeCollection(stats, ShowStats, invokeOnStart: false);
        ShowStats(stats);
    }

    /// <summary>For differences, which are plain values that nothing announces.</summary>
    public void ShowValues() => statViews.ForEach(row => row.ShowValue());

    public void UnbindBaseStats()
    {
        Unbind();
        statViews.DestroyAll();
    }

    public void BindStatIntevals(IEnumerable<IStatIntervalBaseViewModel> intervals)
    {
        UnbindStatIntervals();
        statIntervalViews.AddRange(intervals.Select(interval => statIntervalViewTemplate.Clone(row => row.Initialize(interval))));
    }

    public void UnbindStatIntervals() => statIntervalViews.DestroyAll();

    public void Enable() => Owner.SetActive(true);

    public void Disable() => Owner.SetActive(false);

    private void ShowStats(IEnumerable<IStatBaseViewModel> stats)
    {
        statViews.DestroyAll();
        foreach (IStatBaseViewModel stat in stats)
        {
            if (stat is IStatViewModel typed && Unlisted.Contains(typed.Type)) continue;

            StatView row = statViewTemplate.Clone();
            row.Transform.SiblingIndex = statViewTemplate.Transform.SiblingIndex;
            row.Initialize(stat);
            statViews.Add(row);
        }
    }
}
