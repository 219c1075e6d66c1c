using Brassfold.Cinderlot.Model.Developer;

namespace Brassfold.Cinderlot.Model.Installers;

public sealed partial class GameModelInstaller
{
    // Registers the models of the developer panels. They are created when the layout of the panels is loaded, so a game without developer
    // tools never creates them.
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
