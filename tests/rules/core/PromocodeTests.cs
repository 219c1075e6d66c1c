using Cinderlot.Tests.Support;
using Zelkor.ZelkorLib.Logging;
using static Brassfold.Cinderlot.Model.PromocodeResponseStatus;

namespace Brassfold.Cinderlot.Tests.Rules.Core;

public sealed class PromocodeTests
{
    private static readonly IStuff Stuff = World.With(
        ("PromoCodesKeys.csv", "promo_gift,GIFT,gift,2025-01-01,2099-01-01"),
        ("PromoCodesKeys.csv", "promo_soon,SOON,gift,2098-01-01,2099-01-01"),
        ("PromoCodesKeys.csv", "promo_over,OVER,gift,2025-01-01,2025-02-01"),
        ("PromoCodesRewards.csv", "gift,Currency,Hard,9"));

    [Theory]
    [InlineData("gift", Success, "promo_gift", 9)]
    [InlineData("SOON", NotAvailable, "promo_soon", 0)]
    [InlineData("OVER", Expired, "promo_over", 0)]
    [InlineData("GIFT ", NotExist, "", 0)]
    public async Task Promo_codes_are_not_case_sensitive(string typed, PromocodeResponseStatus status, string key, int hard)
    {
        Game game = await Game.StartAsync(Stuff);

        Msg.ApplyPromocodeResponse response = await ApplyAsync(game, typed);

        Assert.Equal(((int)status, key, hard), (response.ApplyingStatus, response.Promocode, game.Balance(CurrencyEnum.Hard)));
        Assert.Equal(hard, response.AddedReward?.RewardCurrencies[(int)CurrencyEnum.Hard] ?? 0);
    }

    [Theory]
    [InlineData("Gift", AlreadyUsed)]
    [InlineData("NOTLATE", Limit)]
    public async Task A_player_can_use_only_one_promo_code_even_after_a_crash(string second, PromocodeResponseStatus status)
    {
        Game game = await Game.StartAsync(Stuff);
        await ApplyAsync(game, "gift");
        await game.LoginAsync();

        Assert.Equal(((int)status, 9), ((await ApplyAsync(game, second)).ApplyingStatus, game.Balance(CurrencyEnum.Hard)));
    }

    [Fact]
    public async Task A_promo_code_with_an_invalid_reward_is_not_used_up()
    {
        Game game = await Game.StartAsync(World.WithFaulty(
            ("PromoCodesKeys.csv", "promo_gift,GIFT,gift,2025-01-01,2099-01-01"),
            ("PromoCodesKeys.csv", "promo_broken,BROKEN,broken,2025-01-01,2099-01-01"),
            ("PromoCodesRewards.csv", "gift,Currency,Hard,9"),
            ("PromoCodesRewards.csv", "broken,Drawing,design_second_hand_rifle,1")));

        await game.RejectedAsync("Not implemented generation", Calls.ApplyPromocode, "BROKEN");

        Assert.Equal((int)Success, (await ApplyAsync(game, "GIFT")).ApplyingStatus);
    }

    [Fact]
    public async Task The_limit_for_wrong_promo_codes_applies_to_all_IPv6_addresses_of_a_home_network()
    {
        var rules = new ServerSessionFactory();
        await rules.Init(World.Storage, new UserLogger(Tarnel.Logging.LogManager.Dummy.GetLogger("rules")));
        var host = new InMemoryHost(rules);
        for (int guess = 0; guess < 50; guess++) Assert.Equal(NotExist, await GuessAsync($"2001:db8:1:2::{guess}"));

        Assert.Equal(NotAvailable, await GuessAsync("2001:db8:1:2:3:4:5:6"));
        Assert.Equal(NotExist, await GuessAsync("2001:db8:1:3::1"));

        async Task<PromocodeResponseStatus> GuessAsync(string address)
        {
            InMemoryPlayer player = host.AddPlayer();
            player.IpAddress = address;
            InMemoryConnection connection = await host.LoginAsync(player);
            await connection.CallAsync(nameof(Calls.ApplyPromocode), "GUESS");
            var response = connection.Pushed<Msg.ApplyPromocodeResponse>(nameof(Pushes.ApplyPromocodeResponse));
            return (PromocodeResponseStatus)response.ApplyingStatus;
        }
    }

    private static async Task<Msg.ApplyPromocodeResponse> ApplyAsync(Game game, string code)
    {
        await game.CallAsync(Calls.ApplyPromocode, code);
        return game.Pushed(Pushes.ApplyPromocodeResponse);
    }
}
