/*
 * Plays the rewards for videos in the tavern, the hospital and the manor. xUnit creates a new
 * instance for each test, so every test has its own host and a freshly seeded client, and Dispose
 * ends that host. A test starts the video through a view-model or model, settles, and then checks
 * both the reward and the state of the offer.
 */
using Brassfold.Cinderlot.Model.Fsm.Downtown;
using Brassfold.Cinderlot.Model.Manor;
using Brassfold.Cinderlot.Model.Tavern;
using Brassfold.Cinderlot.ViewModel.Hospital;
using Brassfold.Cinderlot.ViewModel.Manor;
using Brassfold.Cinderlot.ViewModel.Tavern;

namespace Brassfold.Cinderlot.Tests.Play;

/// <summary>
/// Tests the benefits that players get for watching a video. After that, the button for the video must be disabled, because the server
/// would reject another video.
/// </summary>
public sealed class VideoTests : IDisposable
{
    private readonly TestHost host = new();
    private readonly TestClient game;

    /// <summary>
    /// The host is created by its field initializer before this body runs, so its clock can already
    /// date the injury.
    /// </summary>
    public VideoTests() => game = host.AddClient(new WatchedAds().Installer)
        .LogIn(seed => seed.Veteran().FillTavern(5).Injure(TimeSpan.FromMinutes(3), host.Clock));

    public void Dispose() => host.Dispose();

    [Fact]
    public void Watching_a_video_brings_new_recruits_to_the_tavern()
    {
        ITavernRecrutingViewModel offers = game.OpenRecruits();
        ulong first = offers.Recruits[0].Id;
        // Without this check, a button that was disabled from the start would satisfy the last
        // assertion.
        Assert.True(offers.AdsAvailable.Value);

        offers.ForceGenerateNewMercenariesForAds();
        game.Accept();
        game.Settle();

        Assert.DoesNotContain(offers.Recruits, recruit => recruit.Id == first);
        Assert.False(offers.AdsAvailable.Value);
    }

    [Fact]
    public void A_declined_tavern_video_is_offered_again_only_after_its_cooldown()
    {
        ITavernRecrutingModel recruiting = game.Get<ITavernRecrutingModel>();

        // Declines through the model, without opening the window for recruits.
        recruiting.ForceGenerateNewMercenariesSkipAds();
        game.Settle();
        Assert.False(recruiting.AdsAvailable.Value);

        game.Advance(TimeSpan.FromHours(1));
        Assert.True(recruiting.AdsAvailable.Value);
    }

    [Fact]
    public void Watching_a_video_heals_a_patient_in_the_hospital()
    {
        game.Enter(DowntownState.OpenHospital);
        IHospitalViewModel ward = game.Get<IHospitalViewModel>();
        IHospitalConfirmViewModel question = game.Get<IHospitalConfirmViewModel>();
        Assert.True(ward.Heroes[0].IsCanHealForAds.Value && question.AdsAvailable.Value);

        ward.HealForAds(ward.Heroes[0].Hero);
        question.OnAdsButtonClick();
        game.Settle();

        // All five seeded heroes must be free again, and the video no longer offered.
        Assert.Equal((5, false), (game.Tavern.FreeHeroes.Count, question.AdsAvailable.Value));
        game.AssertSameAfterLogin();
    }

    [Fact]
    public void A_patient_who_was_just_healed_by_a_video_cannot_be_healed_for_gems_too()
    {
        game.Enter(DowntownState.OpenHospital);
        IHospitalViewModel ward = game.Get<IHospitalViewModel>();
        int gems = game.Balance(CurrencyEnum.Hard);

        ward.HealForAds(ward.Heroes[0].Hero);
        game.Get<IHospitalConfirmViewModel>().OnAdsButtonClick();
        // Follows the video without a Settle, so the first healing may still be unconfirmed when
        // the player asks for the second.
        ward.Heal(ward.Heroes[0].Hero);
        // The client may or may not ask for the payment. Either way the gems must stay the same
        // and the ward must remain usable.
        if (game.Window is IDialogueWithPriceState) game.AgreeToPay();
        game.Settle();

        Assert.Equal((5, gems, true), (game.Tavern.FreeHeroes.Count, game.Balance(CurrencyEnum.Hard), ward.CanInteract.Value));
    }

    [Fact]
    public void Watching_a_video_speeds_up_the_production_of_the_manor_for_a_while()
    {
        game.Enter(DowntownState.OpenManor);
        IManorViewModel manor = game.Get<IManorViewModel>();

        manor.SpeedUpManorByAds();
        game.Accept();
        game.Settle();
        Assert.Equal((true, false), (manor.SpeedUpActive.Value, manor.AdsButton.IsInteractive.Value));

        // Goes one second beyond what is left of the boost, so that it has surely ended.
        game.Advance(game.Get<IManorModel>().AdsBoostTimer.TimeLeft + TimeSpan.FromSeconds(1));
        Assert.False(manor.SpeedUpActive.Value);
    }
}
