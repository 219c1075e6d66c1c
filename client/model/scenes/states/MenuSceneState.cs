using Brassfold.Cinderlot.Model.Fsm.Downtown;

namespace Brassfold.Cinderlot.Model.Fsm;

/// <summary>Loads the town.</summary>
public class MenuSceneState(ISceneManager scenes, INestedStateMachine windows) : SceneLoadingState(scenes, windows)
{
    public static EntryArgs DataWasDeleted { get; } = new("data_was_deleted");

    public bool ShowPopupDataWasRemoved { get; private set; }

    protected override ITransition<IState> OnloadTransition =>
        ShowPopupDataWasRemoved ? new Transition<DowntownState, EntryArgs>(DataWasDeleted) : new Transition<DowntownState>();

    public override void OnEnter(Args? args)
    {
        ShowPopupDataWasRemoved = (args as EntryArgs)?.Id == DataWasDeleted.Id;
        base.OnEnter(args);
    }

    protected override void ChangeScenes(ISceneManager scenes) => scenes.LoadMenu();
}

public sealed class MapToMenuSceneState(ISceneManager scenes, INestedStateMachine windows) : MenuSceneState(scenes, windows)
{
    protected override ITransition<IState> OnloadTransition => new Transition<DowntownState, EntryArgs>(DowntownState.UnloadCarArgs);

    protected override void ChangeScenes(ISceneManager scenes)
    {
        scenes.UnloadMap();
        base.ChangeScenes(scenes);
    }
}

public sealed class BattleToMenuSceneState(ISceneManager scenes, INestedStateMachine windows) : MenuSceneState(scenes, windows)
{
    protected override void ChangeScenes(ISceneManager scenes)
    {
        scenes.UnloadBattle();
        base.ChangeScenes(scenes);
    }
}
