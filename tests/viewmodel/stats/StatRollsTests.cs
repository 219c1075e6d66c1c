using Brassfold.Cinderlot.Model.Items;
using Brassfold.Cinderlot.Model.Stats;
using Brassfold.Cinderlot.Model.Workshop;
using Brassfold.Cinderlot.ViewModel.ItemInfo;
using Brassfold.Cinderlot.ViewModel.Stats;
using NSubstitute;

namespace Cinderlot.Client.ViewModel.Tests.Stats;

public class StatRollsTests
{
    [Theory]
    [InlineData(StatType.Endurance, "26 - 36")] // 31.5 plus or minus 15 %
    [InlineData(StatType.Speed, "25 - 34")]
    public void The_shown_range_of_a_stat_matches_what_the_workshop_can_produce(StatType stat, string shown)
    {
        var workshop = Substitute.For<IWorkshopModel>();
        workshop.BlacksmithBonuses.Returns(new ModelItemList<IReadOnlyStat> { StatFactory.Create(StatType.Endurance, 0.05m) });
        var database = new AffixesDatabaseModel();
        database.Init([], [], deviation: 0.15m);

        StatInterval range = new StatRolls(database, workshop).RangeOf(new StuffAffix("vest", stat, StatGroup.Flat, RarityEnum.Common, 30));

        Assert.Equal(shown, UITextHelper.StatValueFormatter.Format(new StatIntervalViewModel(range)));
    }
}
