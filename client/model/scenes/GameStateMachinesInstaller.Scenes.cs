using Brassfold.Cinderlot.Model.Fsm;

namespace Brassfold.Cinderlot.Model.PrepareToExpedition.Fsm;

public sealed partial class GameStateMachinesInstaller
{
    private void InstallSceneLoadingStates()
    {
        Bind<ISceneManager, SceneManager>();
        Bind<ISceneLoader, SceneLoader>();
        BindState<MenuSceneState>();
        BindState<MapToMenuSceneState>();
        BindState<BattleToMenuSceneState>();
        BindState<MapSceneState>();
        BindState<MenuToMapSceneState>();
        BindState<BattleToMapSceneState>();
        BindState<BattleSceneState>();
        BindState<MapToBattleSceneState>();
        BindState<MenuToTestSceneState>();
        BindState<TestState>();
        BindState<TestToMenuSceneState>();
    }
}
