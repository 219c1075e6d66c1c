using Brassfold.Cinderlot.ViewModel.Items;
using Brassfold.Cinderlot.ViewModel.Stats;

namespace Brassfold.Cinderlot.View.Warehouse;

/// <summary>Lists the nanites of one colour, the lowest rarity first.</summary>
public sealed class NaniteGroupView : BaseBindableBehaviour
{
    private readonly List<(INaniteItemViewModel Nanite, CanvasGroup Cell)> cells = [];

    private TextLabel headerText = null!;
    private CellContentView itemViewTemplate = null!;

    [SetByCode]
    public string GroupKey { get; private set; } = "";

    public NaniteGroupView Show(IGrouping<string, INaniteItemViewModel> nanites)
    {
        NaniteGroupView group = this.Clone();
        group.GroupKey = nanites.Key;
        group.BindText(group.headerText, $"nanite_group_{nanites.Key}");
        foreach (INaniteItemViewModel nanite in nanites.OrderBy(nanite => nanite.Rarity))
            group.cells.Add((nanite, group.itemViewTemplate.Show(nanite).Owner.GetOrAdd<CanvasGroup>()));
        return group;
    }

    /// <summary>
    /// Disables nanites that affect none of these stats, unless the list of stats is empty. Also dims nanites that the player does not
    /// have. Returns the greatest total effect of a single nanite on these stats.
    /// </summary>
    public decimal Filter(IReadOnlyList<StatType> stats)
    {
        decimal max = 0;
        foreach ((INaniteItemViewModel nanite, CanvasGroup cell) in cells)
        {
            IStatViewModel[] wanted =
                [.. nanite.StatContainerViewModel.Stats.OfType<IStatViewModel>().Where(stat => stats.Contains(stat.Type))];
            cell.BlocksHits = stats.Count == 0 || wanted.Length > 0;
            cell.Alpha = !cell.BlocksHits ? 0.25f : nanite.Quantity.Value > 0 ? 1 : 0.5f;
            max = Math.Max(max, wanted.Sum(stat => stat.Value.Value));
        }

        return max;
    }
}
