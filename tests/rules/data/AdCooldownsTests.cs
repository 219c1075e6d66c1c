using Brassfold.Cinderlot.Lib.Remoting.Messages;
using Microsoft.Extensions.Time.Testing;

namespace Brassfold.Cinderlot.Tests.Rules.Data;

public sealed class AdCooldownsTests : IAsyncLifetime
{
    private static readonly DateTime Noon = new(2031, 3, 4, 12, 0, 0, DateTimeKind.Utc);

    private readonly FakeTimeProvider time = new(Noon);
    private Stuff stuff = null!;
    private AdCooldowns ads = null!;

    public async Task InitializeAsync()
    {
        stuff = await new SampleTables().LoadAsync();
        ads = AdCooldownsFactory.Create(stuff, time);
    }

    public Task DisposeAsync() => Task.CompletedTask;

    [Fact]
    public void An_ad_that_has_reached_its_daily_limit_is_blocked_until_midnight_even_after_a_login()
    {
        WatchEveryHour(ads.GetShopRefresh(), times: 3);
        LogInAgain();
        AdCooldown shop = ads.GetShopRefresh();
        Assert.Equal((ulong)Noon.AddHours(12).Ticks, Response(shop).CooldownReadyTime);

        time.Advance(TimeSpan.FromHours(10));
        Assert.Equal(0ul, Response(shop).CooldownReadyTime);
        shop.SetAdViewed();
        Assert.Equal((1, true, false), (shop.Count, shop.OnCooldown, shop.OnLimit));
    }

    [Fact]
    public void Ads_without_a_daily_limit_are_never_blocked_until_midnight()
    {
        ads.GetHospitalCooldown().SetAdViewed();

        Assert.False(ads.GetHospitalCooldown().OnLimit);
    }

    [Theory]
    [InlineData(1, 0)]
    [InlineData(2, 30)]
    [InlineData(4, 120)]
    public void The_cooldown_that_all_ads_share_grows_with_the_number_of_watched_ads(int views, int minutes)
    {
        WatchEveryHour(ads.GetHospitalCooldown(), views - 1);
        ads.GetShopRefresh().SetAdViewed();
        LogInAgain();

        Assert.Equal(TimeSpan.FromMinutes(minutes), ads.GetGlobal().GetLongestCooldown().TimeLeft);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Ads_that_were_watched_yesterday_are_not_counted_today(bool logsInAgain)
    {
        WatchEveryHour(ads.GetHospitalCooldown(), times: 4);
        time.Advance(TimeSpan.FromDays(1));
        if (logsInAgain) LogInAgain();

        ads.GetShopRefresh().SetAdViewed();
        Assert.Equal(1, ads.GetGlobal().Count);

        ads.GetHospitalCooldown().SetAdViewed();
        Assert.Equal(2, ads.GetGlobal().Count);
    }

    [Fact]
    public void A_saved_ad_placement_that_is_not_in_the_table_is_rejected()
    {
        var error = Assert.Throws<InvalidOperationException>(() => AdCooldownsFactory.Create([new("gone", 0, 1)], [], stuff, time));

        Assert.EndsWith("from save doesn't represented in stuff", error.Message);
    }

    private void WatchEveryHour(AdCooldown placement, int times)
    {
        for (int view = 0; view < times; view++)
        {
            Assert.True(placement.IsReady);
            placement.SetAdViewed();
            time.Advance(TimeSpan.FromHours(1));
        }
    }

    private void LogInAgain() =>
        ads = AdCooldownsFactory.Create(AdCooldownsFactory.GetSave(ads), AdCooldownsFactory.GetSaveGlobal(ads), stuff, time);

    private AdCooldownResponse Response(AdCooldown placement) =>
        AdCooldownsFactory.GetAdCooldown(placement, ads.GetGlobal().GetLongestCooldown());
}
