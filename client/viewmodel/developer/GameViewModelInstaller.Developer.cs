using Brassfold.Cinderlot.ViewModel.Developer;

namespace Brassfold.Cinderlot.ViewModel;

public sealed partial class GameViewModelInstaller
{
    // Each of these view-models is created when its panel in the developer tools needs it. Without the developer tools, none is created.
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
