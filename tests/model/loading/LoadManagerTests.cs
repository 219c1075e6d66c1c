using Brassfold.Cinderlot.Model.Client;
using Brassfold.Cinderlot.Model.Loading;
using Brassfold.Common.Model.Connection;
using NSubstitute;

namespace Cinderlot.Client.Model.Tests.Loading;

public sealed class LoadManagerTests : IDisposable
{
    private readonly Stage stage = new();
    private readonly List<TaskCompletionSource<PlayerInitializtionInfo>> loads = [];
    private readonly IMainStateMachine places = Substitute.For<IMainStateMachine>();
    private readonly INestedStateMachine windows = Substitute.For<INestedStateMachine>();

    public LoadManagerTests()
    {
        stage.Start();
        var loader = Substitute.For<IGameLoader>();
        loader.LoadAsync().Returns(_ =>
        {
            loads.Add(new());
            return loads[^1].Task;
        });
        windows.CurrentState.Returns(new GameLoadEntryState());
        var scenes = Substitute.For<ISceneManager>();
        new GameLoadStateManager(loader, places, windows, new ConnectionExceptionHolder(), scenes).Initialize();
    }

    private IEnumerable<string> Raised => places.ReceivedCalls().Concat(windows.ReceivedCalls())
        .SelectMany(call => call.GetArguments()).OfType<EventArgs>().Select(raised => raised.Id);

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void If_the_game_is_loaded_twice_at_the_same_time_the_scene_of_the_newer_load_opens(bool olderFails)
    {
        BeginLoad();
        BeginLoad();

        if (olderFails) loads[0].SetException(new ConnectionLostException(new IOException()));
        else loads[0].SetResult(new(StartScene.Downtown));
        loads[1].SetResult(new(StartScene.Map));
        stage.RunFrames(2);

        Assert.Equal(["gameloadentrystate_map"], Raised);
    }

    public void Dispose() => stage.Dispose();

    private void BeginLoad() => windows.OnStateChanged += Raise.Event<StateChangeDelegate>(null, typeof(GameLoadEntryState), null);
}
