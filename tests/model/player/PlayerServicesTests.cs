using Brassfold.Cinderlot.Model.Tutorial;
using Brassfold.Common.Model.Settings;
using Cinderlot.Engine.Platform;
using Microsoft.Extensions.Time.Testing;
using NSubstitute;

namespace Cinderlot.Client.Model.Tests.Player;

public class PlayerServicesTests
{
    [Fact]
    public void Lines_without_a_word_in_a_name_list_are_ignored()
    {
        var names = new PlayerNameConfigModel();
        names.SetNames("Name\r\nAlpha\r\n");
        names.SetForbiddens("Word\r\n_\r\nDarn\r\n");

        Assert.All(Enumerable.Range(0, 20), _ => Assert.Equal("alpha", names.GetRandomName()));
        Assert.True(names.IsHaveForbiddenWords("darnell"));
        Assert.False(names.IsHaveForbiddenWords("Darnell"));
        Assert.False(names.IsHaveForbiddenWords("alpha"));
    }

    [Theory]
    [InlineData(PlatformKind.Android, false, 0, 0, "market://details?id=")]
    [InlineData(PlatformKind.Android, false, 2, 71, null)]
    [InlineData(PlatformKind.Android, false, 2, 72, "market://details?id=")]
    [InlineData(PlatformKind.Android, false, 5, 167, null)]
    [InlineData(PlatformKind.Desktop, false, 0, 0, null)]
    [InlineData(PlatformKind.Desktop, true, 0, 0, "https://example.com/game")]
    public void The_player_is_asked_to_rate_the_game_at_increasing_intervals_if_it_has_a_store_page(
        PlatformKind platform, bool hasPage, int shown, int hoursAgo, string? address)
    {
        using var stage = new Stage();
        var clock = new FakeTimeProvider();
        var tutorial = Substitute.For<ITutorialModel>();
        tutorial.IsRateUsWindowAvailable.Returns(true);
        var device = new HeadlessDevice { Platform = platform };
        var page = new GamePage(device, new ClientSettings { GamePage = hasPage ? new Uri("https://example.com/game") : null });
        var rateUs = new RateUsModel(tutorial, new ClientSettingsStorage(), page, clock);

        for (int times = 0; times < shown; times++) rateUs.ShowingDone();
        clock.Advance(TimeSpan.FromHours(hoursAgo));

        Assert.Equal(address is not null, rateUs.ShowingRequire());
        if (address is null) return;

        rateUs.RateUsButtonClicked();
        Assert.Equal([address], device.OpenedUrls);
        clock.Advance(TimeSpan.FromDays(99));
        Assert.False(rateUs.ShowingRequire());
    }
}
