/*
 * Follows heroes through the hospital: waiting during an expedition, treatment against a timer,
 * and release by time, by payment or by an ad. Most tests start from WithPatients, which puts
 * heroes straight into treatment with a chosen remaining time, and then move the game's clock or
 * send a request. They test close to the limits, since a second or a fraction of a minute decides
 * the outcome.
 */
namespace Brassfold.Cinderlot.Tests.Rules;

public class HospitalTests
{
    private static readonly ReviveStruct Revive = World.Stuff.GlobalVariables.Revive;

    [Fact]
    public async Task Healing_starts_after_the_expedition_and_takes_longer_for_heroes_of_higher_levels()
    {
        Game game = await Game.StartAsync(World.Town);
        Hero hero = game.Player.Heroes[0];
        for (int level = 1; level < 4; level++)
            hero.LevelUp();
        game.Player.Heroes.Remove(hero);
        game.Player.Hospital.AddHeroToWaiting(hero);
        StuffHeroStartParam rarity = game.Stuff.Get<StuffHeroStartParam>().Row(hero.Rarity);
        // Three levels gained add three times the bonus time: a base of 10 minutes and a bonus of
        // 2 would give 16.
        var duration = TimeSpan.FromMinutes((double)(rarity.ReviveBaseTime + 3 * rarity.ReviveBonusTime));

        // This day passes while the hero only waits, so it must not shorten the treatment.
        game.Host.Time.Advance(TimeSpan.FromDays(1));
        game.Player.Map.OnMap = false;
        // Ending the expedition a second time must not admit the hero again; Assert.Single below
        // would notice.
        game.Player.Map.OnMap = false;

        await game.LoginAgainAsync(away: duration);
        Assert.Equal(duration.Ticks, Assert.Single(game.Snapshot.Hospital.Heroes).Timer.Interval);
        // When exactly the duration has passed he is still a patient; one second more brings him
        // back.
        await game.LoginAgainAsync(away: TimeSpan.FromSeconds(1));
        Assert.Contains(game.Snapshot.HeroesContainerData.Heroes, healed => healed.Id == hero.Id);
    }

    [Theory]
    [InlineData(99.5)]
    [InlineData(0)]
    public async Task A_player_can_pay_to_heal_a_hero_immediately(double minutesLeft)
    {
        Game game = await WithPatients(minutesLeft);
        // Exactly the price for the remaining time, so a balance of 0 afterwards proves the right
        // charge. The case of 0 minutes shows that a patient whose time is up can still be healed
        // this way.
        game.Set(CurrencyEnum.Hard, SkipPrices.Healing(TimeSpan.FromMinutes(minutesLeft), Revive.BaseReviveCost, Revive.ReviveCostLogBase));
        game.Player.Hospital.HeroesHealing[0].Hero.Health = 1; // an update of the tables may have raised his maximum health

        await game.CallAsync(Calls.HealHero, 1UL);

        Assert.Equal(0, game.Balance(CurrencyEnum.Hard));
        Hero healed = game.Player.FindHero(1);
        Assert.Equal(healed.MaxHealth, healed.Health);
        await game.RejectedAsync("HealForCurrency. cant find hero", Calls.HealHero, 1UL);
    }

    [Fact]
    public async Task All_heroes_can_be_healed_at_once_only_if_the_player_can_pay_for_all_of_them()
    {
        Game game = await WithPatients(100, 10);
        // Enough for the first patient alone. The refusal must leave both in treatment instead of
        // healing as many as the money allows.
        game.Fund(game.Player.Hospital.GetHealCost(game.Player.Hospital.HeroesHealing[0]));
        await game.RejectedAsync("Can not pay", Calls.HealAll);
        Assert.Equal(2, game.Player.Hospital.HeroesHealing.Count);
        game.Set(CurrencyEnum.Hard, 100);

        var healed = await game.CallAsync(Calls.HealAll);

        // One price covers both patients and must equal what has really left the balance.
        Assert.Equal(100 - game.Balance(CurrencyEnum.Hard), Assert.Single(healed.Price.PriceUnits).Amount);
        Assert.Empty(game.Player.Hospital.HeroesHealing);
    }

    [Fact]
    public async Task A_request_for_the_return_of_heroes_returns_only_those_who_are_already_healed()
    {
        Game game = await WithPatients(1, 2);
        // After 119 seconds hero 1 is done, but hero 2 still needs one second.
        game.Host.Time.Advance(TimeSpan.FromSeconds(119));

        // Hero 1 is asked for twice and 77 is unknown; neither may cause an error or a second
        // entry.
        var returned = await game.CallAsync(Calls.ReturnHero, new Msg.CheckForHealedMessage([2, 1, 1, 77]));

        Assert.Equal([1UL], returned.Ids);
    }

    [Fact]
    public async Task An_ad_can_heal_a_hero_only_shortly_before_the_end_of_the_treatment()
    {
        // Six seconds above the threshold is too early, and the refusal must not use up the ad.
        // Exactly at the threshold, as below, is allowed.
        Game tooEarly = await WithPatients(Revive.ReviveAdTreshold + 0.1);
        await tooEarly.RejectedAsync("is not ready for ADS healing", Calls.HealHeroAds, 1UL);
        Assert.True(tooEarly.Player.AdCooldowns.GetHospitalCooldown().IsReady);

        Game game = await WithPatients(Revive.ReviveAdTreshold, 1);
        await game.CallAsync(Calls.HealHeroAds, 1UL);

        Assert.NotEqual(0UL, game.Pushed(Pushes.HealHeroAdsResult).Cooldown.CooldownReadyTime);
        Assert.NotNull(game.Player.Heroes.Find(1));
        await game.RejectedAsync("HealHeroAds timer is not ready yet", Calls.HealHeroAds, 2UL);
    }

    /// <summary>Starts with heroes 1, 2 and so on in the hospital, each with the given number of remaining minutes.</summary>
    private static async Task<Game> WithPatients(params double[] minutesLeft)
    {
        Game game = await Game.StartAsync(World.Town);
        foreach (double minutes in minutesLeft)
        {
            // Index 0 is right in each round because the hero just admitted is then removed and
            // the next one moves up.
            game.Player.Hospital.AddHeroFromSave(game.Player.Heroes[0], new TimerInterval(game.Host.Time, TimeSpan.FromMinutes(minutes)));
            game.Player.Heroes.RemoveAt(0);
        }

        return game;
    }
}
