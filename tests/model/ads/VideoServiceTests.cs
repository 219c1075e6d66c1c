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
    public void If_a_video_fails_to_load_the_game_retries_with_increasing_delays_of_at_most_64_seconds()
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
    [InlineData("left", "", true)] // If the player leaves the video, the callback is not called, but the next video is loaded.
    [InlineData("failure", "False torn", false)]
    public void The_player_gets_the_reward_only_after_watching_the_whole_video(string end, string expected, bool staysInProgress)
    {
        var results = new List<string>();
        ads.ShowVideo(AdvertismentPlacement.ads_fuel_tank, AddResult);
        Assert.Equal(["False Video is not ready"], results);

        results.Clear();
        sdk.Initialized += Raise.Event<Action<bool>>(true);
        sdk.Loaded += Raise.Event<Action>();
        ads.ShowVideo(AdvertismentPlacement.ads_fuel_tank, AddResult);
        sdk.Received().Show("ads_fuel_tank");
        if (end == "reward") sdk.RewardReceived += Raise.Event<Action<string>>("ads_fuel_tank");
        if (end == "failure") sdk.DisplayFailed += Raise.Event<Action<string>>("torn");
        else sdk.Hidden += Raise.Event<Action>();

        Assert.Equal(expected, string.Join('|', results));
        Assert.False(ads.IsVideoAvailable);
        sdk.Received(2).Load();
        pauseHandler.Received(staysInProgress ? 0 : 1).SetAdvertismentInprogress(false);

        void AddResult(IAdResult result) => results.Add($"{result.IsSuccessed} {((AdResult)result).Error}".Trim());
    }

    [Fact]
    public void The_next_video_is_offered_only_after_the_server_has_updated_the_cooldown()
    {
        var offer = new AdAvailability(ads, Substitute.For<IAdCooldownModelInternal>());
        sdk.Initialized += Raise.Event<Action<bool>>(true);
        sdk.Loaded += Raise.Event<Action>();
        offer.Update("fuel", 0, 0);

        // The service loads the next video immediately.
        sdk.When(service => service.Load()).Do(_ => sdk.Loaded += Raise.Event<Action>());
        offer.Show(AdvertismentPlacement.ads_fuel_tank, () => { });
        sdk.RewardReceived += Raise.Event<Action<string>>("ads_fuel_tank");
        sdk.Hidden += Raise.Event<Action>();
        Assert.Equal((true, false), (ads.IsVideoAvailable, offer.IsAvailable.Value));
    }

    private int FailAndWait()
    {
        sdk.LoadFailed += Raise.Event<Action<string>>("no video");
        sdk.ClearReceivedCalls();
        for (int seconds = 0; ; seconds++)
        {
            ads.Tick();
            if (sdk.ReceivedCalls().Any(call => call.GetMethodInfo().Name == nameof(IVideoSdk.Load))) return seconds - 1;
            stage.Step(1);
        }
    }
}
