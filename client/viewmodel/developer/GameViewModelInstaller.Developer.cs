using Brassfold.Cinderlot.ViewModel.Developer;

namespace Brassfold.Cinderlot.ViewModel;

public sealed partial class GameViewModelInstaller
{
    // These view-models are bound by their own interfaces only, so that they are created only if the developer tools are on.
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
