using Brassfold.Cinderlot.ViewModel.Avanpost;

namespace Brassfold.Cinderlot.View.Avanpost.Missions;

/// <summary>Shows a mission in progress and its remaining time. The button offers the cheapest way to complete or shorten it.</summary>
public sealed class ActiveMissionView : BaseBindableBehaviour
{
    private const string ToSkip = "jobsboard_mission_timeskip";

    private FactionClothView cloth = null!;
    private SceneObject doneFrame = null!;
    private TextLabel nameLabel = null!;
    private TextLabel timeLeft = null!;
    private TextLabel underButtonLabel = null!;
    private PriceItemView forceBackPrice = null!;
    private ButtonInfo takeButton = null!;
    private ButtonInfo completeButton = null!;

    private IActiveMissionViewModel mission = null!;
    private double nextRefresh;

    public void Initialize(IActiveMissionViewModel mission)
    {
        this.mission = mission;
        cloth.Show(mission.Faction);
        BindText(nameLabel, $"{mission.Key}_name");
        BindButton(takeButton, "jobsboard_mission_complete", mission.CompleteMission);
        forceBackPrice.Initialize(mission.ForceBackPriceItem);
        Bind(mission.TakeButton.IsInteractive, takeButton.SetInteractable);
        Bind(mission.CompleteButton.IsInteractive, completeButton.SetInteractable);
        BindLocalized(Refresh, mission.AdsInProgress, mission.CompleteMissionAdReady, mission.MissionTimerReduceAdReady);
    }

    protected override void OnFrame()
    {
        base.OnFrame();
        if (Time.Now >= nextRefresh && IsActiveInCanvas) Refresh();
    }

    private void Refresh()
    {
        nextRefresh = Time.Now + 1;
        var left = TimeSpan.FromTicks(mission.CompleteTime - Time.LocalNow.Ticks);
        bool isDone = left <= TimeSpan.Zero;
        doneFrame.SetActive(isDone);
        takeButton.ObjectActive(isDone);
        completeButton.ObjectActive(!isDone);
        if (isDone)
        {
            timeLeft.Text = $"<b>{Localization.GetText("jobsboard_mission_completed")}</b>".Color(UIColors.Green);
            return;
        }

        string time = Helper.GetTimeText(Helper.GetTimeSymbols(Localization), left);
        timeLeft.Text = $"{Localization.GetText("jobsboard_mission_inprogress")} {time.Color(UIColors.White)}";
        ShowCompleteButton(left);
    }

    private void ShowCompleteButton(TimeSpan left)
    {
        mission.UpdateForcePrice(left);
        bool canWatch = !mission.AdsInProgress.Value;
        if (mission.IsFree(left))
            Offer(Complete, Localization.GetText("jobsboard_mission_free_complete").Color(UIColors.Green));
        else if (left.TotalMinutes < mission.AdCompleteTreshold && mission.CompleteMissionAdReady.Value && canWatch)
            ShowVideoButton(mission.AdCompleteMission);
        else if (mission.MissionTimerReduceAdReady.Value && canWatch)
            ShowVideoButton(mission.ReduceMissionTimer, "jobsboard_mission_label_cut_timer");
        else
            Offer(() => mission.ForceCompleteMission(left));

        // Completes the mission for free if little time remains. Checks the time instead of the displayed price, because the price is
        // rounded to 0 slightly earlier, when the server still rejects this free request and expects a purchase for 0 gems.
        void Complete()
        {
            if (left.TotalMinutes < mission.FreeCompleteTreshold) mission.FreeCompleteMission();
            else mission.ForceCompleteMission(left);
        }
    }

    private void ShowVideoButton(Action onClick, string labelKey = ToSkip) =>
        Offer(onClick, Helper.GetFilmText(Localization), labelKey, "info");

    /// <param name="onClick">The action that runs when the player clicks the button.</param>
    /// <param name="cost">The text that replaces the price.</param>
    /// <param name="labelKey">The text key of the button's label.</param>
    /// <param name="color">The colour of the button.</param>
    private void Offer(Action onClick, string? cost = null, string labelKey = ToSkip, string color = "good")
    {
        completeButton.Setup(onClick, SoundManager);
        completeButton.SetText(Localization.GetText(labelKey));
        completeButton.Button.Owner.GetOrAdd<ButtonColor>().ChangeButtonSprites(ButtonColorAsset.Of(color));
        underButtonLabel.Text = cost ?? "";
        forceBackPrice.Owner.SetActive(cost is null);
    }
}
