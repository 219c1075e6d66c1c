/*
 * Ends an arena season for a veteran player and logs him in, so that the season reward and a quest
 * that consumes it are processed together. The test replaces the reward table and the story, then
 * compares the reward window with the balance and the warehouse.
 */
using System.Text.RegularExpressions;
using Brassfold.Cinderlot.Lib.Storage;
using Brassfold.Cinderlot.Model.Reward;
using Brassfold.Cinderlot.Model.Warehouse;
using Brassfold.Cinderlot.Tests.Rules.Story;

namespace Brassfold.Cinderlot.Tests.Play;

public sealed class SeasonRewardTests
{
    private const string Chest = "chest_materials";
    private const string Gift = "give Soft=7 Parts=40 questitem_medkit=1; log thanks; on reach:nowhere";
    private const string Rewards = $"league_rust,Currency,Hard,10\nleague_rust,Currency,VictoryToken,30\nleague_rust,Chest,{Chest},1";

    /// <summary>
    /// The reward adds 30 tokens to the 5 at the start, so an idle quest leaves 35. Taking 4 leaves
    /// 31 and the window still shows 30; taking 12 leaves 23, and the window shows only those 23. A
    /// taken chest is still shown, although the warehouse no longer has it.
    /// </summary>
    [Theory]
    [InlineData("on reach:nowhere", 5, 35, 30, 1)]
    [InlineData($"on VictoryToken>=30; take VictoryToken=4; {Gift}", 5, 31, 30, 1)]
    [InlineData($"on VictoryToken>=30; take VictoryToken=12; {Gift}", 5, 23, 23, 1)] // also takes tokens that belong to the reward
    [InlineData($"on VictoryToken>=30; take VictoryToken=30; {Gift}", 0, 0, null, 1)]
    [InlineData($"on {Chest}>=1; take {Chest}=1; {Gift}", 5, 35, 30, 0)]
    public void If_a_season_reward_arrives_at_the_login_a_quest_can_immediately_take_a_part_of_it(
        string quest, int tokensBefore, int tokensAfter, int? tokensShown, int chests)
    {
        IStuff world = TestWorld.WithStory(
            QuestScript.Project($"on town; {quest}"),
            ("RatingSeasonRewards.csv", table => $"{Regex.Replace(table, "league_rust,.*\n", "").TrimEnd()}\n{Rewards}"));
        using var game = TestClient.Play(
            seed => seed.Veteran().Set(CurrencyEnum.VictoryToken, tokensBefore).Player.Arena.Calibration.Done = true, world);
        // A whole season interval must pass before the login, because the login has to find the
        // season over.
        game.Host.Clock.Advance(game.OnServer.Arena.SeasonTimer.Interval);

        game.LogIn();

        IRewardArgs shown = game.Get<IRewardModel>().CurrentReward.Value!;
        Assert.Equal(Chest, Assert.Single(shown.Items).Key);
        // A missing token entry gives null here, which differs from an entry with the amount 0.
        Assert.Equal(tokensShown, shown.Currency.SingleOrDefault(money => money.Type == CurrencyEnum.VictoryToken)?.Amount);
        Assert.Equal(tokensAfter, game.Get<IPlayerCurrenciesModel>().Currencies[CurrencyEnum.VictoryToken].Value);
        Assert.Equal(chests, game.Get<IWarehouseModel>().Items.Count(item => item.Key == Chest));
        game.AssertSameAfterLogin();
    }
}
