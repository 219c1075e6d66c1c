using Brassfold.Cinderlot.ViewModel.Avanpost;

namespace Brassfold.Cinderlot.View.Avanpost.Missions;

/// <summary>A mission that the player can take only after buying its slot on the notice board.</summary>
public sealed class BlockedMissionView : BaseBindableBehaviour
{
    private FactionClothView cloth = null!;
    private MissionDescriptionView description = null!;
    private TextLabel blockedLabel = null!;
    private PriceItemView priceItem = null!;
    private ButtonInfo actionButton = null!;

    public void Initialize(IAvailableMissionViewModel mission)
    {
        cloth.Show(mission.Faction);
        description.Initialize(mission);
        priceItem.Initialize(mission.UnlockSlotPrice);
        BindText(blockedLabel, "jobsboard_job_blocked");

        // Also handle clicks on the disabled button. They offer the shop to a player who has too few gems.
        BindButton(actionButton, "jobsboard_job_unlock", mission.ActionButtonPressed, mission.ActionButtonPressed);
        Bind(mission.UnlockSlotButton.IsInteractive, actionButton.SetInteractable);
    }
}
