/*
 * Checks the economy models directly, without a running game: experience of the blacksmith,
 * drawings of a loaded workshop and the bounded craft history. Each test builds its model from the
 * shared economy tables, makes one change at most and compares the visible state.
 */
namespace Brassfold.Cinderlot.Tests.Rules.Economy;

public sealed class WorkshopModelTests
{
    private readonly StuffHelper helper = new(EconomyTables.Stuff);

    /// <summary>
    /// The rows imply costs of 100, 200 and 300 experience for the first three levels: 350 - 100 -
    /// 200 leaves 50 at level 3, and 1000 - 600 leaves 400 at level 4.
    /// </summary>
    [Theory]
    [InlineData(99, 1, 99, false)]
    [InlineData(100, 2, 0, true)]
    [InlineData(350, 3, 50, true)]
    [InlineData(1000, 4, 400, true)] // the last level keeps all further experience
    public void Surplus_experience_of_the_blacksmith_counts_towards_the_next_level(
        int gained, int level, int experience, bool upgraded)
    {
        var blacksmith = new Blacksmith(level: 1, experience: 0, helper);

        Assert.Equal(upgraded, blacksmith.AddExperience(gained));
        Assert.Equal((level, experience, level == 4), (blacksmith.Level, blacksmith.Experience, blacksmith.IsMaxLevel));
    }

    [Fact]
    public void A_loaded_workshop_keeps_found_drawings_and_unlocks_the_drawings_of_its_level()
    {
        var events = new IngameEvents();
        List<string> raised = [];
        events.IngameEvent += each => raised.Add($"{each.Key} {((IStringParamEvent)each).Param}");
        Drawing found = DrawingFactory.Create("design_rare", EconomyTables.Stuff, helper);
        found.Unlocked = true;

        var workshop = new Workshop(1, 1, 0, [found], [], [RarityEnum.Common], [], helper, EconomyTables.Stuff, events);

        // The drawing that was already unlocked stays first and raises no event.
        Assert.Equal(["design_rare", "design_carbine", "tank"], workshop.Receipts.Keys.Where(workshop.IsReceiptUnlocked));
        Assert.Equal(
            ["DrawingUnlocked design_carbine", "RecipeReceived design_carbine", "DrawingUnlocked tank", "RecipeReceived tank"], raised);
    }

    [Fact]
    public void A_new_entry_removes_the_oldest_one_if_the_craft_history_is_full()
    {
        // Three entries exceed the capacity: c is dropped on loading, then d pushes out a.
        var log = new CraftHistoryLog(capacity: 2, [new CommonItemLogEntry("a"), new CommonItemLogEntry("b"), new CommonItemLogEntry("c")]);

        log.Add(new CommonItemLogEntry("d"));

        Assert.Equal(["b", "d"], log.LogEntries.Select(entry => entry.DrawingKey));
    }
}
