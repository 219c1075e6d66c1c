namespace Brassfold.Cinderlot.Model.Fsm;

/// <summary>Replaces one of the game's scenes by another.</summary>
public abstract class SceneLoadingState(ISceneManager scenes, INestedStateMachine windows) : Common.Model.Fsm.SceneLoadingState(windows)
{
    public override void OnEnter(Args? args)
    {
        base.OnEnter(args);
        ChangeScenes(scenes);
    }

    /// <summary>
    /// Unloads the old scene first and then loads the new one. The old views must be gone when the next state is entered.
    /// </summary>
    protected abstract void ChangeScenes(ISceneManager scenes);
}
