using Brassfold.Cinderlot.ViewModel.Avanpost;

namespace Brassfold.Cinderlot.View.Avanpost.Missions;

/// <summary>What a job on the board is about, and what it may bring.</summary>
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
