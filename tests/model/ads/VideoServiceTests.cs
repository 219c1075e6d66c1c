using NSubstitute;

namespace Cinderlot.Client.Model.Tests.Ads;

public sealed class VideoServiceTests : IDisposable
{
    private readonly Stage stage = new();
    private readonly IVideoSdk sdk = Substitute.For<IVideoSdk>();
    private readonly IApplicationPauseHandler pauseHandler = Substitute.For<IApplicationPauseHandler>();
    private readonly OxmireAds ads;

    public VideoServiceTests()
    {
        ads = new OxmireAds(sdk, pauseHandler);
        sdk.IsReady.Returns(_ => ads.IsVideoAvailable);
        ads.Init(userConcent: true);
        ads.Init(userConcent: false);
        sdk.Received(1).Initialize("0", true);
    }

    public void Dispose() => stage.Dispose();

    [Fact]
    public void A_load_that_fails_is_repeated_later_each_time_but_at_least_every_64_seconds()
    {
        sdk.Initialized += Raise.Event<Action<bool>>(true);

        int[] delays = [.. Enumerable.Range(0, 7).Select(_ => FailAndWait())];
        Assert.Equal([2, 4, 8, 16, 32, 64, 64], delays);

        sdk.Loaded += Raise.Event<Action>();
        Assert.True(ads.IsVideoAvailable);
        Assert.Equal(2, FailAndWait());
    }

    [Theory]
    [InlineData("reward", "True", false)]
    [InlineData("left", "", true)] // nobody is told, but the next video is loaded
    [InlineData("failure", "False torn", false)]
    public void Only_who_has_earned_it_gets_his_reward(string end, string answer, bool staysInProgress)
    {
        var heard = new List<string>();
        ads.ShowVideo(AdvertismentPlacement.ads_fuel_tank, Note);
        Assert.Equal(["False Video is not ready"], heard);

        heard.Clear();
        sdk.Initialized += Raise.Event<Action<bool>>(true);
        sdk.Loaded += Raise.Event<Action>();
        ads.ShowVideo(AdvertismentPlacement.ads_fuel_tank, Note);
        sdk.Received().Show("ads_fuel_tank");
        if (end == "reward") sdk.RewardReceived += Raise.Event<Action<string>>("ads_fuel_tank");
        if (end == "failure") sdk.DisplayFailed += Raise.Event<Action<string>>("torn");
        else sdk.Hidden += Raise.Event<Action>();

        Assert.Equal(answer, string.Join('|', heard));
        Assert.False(ads.IsVideoAvailable);
        sdk.Received(2).Load();
        pauseHandler.Received(staysInProgress ? 0 : 1).SetAdvertismentInprogress(false);

        void Note(IAdResult result) => heard.Add($"{result.IsSuccessed} {((AdResult)result).Error}".Trim());
    }

    [Fact]
    public void A_button_waits_for_the_servers_word_before_it_offers_the_next_video()
    {
        var offer = new AdAvailability(ads, Substitute.For<IAdCooldownModelInternal>());
        sdk.Initialized += Raise.Event<Action<bool>>(true);
        sdk.Loaded += Raise.Event<Action>();
        offer.Update("fuel", 0, 0);

        // The service loads the next video at once.
        sdk.When(service => service.Load()).Do(_ => sdk.Loaded += Raise.Event<Action>());
        offer.Show(AdvertismentPlacement.ads_fuel_tank, () => { });
        sdk.RewardReceived += Raise.Event<Action<string>>("ads_fuel_tank");
        sdk.Hidden += Raise.Event<Action>();
        Assert.Equal((true, false), (ads.IsVideoAvailable, offer.IsAvailable.Value));
    }

    private int FailAndWait()
    {
        sdk.LoadFailed += Raise.Event<Action<string>>("no film");
        sdk.ClearReceivedCalls();
        for (int seconds = 0; ; seconds++)
        {
            ads.Tick();
            if (sdk.ReceivedCalls().Any(call => call.GetMethodInfo().Name == nameof(IVideoSdk.Load))) return seconds - 1;
            stage.Step(1);
        }
    }
}
