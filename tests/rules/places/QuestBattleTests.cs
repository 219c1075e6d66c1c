using Brassfold.Cinderlot.Tests.Rules.Story;
using Cinderlot.Tests.Support;

namespace Brassfold.Cinderlot.Tests.Rules.Places;

public sealed class QuestBattleTests
{
    [Theory]
    [InlineData(0, ThreatLevelEnum.Low)]
    [InlineData(3, ThreatLevelEnum.High)]
    public async Task An_ambush_in_a_quest_uses_a_squad_of_the_location_and_the_background_of_the_quest(int threat, ThreatLevelEnum level)
    {
        Game game = await EnterAsync($"ambush {threat}");

        await game.CallAsync(Calls.StartQuestFight);

        MonsterChip opponent = game.Player.Battle.Monster!;
        Assert.Contains(
            game.Stuff.Get<DungeonMobSquadsTable>().WithKey(Sketch.Location),
            row => row.SquadKey == opponent.Key && row.ThreatLevel == level);
        var start = await game.CallAsync(Calls.StartMapBattle, game.Car.ReservedHeroes.GetPower());
        Assert.Equal((true, "night"), (start.Success, start.BackgroundKey));
    }

    [Fact]
    public async Task A_quest_battle_can_be_started_only_on_the_map()
    {
        string squad = World.Stuff.Get<DungeonMobSquadsTable>().Row("location_craterlake").SquadKey;
        Game game = await EnterAsync($"fight {squad}");
        Assert.Equal([nameof(Pushes.GoOnMapResult), nameof(Pushes.UpdateQuests)], game.PushNames.Take(2));

        await game.CallAsync(Calls.StartQuestFight);
        Assert.Equal(squad, game.Player.Battle.Monster?.Key);

        await game.CallAsync(Calls.EvacuateForAds);
        await game.CallAsync(Calls.StartQuestFight);
        Assert.Null(game.Player.Battle.Monster);
    }

    [Fact]
    public async Task A_quest_battle_that_becomes_due_during_another_battle_starts_after_that_battle()
    {
        const string Squad = "squad_litter";
        Game game = await EnterAsync($"on picked:1; fight {Squad}");
        await game.MeetSquadAsync(Squad);
        await game.StartMapBattleAsync();

        await game.CallAsync(Calls.SetPlayerQuestActivated, 1);
        BotBattle battle = await game.ResumeBattleAsync();
        Assert.Null(game.Player.Quests.GetBattleInfo());

        await game.CallAsync(Calls.BattleEnd, await game.FightAsync(battle, win: true));
        Assert.True(game.Pushed(Pushes.UpdateQuests).Quests.Single().InBattle);
    }

    private static async Task<Game> EnterAsync(string battle)
    {
        Game game = await Trips.InTownAsync(World.WithStory(
            QuestScript.Project($"on enter:{Sketch.Location}; {battle}; on win; exit"),
            ("ABTesting.csv", World.StartInTown)));
        await game.CallAsync(Calls.GoOnMap, game.CreateGoOnMapRequest());
        return game;
    }
}
