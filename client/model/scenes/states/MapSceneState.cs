using Brassfold.Cinderlot.Model.Fsm.Map;

namespace Brassfold.Cinderlot.Model.Fsm;

/// <summary>Loads the scene of the map. When the map opens, the client first checks for loot that the player has not collected.</summary>
public class MapSceneState(ISceneManager scenes, INestedStateMachine windows) : SceneLoadingState(scenes, windows)
{
    protected override ITransition<IState> OnloadTransition => new Transition<MapState, EntryArgs>(MapState.CheckLootArgs);

    protected override void ChangeScenes(ISceneManager scenes) => scenes.LoadMap();
}

public sealed class BattleToMapSceneState(ISceneManager scenes, INestedStateMachine windows) : MapSceneState(scenes, windows)
{
    protected override void ChangeScenes(ISceneManager scenes)
    {
        scenes.UnloadBattle();
        base.ChangeScenes(scenes);
    }
}
