namespace Brassfold.Cinderlot.Model.Fsm.Arena;

/// <summary>Switches from the arena's menu to the battle scene.</summary>
public sealed class MenuToBattleSceneState(ISceneManager scenes, INestedStateMachine windows) : BattleSceneState(scenes, windows)
{
    protected override void ChangeScenes(ISceneManager scenes)
    {
        scenes.UnloadMenu();
        base.ChangeScenes(scenes);
    }
}

/// <summary>Switches from the battle scene back to the arena's menu.</summary>
public sealed class BattleToArenaMenuSceneState(ISceneManager scenes, INestedStateMachine windows) : MenuSceneState(scenes, windows)
{
    protected override ITransition<IState> OnloadTransition => new Transition<ArenaState>();

    protected override void ChangeScenes(ISceneManager scenes)
    {
        scenes.UnloadBattle();
        base.ChangeScenes(scenes);
    }
}
