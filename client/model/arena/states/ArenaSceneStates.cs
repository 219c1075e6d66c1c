namespace Brassfold.Cinderlot.Model.Fsm.Arena;

/// <summary>The way from the arena to its battlefield.</summary>
public sealed class MenuToBattleSceneState(ISceneManager scenes, INestedStateMachine windows) : BattleSceneState(scenes, windows)
{
    protected override void ChangeScenes(ISceneManager scenes)
    {
        scenes.UnloadMenu();
        base.ChangeScenes(scenes);
    }
}

/// <summary>The way back.</summary>
public sealed class BattleToArenaMenuSceneState(ISceneManager scenes, INestedStateMachine windows) : MenuSceneState(scenes, windows)
{
    protected override ITransition<IState> OnloadTransition => new Transition<ArenaState>();

    protected override void ChangeScenes(ISceneManager scenes)
    {
        scenes.UnloadBattle();
        base.ChangeScenes(scenes);
    }
}
