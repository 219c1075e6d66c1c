namespace Brassfold.Cinderlot.Model.Fsm;

public interface ITestState : IState;

/// <summary>The main state of the developers' test scene.</summary>
public sealed class TestState(INestedStateMachine windows, IConnectionPendingState pending, IConnectionExitState connectionExit)
    : NestingState(windows, new TestEntryState(), pending, connectionExit, new ExitState(GoDowntown), new ServiceExitState()), ITestState
{
    public static EventArgs GoDowntown { get; } = new("test_godowntown");

    public override void OnEnter(Args? args)
    {
        base.OnEnter(args);
        NestedStateMachine.Start<TestEntryState>();
    }

    public override ITransition<IState>? Event(EventArgs args) =>
        args.Is(GoDowntown) ? new Transition<TestToMenuSceneState>() : base.Event(args);
}

public interface ITestEntryState : IEntryState;

public sealed class TestEntryState : EntryState, ITestEntryState;

public sealed class MenuToTestSceneState(ISceneManager scenes, INestedStateMachine windows) : SceneLoadingState(scenes, windows)
{
    protected override ITransition<IState> OnloadTransition => new Transition<TestState>();

    protected override void ChangeScenes(ISceneManager scenes)
    {
        scenes.UnloadMenu();
        scenes.LoadTest();
    }
}

public sealed class TestToMenuSceneState(ISceneManager scenes, INestedStateMachine windows) : MenuSceneState(scenes, windows)
{
    protected override void ChangeScenes(ISceneManager scenes)
    {
        scenes.UnloadTest();
        base.ChangeScenes(scenes);
    }
}
