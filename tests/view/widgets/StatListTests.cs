using Brassfold.Cinderlot.Model.Stats;
using Brassfold.Cinderlot.ViewModel.Stats;
using NSubstitute;

namespace Cinderlot.Client.View.Tests.Widgets;

public sealed class StatListTests
{
    [Fact]
    public void Stats_stand_before_ranges_and_follow_their_list_but_derived_ones_have_no_row()
    {
        using var bench = new WindowBench("StatList", _ => { });
        StatsView list = bench.Stage.Views<StatsView>().Single();
        var range = Substitute.For<IRandomStatIntervalViewModel>();
        range.Min.Returns(new ModelItem<decimal>(10));
        range.Max.Returns(new ModelItem<decimal>(35));
        var weaker = new TavernStatViewModel(new Stat(StatType.Strength, StatGroup.Flat, 12)) { Difference = -3 };
        ModelItemList<IStatBaseViewModel> stats = [new StatViewModel(StatType.Health, StatGroup.Flat, 500), weaker];

        list.BindStatIntevals([range]);
        list.BindBaseStats(stats);
        list.BindBaseStats(stats);
        bench.Stage.Picture("stats");
        Assert.Equal(["Strength:", "12 3", "Random stat", "10 - 35"], list.Words());

        stats.Set([new StatViewModel(StatType.Speed, StatGroup.Flat, 7)]);
        bench.Stage.RunFrames(2);
        Assert.Equal(["Speed:", "7", "Random stat", "10 - 35"], list.Words());
    }
}
