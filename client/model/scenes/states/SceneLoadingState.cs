namespace Brassfold.Cinderlot.Model.Fsm;

/// <summary>A change from one of the game's scenes to another.</summary>
public abstract class SceneLoadingState(ISceneManager scenes, INestedStateMachine windows) : Common.Model.Fsm.SceneLoadingState(windows)
{
    public override void OnEnter(Args? args)
    {
        base.OnEnter(args);
        ChangeScenes(scenes);
    }

    /// <summary>Unloads first: the old scene's views must be gone when the next place is entered.</summary>
    protected abstract void ChangeScenes(ISceneManager scenes);
}
