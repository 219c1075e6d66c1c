using Brassfold.Cinderlot.ViewModel.Avanpost;

namespace Brassfold.Cinderlot.View.Avanpost.Missions;

/// <summary>A mission on the notice board. The player can open it unless the daily limit is reached.</summary>
public sealed class AvailableMissionView : BaseBindableBehaviour
{
    private FactionClothView cloth = null!;
    private MissionDescriptionView description = null!;
    private ButtonInfo actionButton = null!;

    public RectTransform TutorialDescriptionRect => description.DescriptionRect;

    public RectTransform TutorialRewardRect => description.RewardRect;

    public RectTransform ActionButtonRect => actionButton.RectTransform;

    public void Initialize(IAvailableMissionViewModel mission)
    {
        cloth.Show(mission.Faction);
        description.Initialize(mission);
        actionButton.Setup(mission.ActionButtonPressed, SoundManager);
        Bind(mission.AcceptMissionButton.IsInteractive, actionButton.SetInteractable);
        BindLocalized(
            () => actionButton.SetText(
                Localization.GetText(mission.LimitReached.Value ? "jobsboard_job_overlimit" : "jobsboard_job_detail")),
            mission.LimitReached);
    }

    public void InvokeActionButton() => actionButton.Button.Invoke();
}
