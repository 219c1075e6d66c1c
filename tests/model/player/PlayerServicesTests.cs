using Brassfold.Cinderlot.Model.Tutorial;
using Cinderlot.Engine.Platform;
using Microsoft.Extensions.Time.Testing;
using NSubstitute;

namespace Cinderlot.Client.Model.Tests.Player;

public class PlayerServicesTests
{
    [Fact]
    public void The_line_break_at_the_end_of_a_list_is_neither_a_name_nor_a_forbidden_word()
    {
        var names = new PlayerNameConfigModel();
        names.SetNames("Name\r\nAlpha\r\n");
        names.SetForbiddens("Word\r\nDarn\r\n");

        Assert.All(Enumerable.Range(0, 20), _ => Assert.Equal("alpha", names.GetRandomName()));
        Assert.True(names.IsHaveForbiddenWords("darnell"));
        Assert.False(names.IsHaveForbiddenWords("alpha"));
    }

    [Theory]
    [InlineData(PlatformKind.Android, 0, 0, true)]
    [InlineData(PlatformKind.Android, 2, 71, false)]
    [InlineData(PlatformKind.Android, 2, 72, true)]
    [InlineData(PlatformKind.Android, 5, 167, false)]
    [InlineData(PlatformKind.Desktop, 0, 0, false)]
    public void A_rating_is_asked_for_at_growing_intervals_where_there_is_a_store(PlatformKind platform, int shown, int hoursAgo, bool due)
    {
        using var stage = new Stage();
        var clock = new FakeTimeProvider();
        var tutorial = Substitute.For<ITutorialModel>();
        tutorial.IsRateUsWindowAvailable.Returns(true);
        var rateUs = new RateUsModel(tutorial, new ClientSettingsStorage(), new HeadlessDevice { Platform = platform }, clock);

        for (int times = 0; times < shown; times++) rateUs.ShowingDone();
        clock.Advance(TimeSpan.FromHours(hoursAgo));

        Assert.Equal(due, rateUs.ShowingRequire());
    }
}
