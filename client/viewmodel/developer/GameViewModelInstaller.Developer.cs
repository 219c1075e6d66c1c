using Brassfold.Cinderlot.ViewModel.Developer;

namespace Brassfold.Cinderlot.ViewModel;

public sealed partial class GameViewModelInstaller
{
    // Not among all view-models: a game without the tools never makes them.
    private void InstallDeveloperTools()
    {
        Bind<IAnyItemToolViewModel, AnyItemToolViewModel>();
        Bind<IResourcesToolViewModel, ResourcesToolViewModel>();
        Bind<IQuestToolViewModel, QuestToolViewModel>();
        Bind<IBattleToolViewModel, BattleToolViewModel>();
        Bind<ICraftToolViewModel, CraftToolViewModel>();
        Bind<IExceptionsToolsViewModel, ExceptionsToolsViewModel>();
    }
}
