using Brassfold.Cinderlot.Model.Developer;

namespace Brassfold.Cinderlot.Model.Installers;

public sealed partial class GameModelInstaller
{
    // Made when the panels first ask for them, which happens only in a game with the tools.
    private void InstallDeveloperTools()
    {
        Bind<ToolBox>().AsSelf();
        Bind<IAnyItemToolModel, AnyItemToolModel>();
        Bind<IResourcesToolModel, ResourcesToolModel>();
        Bind<IQuestToolModel, QuestToolModel>();
        Bind<IBattleToolModel, BattleToolModel>();
        Bind<ICraftToolModel, CraftToolModel>();
        Bind<IExceptionsToolsModel, ExceptionsToolsModel>();
    }
}
