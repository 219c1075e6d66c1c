using Brassfold.Cinderlot.Model.Fsm.Battle;

namespace Brassfold.Cinderlot.Model.Fsm;

/// <summary>Loads the battlefield.</summary>
public class BattleSceneState(ISceneManager scenes, INestedStateMachine windows) : SceneLoadingState(scenes, windows)
{
    protected override ITransition<IState> OnloadTransition => new Transition<BattleState>();

    protected override void ChangeScenes(ISceneManager scenes) => scenes.LoadBattle();
}

public sealed class MapToBattleSceneState(ISceneManager scenes, INestedStateMachine windows) : BattleSceneState(scenes, windows)
{
    protected override void ChangeScenes(ISceneManager scenes)
    {
        scenes.UnloadMap();
        base.ChangeScenes(scenes);
    }
}
