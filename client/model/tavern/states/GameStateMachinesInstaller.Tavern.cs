/*
 * Registers the tavern's states for the game's state machines. BarState and TavernEntryState are
 * bound as states, and the windows are bound inside BarState, whose nested machine runs them.
 * Transitions name their target by type, so a new tavern window needs a binding of its own as well
 * as a transition that leads to it.
 */
using Brassfold.Cinderlot.Model.Fsm;
using Brassfold.Cinderlot.Model.Fsm.Tavern;

namespace Brassfold.Cinderlot.Model.PrepareToExpedition.Fsm;

public sealed partial class GameStateMachinesInstaller
{
    private void InstallTavern()
    {
        BindState<BarState>();
        BindState<TavernEntryState>();
        BindWindow<UpgradeTavernDialogState>().In<BarState>();
        BindWindow<TavernFilterDialogState>().In<BarState>();
        BindWindow<AddExtraTavernCapacityDialog>().In<BarState>();
        BindWindow<TavernToGarageState>().In<BarState>();
        BindWindow<TavernToMissionState>().In<BarState>();
        BindWindow<TavernToHospitalDialogueState>().In<BarState>();
        // The exits are bound like windows, although they show nothing of their own here, because
        // the questions about a busy hero use them as transition targets.
        BindWindow<TavernExitToGarageState>().In<BarState>();
        BindWindow<TavernExitToMissionsState>().In<BarState>();
        BindWindow<TavernExitToHospitalState>().In<BarState>();
        BindWindow<DismissHeroDialogState>().In<BarState>();
        BindWindow<DismissHeroNotAvailableMessageState>().In<BarState>();
        BindWindow<DissmisHeroTavernAndExpandInventoryDialogueState>().In<BarState>();

        // Windows around recruiting. The contract selection leads to its confirmation, and both
        // lead back to TavernAvailableMercenariesState.
        BindWindow<TavernAvailableMercenariesState>().In<BarState>();
        BindWindow<PurchaseMercenaryState>().In<BarState>();
        BindWindow<SkillInfoInRecruitsDialogState>().In<BarState>();
        BindWindow<ConfirmationAds>().In<BarState>();
        BindWindow<ContractSelectState>().In<BarState>();
        BindWindow<ContractUseConfirmationState>().In<BarState>();

        // HeroInfoDialogState opens the other windows of this group, except the skill window of
        // the promotion, which PromoteHeroDialogState opens.
        BindWindow<HeroInfoDialogState>().In<BarState>();
        BindWindow<HeroStatsState>().In<BarState>();
        BindWindow<EquipmentWindowState>().In<BarState>();
        BindWindow<SkillInfoInHeroInfoDialogState>().In<BarState>();
        BindWindow<PromoteHeroDialogState>().In<BarState>();
        BindWindow<SkillInfoInHeroPromoteDialogState>().In<BarState>();

        BindWindow<TacticsState>().In<BarState>();
        BindWindow<TacticHealtSelectState>().In<BarState>();
        BindWindow<TacticSkillSelectState>().In<BarState>();
        BindWindow<TacticAmountSelectState>().In<BarState>();
        BindWindow<TacticPrioritySelectState>().In<BarState>();
        BindWindow<SelectTacticState>().In<BarState>();
    }
}
