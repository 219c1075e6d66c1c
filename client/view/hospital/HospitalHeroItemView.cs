using Brassfold.Cinderlot.ViewModel.Hospital;

namespace Brassfold.Cinderlot.View.Hospital;

/// <summary>
/// A hero in the hospital, with the remaining time. The player can heal the hero immediately in exchange for a video or gems.
/// </summary>
public sealed class HospitalHeroItemView : BaseHeroItemView
{
    private const float LeaveTime = 0.2f;

    private TextLabel recoverLabel = null!;
    private TextLabel timerLabel = null!;
    private TextLabel adsLabel = null!;
    private PriceItemView priceItem = null!;
    private ButtonInfo healForHardButton = null!;
    private ButtonInfo healForAdsButton = null!;
    private RectTransform healInfoRectTransform = null!;
    private CanvasGroup canvasGroup = null!;
    private IHospitalHeroViewModel patient = null!;
    private long? shownSeconds;

    public RectTransform HealInfoRectTransform => healInfoRectTransform;

    /// <summary>The button that is visible now. It offers to heal the hero in exchange for gems or a video.</summary>
    public AdvancedButton HealButton => (healForAdsButton.Button.Owner.Active ? healForAdsButton : healForHardButton).Button;

    public void SetupDeadHero(IHospitalViewModel hospital, IHospitalHeroViewModel patient)
    {
        this.patient = patient;
        DefaultSetup(patient.Hero);
        SetBusy(false);
        priceItem.Initialize(patient.RevivePrice);
        BindButton(healForHardButton, "hospital_heal_merc", () => hospital.Heal(CurrentHero));
        BindButton(healForAdsButton, "hospital_heal_merc", () => hospital.HealForAds(CurrentHero));
        BindText(recoverLabel, "hospital_label_recover_timer");
        BindLocalized(() => adsLabel.Text = Helper.GetFilmText(Localization, "general_refresh_ad_small"));
        BindWithoutArgument(patient.IsCanHealForAds, ShowHealingOption);
        BindWithoutArgument(patient.AdsAvailable, ShowHealingOption);
        Bind(hospital.CanInteract, canInteract => canvasGroup.Interactable = canInteract);
    }

    /// <summary>Fades the row out and destroys it. Meanwhile, it does not react to clicks.</summary>
    public void Leave()
    {
        Unbind();
        canvasGroup.Interactable = false;
        Path = new ContinuesPath().Add(LeaveTime, progress => canvasGroup.Alpha = 1 - progress).Add(Owner.Destroy);
    }

    protected override void OnFrame()
    {
        base.OnFrame();
        TimeSpan left = patient.Timer.TimeLeft;
        long seconds = left > TimeSpan.Zero ? (long)left.TotalSeconds : -1;
        if (seconds == shownSeconds) return;

        shownSeconds = seconds;
        recoverLabel.Owner.SetActive(seconds >= 0);
        timerLabel.Text = seconds < 0 ? "" : Helper.GetTimeText(left);
    }

    private void ShowHealingOption()
    {
        bool isFilm = patient.AdsAvailable.Value && patient.IsCanHealForAds.Value;
        healForAdsButton.ObjectActive(isFilm);
        healForHardButton.ObjectActive(!isFilm);
    }
}
