using Brassfold.Cinderlot.Lib.Model.Quests;

namespace Brassfold.Cinderlot.Tests.Rules.Story;

/// <summary>The experience of five errands was once given during their last talk. Now it is promised at their beginning.</summary>
public sealed class ErrandPayTests
{
    private const int ShortCut = 5002, Experience = 30_000;

    [Theory]
    [InlineData(27, Experience, Experience)] // on the way to be paid, as it was promised
    [InlineData(27, 0, Experience)] // the same in an old record, which holds no promise
    [InlineData(31, 0, 0)] // paid before, but still talking
    public async Task An_errand_pays_its_experience_once_wherever_an_old_record_stands(ushort node, int promised, int due)
    {
        Game game = await Game.StartAsync(World.Town);
        await TalkAsync(game);
        int before = game.Balance(CurrencyEnum.Exp);

        game.Player.Quests.Force(ShortCut, node);
        if (promised > 0) game.Player.Quests.Find(ShortCut)!.Info.SetAddedRewardCurrencies([new(CurrencyEnum.Exp, promised)]);
        for (int step = 0; step < 20 && game.Player.Quests.Find(ShortCut)!.Info.State != QuestStateEnum.Complete; step++)
        {
            await game.CallAsync(Calls.SetPlayerQuestActivated, ShortCut);
            await TalkAsync(game);
        }

        Assert.Equal(due, game.Balance(CurrencyEnum.Exp) - before);
    }

    private static async Task TalkAsync(Game game)
    {
        while (game.Player.Quests.Select(quest => quest.Info.Dialogue).OfType<DialogueInfo>().FirstOrDefault() is { } talk)
            await game.CallAsync(Calls.SetQuestDialogueOption, talk.Options[0].Option.LongKey);
    }
}
