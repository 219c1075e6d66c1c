using Brassfold.Cinderlot.Tests.Rules.Story;
using Cinderlot.Tests.Support;

namespace Brassfold.Cinderlot.Tests.Rules.Places;

public sealed class QuestFightTests
{
    [Theory]
    [InlineData(0, ThreatLevelEnum.Low)]
    [InlineData(3, ThreatLevelEnum.High)]
    public async Task An_ambush_is_one_of_the_locations_squads_of_its_threat_before_the_quests_own_scene(int threat, ThreatLevelEnum level)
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
    public async Task A_quests_battle_is_announced_after_the_map_and_waits_while_the_player_is_in_town()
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
    public async Task A_battle_that_a_quest_wants_during_another_comes_after_it_and_is_not_won_with_it()
    {
        const string Squad = "squad_litter";
        Game game = await EnterAsync($"on picked:1; fight {Squad}");
        await game.FaceAsync(Squad);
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
        await game.CallAsync(Calls.GoOnMap, game.WithEverybody());
        return game;
    }
}
