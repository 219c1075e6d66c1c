using Brassfold.Cinderlot.Lib.Model.Subscriptions;

namespace Brassfold.Cinderlot.Tests.Rules;

public sealed class SubscriptionTests
{
    private const string Key = "subscription_soup";
    private const string NotDue = $"[SubscriptionCollection] subscription `{Key}` not found";

    private static readonly IReadOnlyList<SubscriptionContent> Days = World.Town.Get<SubscriptionContent>().WithKey(Key);

    [Fact]
    public async Task A_subscription_gives_one_reward_per_day_and_missed_rewards_are_lost()
    {
        Game game = await SubscribeAsync();

        Assert.Equal(1, await ClaimAsync(game));
        await game.RejectedAsync(NotDue, Calls.ConfirmSubscriptionRewards, new Msg.ConfirmSubscriptionResponse(Key, 0));
        // The client's clock may be slightly ahead, so the next reward is due a few seconds early.
        game.Host.Time.Advance(TimeSpan.FromDays(1) - TimeSpan.FromSeconds(3));
        Assert.Equal(2, await ClaimAsync(game));

        await game.LoginAgainAsync(away: TimeSpan.FromDays(3.1));
        Assert.Equal(3, game.Snapshot.Subscriptions.Single().LastReceivedRewardIndex);
        Assert.Equal(5, await ClaimAsync(game));
        Assert.Equal(Days[0].RewardAmount + Days[1].RewardAmount + Days[4].RewardAmount, game.Balance(CurrencyEnum.Hard));
    }

    [Fact]
    public async Task A_subscription_starts_with_its_first_reward_and_ends_after_its_last_day()
    {
        Game game = await SubscribeAsync();

        await game.LoginAgainAsync(away: TimeSpan.FromDays(100));
        Assert.Equal(-1, game.Snapshot.Subscriptions.Single().LastReceivedRewardIndex);
        Assert.Equal(1, await ClaimAsync(game));

        await game.LoginAgainAsync(away: TimeSpan.FromDays(Days.Count - 1, hours: 1));
        Assert.Equal(Days.Count, await ClaimAsync(game));
        game.Host.Time.Advance(TimeSpan.FromDays(1));
        Assert.Null(await ClaimAsync(game));

        await game.LoginAgainAsync();
        Assert.Empty(game.Snapshot.Subscriptions);
    }

    [Fact]
    public async Task An_expired_subscription_does_not_block_the_next_one()
    {
        Game game = await SubscribeAsync();
        await ClaimAsync(game);
        game.Player.SubscriptionCollection.AddActiveSubscription(Key);

        game.Host.Time.Advance(TimeSpan.FromDays(Days.Count, hours: 1));

        Assert.Equal(1, await ClaimAsync(game));
        Assert.Null(await ClaimAsync(game));
    }

    [Fact]
    public async Task A_subscription_day_can_give_currencies_and_resources()
    {
        Game game = await Game.StartAsync(World.Town);
        game.Set(CurrencyEnum.Hard, 1);
        game.Set(ResourceEnum.Scrap, 1);
        RewardInfo[] day = [new(1, "Currency", "Hard", 5), new(1, "Resources", "Scrap", 7), new(1, "Resources", "Scrap", 2)];

        new Reward(day).ApplyRewards(game.Player.Currencies, game.Player.ResourcesHolder);

        Assert.Equal((6, 10f), (game.Balance(CurrencyEnum.Hard), game.Store(ResourceEnum.Scrap).Amount));
    }

    [Theory]
    [InlineData(-7, 7)]
    [InlineData(-1000, 25)]
    [InlineData(1000, 0)]
    public async Task The_client_can_report_a_start_of_the_day_at_most_25_hours_ago_and_not_in_the_future(
        int sentHours, int expectedHoursAgo)
    {
        Game game = await SubscribeAsync();
        var request = new Msg.ConfirmSubscriptionResponse(Key, game.Host.Time.GetUtcNow().AddHours(sentHours).UtcTicks);

        var response = await game.CallAsync(Calls.ConfirmSubscriptionRewards, request);

        Assert.Equal(TimeSpan.FromHours(expectedHoursAgo).Ticks, response.TimerMessage.IntervalFromLastTime);
    }

    private static async Task<Game> SubscribeAsync()
    {
        Game game = await Game.StartAsync(World.Town);
        ShopSpecialOffersKeys card = game.Stuff.Get<ShopSpecialOffersKeys>().Row("offer_soup_card");

        Msg.ConsumeOfferResultMessage delivered = game.Deliver(game.Player.Shop.TryAddSpecialOffer(card, game.Player)!.Id);

        Assert.Equal(Days.Count, delivered.AddedSubscriptions.Single().SubscriptionRewards.Count);
        Assert.Equal((Key, 0), (delivered.FakeItems.Single().Key, game.Held(Key)));
        return game;
    }

    /// <summary>
    /// Claims the subscription's reward and returns the number of the day for which it was given, or null if no reward was due.
    /// </summary>
    private static async Task<int?> ClaimAsync(Game game)
    {
        var request = new Msg.ConfirmSubscriptionResponse(Key, game.Host.Time.GetUtcNow().UtcTicks);
        var response = await game.CallAsync(Calls.ConfirmSubscriptionRewards, request);
        return response.SubscriptionRewards.SingleOrDefault()?.Index;
    }
}
