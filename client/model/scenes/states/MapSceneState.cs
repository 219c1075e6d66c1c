using Brassfold.Cinderlot.Model.Fsm.Map;

namespace Brassfold.Cinderlot.Model.Fsm;

/// <summary>Brings up the map, which first looks for loot that was left lying.</summary>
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
