using Brassfold.Cinderlot.Lib.Model.Quests;

namespace Brassfold.Cinderlot.Tests.Rules.Story;

/// <summary>
/// Tests that the player can always continue the first quests. Until they unlock expeditions, he cannot return to the map to earn coins.
/// </summary>
public sealed class DeadEndTests
{
    private const int FirstQuest = 655;

    [Fact]
    public async Task The_story_continues_even_if_the_player_cannot_afford_the_hero_that_a_quest_requires()
    {
        Game game = await Game.StartAsync(World.Town);
        await CompleteDialoguesAsync(game);
        await game.CallAsync(Calls.DismissHero, game.Player.Heroes[0].Id);
        await HireAsync(game);
        await CompleteDialoguesAsync(game);
        Assert.Equal(90, Stage(game));

        await game.CallAsync(Calls.DismissHero, game.Player.Heroes[0].Id);
        await HireAsync(game);
        await CompleteDialoguesAsync(game);

        Assert.Equal(5, game.Player.Heroes.Count);

        await TrainAsync(game);
        Assert.False(game.Player.Downtown.Buildings[BuildingType.Expedition].Locked);
    }

    [Fact]
    public async Task The_story_continues_in_the_town_after_an_evacuation_from_the_tutorial_map()
    {
        Game game = await Game.StartAsync();
        await CompleteDialoguesAsync(game);
        Assert.Equal(40, Stage(game));

        await game.CallAsync(Calls.EvacuateForAds);
        await game.CallAsync(Calls.SetQuestDowntownEntry);
        await CompleteDialoguesAsync(game);

        Assert.False(game.Player.Downtown.Buildings[BuildingType.Bar].Locked);
    }

    private static int Stage(Game game) => game.Player.Quests.Find(FirstQuest)!.Info.Stage;

    private static async Task HireAsync(Game game)
    {
        await game.CallAsync(Calls.ReserveRecruit, new Msg.ReserveRecruitRequest(game.Player.Tavern.Recruits.CurrentObjects.First().Id));
        await game.CallAsync(Calls.BuyHero, new Msg.BuyHeroRequest((int)CurrencyEnum.Soft));
    }

    /// <summary>
    /// Trains the heroes until the player has less than 8,000 experience left. The next quest step requires this if the player does not
    /// have the item from the tutorial. Then returns to the town.
    /// </summary>
    private static async Task TrainAsync(Game game)
    {
        while (game.Balance(CurrencyEnum.Exp) >= 8000)
            await game.CallAsync(Calls.LevelUpHero, game.Player.Heroes.OrderBy(hero => hero.Level).First().Id);

        await game.CallAsync(Calls.SetQuestDowntownEntry);
        await CompleteDialoguesAsync(game);
    }

    /// <summary>Selects the first option in each dialogue until none is open.</summary>
    internal static async Task CompleteDialoguesAsync(Game game)
    {
        while (game.Player.Quests.Select(quest => quest.Info.Dialogue).OfType<DialogueInfo>().FirstOrDefault() is { } dialogue)
            await game.CallAsync(Calls.SetQuestDialogueOption, dialogue.Options[0].Option.LongKey);
    }
}
