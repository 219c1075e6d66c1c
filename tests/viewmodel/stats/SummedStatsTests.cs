using Brassfold.Cinderlot.Model.Creatures.Hero;
using Brassfold.Cinderlot.Model.Items;
using Brassfold.Cinderlot.Model.Stats;
using Brassfold.Cinderlot.ViewModel.Stats;

namespace Cinderlot.Client.ViewModel.Tests.Stats;

public class SummedStatsTests
{
    [Fact]
    public void The_displayed_sum_of_item_stats_is_updated_when_an_item_is_added_or_changed()
    {
        Stat strength = StatFactory.Create(StatType.Strength, 5);
        var slots = new ModelItemDictionary<int, INaniteItem> { { 0, With(strength) } };
        using var sum = new StatsContainersViewModel<StatViewModel>(
            new ItemsStatsProvidersHolder<INaniteItem>(slots), (type, group, value) => new(type, group, value));

        slots.Add(1, With(StatFactory.Create(StatType.Speed, 2), StatFactory.Create(StatType.Strength, 7)));
        strength.SetValue(6);

        Assert.Equal([(StatType.Strength, 13m), (StatType.Speed, 2m)], sum.Stats.Select(row => (row.Type, row.Value.Value)));
    }

    private static NaniteItem With(params Stat[] stats) => new(1, "swarm", "", "", 1, RarityEnum.Common, stats, 1);
}
