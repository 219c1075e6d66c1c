/*
 * Extends the hero row with a status text, a countdown and hooks for subclasses. SetupHero resets
 * the row, then sets the status for the activity and calls the matching hook. After that, OnFrame
 * updates the countdown, and when the time is over, the status text is built again because it may
 * change. The status and the timer therefore share the last shown second.
 */
using Brassfold.Cinderlot.Model.Creatures.Hero;

namespace Brassfold.Cinderlot.View;

/// <summary>A hero in a list, with the hero's current activity and its remaining time. Subclasses define what a click does.</summary>
public class HeroItemView : BaseHeroItemView
{
    private AdvancedButton buttonAdvanced = null!;
    private SceneObject statusPanel = null!;
    private Image statusImage = null!;
    private TextLabel statusText = null!;
    private SceneObject timerPanel = null!;
    private TextLabel timerComponent = null!;

    private IHeroWithActivity? heroWithTimer;
    private string? statusKey;
    /// <summary>
    /// The second that the timer shows, -1 once the time is over, or null if the timer must be
    /// written again.
    /// </summary>
    private long? shownSeconds;

    public Color WaitingColor { get; set; }

    public Color AwayColor { get; set; }

    public Color HurtColor { get; set; }

    /// <summary>Whether the remaining time is shown in the short form of a clock, for rows with little space.</summary>
    public bool ShortTime { get; set; }

    protected AdvancedButton ButtonAdvanced => buttonAdvanced;

    public void SetupHero(IHeroWithActivity entry)
    {
        // This must come first, because it clears the status that the switch below sets.
        Setup(entry.Hero, entry.HasTimer ? entry : null);
        SetBusy(entry.HeroActivity != HeroActivity.Free);
        string? status = GetStatusKey(entry.HeroActivity);
        switch (entry.HeroActivity)
        {
            case HeroActivity.Free:
                OnSetupFreeHero(entry.Hero);
                break;
            case HeroActivity.WaitForUnload:
                SetStatus(status, WaitingColor);
                OnSetupWaitForUnloadHero();
                break;
            case HeroActivity.Pushing:
                SetStatus(status, WaitingColor);
                OnSetupPushCarHero();
                break;
            case HeroActivity.OnMission:
                SetStatus(status, AwayColor);
                OnSetupOnMissionHero();
                break;
            case HeroActivity.Hospital:
                SetStatus(status, HurtColor);
                OnSetupDeadHero();
                break;
        }
    }

    public void SetupFreeHero(IHero hero) => SetupHero(new HeroWithActivity(hero, HeroActivity.Free));

    /// <summary>Returns the text key for the hero's activity, or null if the hero is free.</summary>
    protected static string? GetStatusKey(HeroActivity activity) => activity switch
    {
        HeroActivity.Free => null,
        HeroActivity.WaitForUnload => "expedition_merc_list_ingarage",
        HeroActivity.Pushing => "expedition_merc_list_push",
        HeroActivity.OnMission => "expedition_merclist_onmission",
        HeroActivity.Hospital => "general_char_inhospital_label",
    };

    /// <summary>Shows the status with this text key. If the key is null, hides the status.</summary>
    protected void SetStatus(string? key, Color color = default)
    {
        statusKey = key;
        statusImage.Color = color;
        statusPanel.SetActive(key is not null);
        UpdateHeroStatusPanelText();
    }

    /// <summary>
    /// The hooks run after the status is set, so an override can replace it with SetStatus.
    /// </summary>
    protected virtual void OnSetupFreeHero(IHero hero) { }

    protected virtual void OnSetupPushCarHero() { }

    protected virtual void OnSetupWaitForUnloadHero() { }

    protected virtual void OnSetupOnMissionHero() { }

    protected virtual void OnSetupDeadHero() { }

    protected override void OnLocalizationLanguageChanged()
    {
        base.OnLocalizationLanguageChanged();
        // Without this, UpdateTimer would return early within the same second and leave the units
        // in the old language.
        shownSeconds = null;
        UpdateHeroStatusPanelText();
        UpdateTimer();
    }

    protected override void OnFrame()
    {
        base.OnFrame();
        UpdateTimer();
    }

    private void Setup(IHero hero, IHeroWithActivity? timed)
    {
        heroWithTimer = timed;
        timerPanel.SetActive(timed is not null);
        buttonAdvanced.Setup(SoundManager);
        // Removes the status of the row's previous hero, since SetupHero sets none for a free
        // hero.
        SetStatus(null);
        DefaultSetup(hero);
    }

    private void UpdateHeroStatusPanelText()
    {
        // Comparing null with 0 gives false, so a mission counts as done only after UpdateTimer
        // has seen its end. Other activities keep their own text when their time is over.
        bool isJobDone = shownSeconds < 0 && heroWithTimer?.HeroActivity == HeroActivity.OnMission;
        string? key = isJobDone ? "expedition_merclist_missionready" : statusKey;
        statusText.Text = key is null ? "" : Localization.GetText(key).Color(statusImage.Color);
    }

    private void UpdateTimer()
    {
        if (heroWithTimer is null) return;

        var left = TimeSpan.FromTicks(heroWithTimer.ReturningTime - Stage.TimeProvider.GetLocalNow().Ticks);
        // Rounding down keeps the timer visible at 0 for the last started second: 0.4 gives 0, but
        // -0.2 gives -1. The lower limit of -1 keeps the value constant afterwards, so the check
        // below stops further updates.
        long seconds = Math.Max(-1, (long)Math.Floor(left.TotalSeconds));
        if (seconds == shownSeconds) return;

        shownSeconds = seconds;
        timerPanel.SetActive(seconds >= 0);
        if (seconds < 0) UpdateHeroStatusPanelText();
        else timerComponent.Text = ShortTime ? Helper.GetTimeText(left) : GetLongTime(left);
    }

    private string GetLongTime(TimeSpan left)
    {
        string[] units = Helper.GetTimeSymbols(Localization);
        // Days are included in the hours, so 1 day, 2 hours, 3 minutes and 4 seconds show 26
        // hours. Below one hour, that part is left out.
        string hours = left.TotalHours < 1 ? "" : $"{(int)left.TotalHours}{units[1]} ";
        return $"{hours}{left.Minutes}{units[2]} {left.Seconds}{units[3]}";
    }
}
