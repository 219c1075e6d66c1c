using Brassfold.Cinderlot.ViewModel.Stats;

namespace Brassfold.Cinderlot.View;

/// <summary>Lists the stats of an item or a hero, followed by the ranges of stats that are not determined yet.</summary>
public sealed class StatsView : BaseBindableBehaviour
{
    // The list does not contain these stats, because they are calculated from the other ones.
    private static readonly StatType[] Unlisted =
        [StatType.Health, StatType.PhysicalDamageTaken, StatType.ThermicalDamageTaken, StatType.ChemicalDamageTaken, StatType.ActionCost];

    private readonly List<StatView> statViews = [];
    private readonly List<StatIntervalQView> statIntervalViews = [];

    private StatView statViewTemplate = null!;
    private StatIntervalQView statIntervalViewTemplate = null!;

    public bool IsEmpty => statViews.Count + statIntervalViews.Count == 0;

    public void BindBaseStats(IStatsContainerViewModel container) => BindBaseStats(container.Stats);

    public void BindBaseStats(IReadOnlyModelItemList<IStatBaseViewModel> stats)
    {
        Unbind();
        BindToChangeCollection(stats, ShowStats, invokeOnStart: false);
        ShowStats(stats);
    }

    /// <summary>
    /// Updates all values. Call this after the differences to the equipped item have changed, because the list does not follow them.
    /// </summary>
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
