using Brassfold.Cinderlot.Model.Fsm;
using Brassfold.Cinderlot.Model.Fsm.Tavern;

namespace Brassfold.Cinderlot.Model.PrepareToExpedition.Fsm;

public sealed partial class GameStateMachinesInstaller
{
    private void InstallTavern()
    {
        BindState<BarState>();
        BindState<TavernEntryState>();
        BindTavernWindow<UpgradeTavernDialogState>();
        BindTavernWindow<TavernFilterDialogState>();
        BindTavernWindow<AddExtraTavernCapacityDialog>();
        BindTavernWindow<TavernToGarageState>();
        BindTavernWindow<TavernToMissionState>();
        BindTavernWindow<TavernToHospitalDialogueState>();
        BindTavernWindow<TavernExitToGarageState>();
        BindTavernWindow<TavernExitToMissionsState>();
        BindTavernWindow<TavernExitToHospitalState>();
        BindTavernWindow<DismissHeroDialogState>();
        BindTavernWindow<DismissHeroNotAvailableMessageState>();
        BindTavernWindow<DissmisHeroTavernAndExpandInventoryDialogueState>();

        BindTavernWindow<TavernAvailableMercenariesState>();
        BindTavernWindow<PurchaseMercenaryState>();
        BindTavernWindow<SkillInfoInRecruitsDialogState>();
        BindTavernWindow<ConfirmationAds>();
        BindTavernWindow<ContractSelectState>();
        BindTavernWindow<ContractUseConfirmationState>();

        BindTavernWindow<HeroInfoDialogState>();
        BindTavernWindow<HeroStatsState>();
        BindTavernWindow<EquipmentWindowState>();
        BindTavernWindow<SkillInfoInHeroInfoDialogState>();
        BindTavernWindow<PromoteHeroDialogState>();
        BindTavernWindow<SkillInfoInHeroPromoteDialogState>();

        BindTavernWindow<TacticsState>();
        BindTavernWindow<TacticHealtSelectState>();
        BindTavernWindow<TacticSkillSelectState>();
        BindTavernWindow<TacticAmountSelectState>();
        BindTavernWindow<TacticPrioritySelectState>();
        BindTavernWindow<SelectTacticState>();
    }

    private void BindTavernWindow<TState>() where TState : class, ITavernWindowState => Bind<TState>().As<ITavernWindowState>();
}
