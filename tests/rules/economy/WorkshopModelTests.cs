namespace Brassfold.Cinderlot.Tests.Rules.Economy;

public sealed class WorkshopModelTests
{
    private readonly StuffHelper helper = new(EconomyTables.Stuff);

    [Theory]
    [InlineData(99, 1, 99, false)]
    [InlineData(100, 2, 0, true)]
    [InlineData(350, 3, 50, true)]
    [InlineData(1000, 4, 400, true)] // the last level keeps all further experience
    public void The_blacksmith_keeps_surplus_experience_after_reaching_a_level(int gained, int level, int experience, bool upgraded)
    {
        var blacksmith = new Blacksmith(level: 1, experience: 0, helper);

        Assert.Equal(upgraded, blacksmith.AddExperience(gained));
        Assert.Equal((level, experience, level == 4), (blacksmith.Level, blacksmith.Experience, blacksmith.IsMaxLevel));
    }

    [Fact]
    public void A_loaded_workshop_keeps_found_drawings_and_raises_events_for_those_of_its_level()
    {
        var events = new IngameEvents();
        List<string> raised = [];
        events.IngameEvent += each => raised.Add($"{each.Key} {((IStringParamEvent)each).Param}");
        Drawing found = DrawingFactory.Create("design_rare", EconomyTables.Stuff, helper);
        found.Unlocked = true;

        var workshop = new Workshop(1, 1, 0, [found], [], [RarityEnum.Common], [], helper, EconomyTables.Stuff, events);

        Assert.Equal(["design_rare", "design_carbine", "tank"], workshop.Receipts.Keys.Where(workshop.IsReceiptUnlocked));
        Assert.Equal(
            ["DrawingUnlocked design_carbine", "RecipeReceived design_carbine", "DrawingUnlocked tank", "RecipeReceived tank"], raised);
    }

    [Fact]
    public void The_history_removes_its_oldest_craft()
    {
        var log = new CraftHistoryLog(capacity: 2, [new CommonItemLogEntry("a"), new CommonItemLogEntry("b"), new CommonItemLogEntry("c")]);

        log.Add(new CommonItemLogEntry("d"));

        Assert.Equal(["b", "d"], log.LogEntries.Select(entry => entry.DrawingKey));
    }
}
