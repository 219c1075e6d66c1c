using Brassfold.Cinderlot.ViewModel.Avanpost;
using Brassfold.Cinderlot.ViewModel.Quests;

namespace Brassfold.Cinderlot.ViewModel;

public sealed partial class GameViewModelInstaller
{
    private void InstallAvanpost()
    {
        Bind<AvanpostViewModel>().AsAllContracts();
        Bind<AvailableMissionsWindowViewModel>().AsAllContracts();
        Bind<ActiveMissionsWindowViewModel>().AsAllContracts();
        Bind<MissionInfoViewModel>().AsAllContracts();
        Bind<DefaultMissionsViewModel>().AsAllContracts();
        Bind<FactionsWindowViewModel>().AsAllContracts();
        Bind<NpcWindowViewModel>().AsAllContracts();
        Bind<Quests.DialogueViewModel>().AsAllContracts();
        Bind<QuestLogWindowViewModel>().AsAllContracts();
    }
}
