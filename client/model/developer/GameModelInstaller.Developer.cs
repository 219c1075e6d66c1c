using Brassfold.Cinderlot.Model.Developer;

namespace Brassfold.Cinderlot.Model.Installers;

public sealed partial class GameModelInstaller
{
    // These models are created when a developer panel is opened for the first time. A game without developer tools never creates them.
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
