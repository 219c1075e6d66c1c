namespace Brassfold.Cinderlot.Tests.Rules.Story;

/// <summary>Tests five quests that once gave experience in their last dialogue. Now they announce it as a reward at the start.</summary>
public sealed class ExperienceRewardTests
{
    private const int ShortCut = 5002, Experience = 30_000;

    [Theory]
    [InlineData(27, Experience, Experience)] // before the last dialogue, with an announced reward
    [InlineData(27, 0, Experience)] // the same in an old save, which has no announced reward
    [InlineData(31, 0, 0)] // experience already given, but the dialogue is not finished
    public async Task A_quest_gives_its_experience_once_even_with_an_old_save(ushort node, int announced, int expected)
    {
        Game game = await Game.StartAsync(World.Town);
        await DeadEndTests.CompleteDialoguesAsync(game);
        int before = game.Balance(CurrencyEnum.Exp);

        game.Player.Quests.Force(ShortCut, node);
        if (announced > 0) game.Player.Quests.Find(ShortCut)!.Info.SetAddedRewardCurrencies([new(CurrencyEnum.Exp, announced)]);
        for (int step = 0; step < 20 && game.Player.Quests.Find(ShortCut)!.Info.State != QuestStateEnum.Complete; step++)
        {
            await game.CallAsync(Calls.SetPlayerQuestActivated, ShortCut);
            await DeadEndTests.CompleteDialoguesAsync(game);
        }

        Assert.Equal(expected, game.Balance(CurrencyEnum.Exp) - before);
    }
}
