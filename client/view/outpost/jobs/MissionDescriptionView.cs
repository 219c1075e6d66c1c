using Brassfold.Cinderlot.ViewModel.Avanpost;

namespace Brassfold.Cinderlot.View.Avanpost.Missions;

/// <summary>Shows the description of a mission on the notice board and its possible rewards.</summary>
public sealed class MissionDescriptionView : BaseBindableBehaviour
{
    private TextLabel missionName = null!;
    private TextLabel missionDescription = null!;
    private TextLabel possibleRewardLabel = null!;
    private CellContentView rewardCell = null!;
    private RectTransform descriptionRect = null!;
    private RectTransform rewardRect = null!;

    public RectTransform DescriptionRect => descriptionRect;

    public RectTransform RewardRect => rewardRect;

    public void Initialize(IAvailableMissionViewModel mission)
    {
        BindText(missionName, $"{mission.Key}_name");
        BindLocalized(() =>
            missionDescription.Text = Localization.GetText($"{mission.Key}_desc", Localization.GetText($"{mission.Faction}_name")));
        BindText(possibleRewardLabel, "jobsboard_job_reward");
        foreach (ICellContentBaseViewModel item in mission.RewardItems) rewardCell.Show(item);
    }
}
