namespace Brassfold.Cinderlot.Tests.Rules.Story;

/// <summary>
/// Tests one of five quests that gave experience in their last dialogue in older versions. Now they show the experience as a reward from
/// the start and give it at the end.
/// </summary>
public sealed class ExperienceRewardTests
{
    private const int ShortCut = 5002, Experience = 30_000;

    [Theory]
    [InlineData(27, Experience, Experience)] // the last dialogue has not started, and the reward was announced
    [InlineData(27, 0, Experience)] // the last dialogue has not started, and the old save contains no announced reward
    [InlineData(31, 0, 0)] // the old version has already given the experience, but the last dialogue is still open
    public async Task A_quest_gives_its_experience_only_once_even_if_the_save_is_from_an_older_version(
        ushort node, int announced, int expected)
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
