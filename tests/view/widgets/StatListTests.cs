using Brassfold.Cinderlot.Model.Stats;
using Brassfold.Cinderlot.ViewModel.Stats;
using NSubstitute;

namespace Cinderlot.Client.View.Tests.Widgets;

public sealed class StatListTests
{
    [Fact]
    public void In_a_list_of_stats_fixed_values_come_before_ranges()
    {
        using var test = new TestWindow("StatList", _ => { });
        StatsView list = test.Stage.Views<StatsView>().Single();
        var range = Substitute.For<IRandomStatIntervalViewModel>();
        range.Min.Returns(new ModelItem<decimal>(10));
        range.Max.Returns(new ModelItem<decimal>(35));
        var weaker = new TavernStatViewModel(new Stat(StatType.Strength, StatGroup.Flat, 12)) { Difference = -3 };
        ModelItemList<IStatBaseViewModel> stats = [new StatViewModel(StatType.Health, StatGroup.Flat, 500), weaker];

        list.BindStatIntevals([range]);
        list.BindBaseStats(stats);
        list.BindBaseStats(stats);
        test.Stage.Picture("stats");
        Assert.Equal(["Strength:", "12 3", "Random stat:", "10 - 35"], list.Words());

        stats.Set([new StatViewModel(StatType.Speed, StatGroup.Flat, 7)]);
        test.Stage.RunFrames(2);
        Assert.Equal(["Speed:", "7", "Random stat:", "10 - 35"], list.Words());
    }

    [Theory]
    [InlineData(1.2, 2.8, "1 1")] // 1.6 would round to 2, but the displayed numbers differ by 1
    [InlineData(2.8, 2.1, "2")]
    public void The_difference_between_two_stats_matches_the_displayed_numbers_despite_rounding(double value, double other, string shown)
    {
        using var test = new TestWindow("StatList", _ => { });
        StatsView list = test.Stage.Views<StatsView>().Single();
        var stat = new Stat(StatType.Endurance, StatGroup.Flat, (decimal)value);

        var row = new TavernStatViewModel(stat) { Difference = (decimal)(value - other) };
        list.BindBaseStats(new ModelItemList<IStatBaseViewModel> { row });

        Assert.Equal(shown, list.Words()[1]);
    }
}
