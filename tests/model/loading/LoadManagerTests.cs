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
    private readonly ConnectionExceptionHolder shown = new();

    public LoadManagerTests()
    {
        stage.Start();
        var loader = Substitute.For<IGameLoader>();
        loader.LoadAsync().Returns(_ =>
        {
            loads.Add(new());
            return loads[^1].Task;
        });
        loader.ReconnectAsync().Returns(Task.FromException<PlayerInitializtionInfo>(new ServerDownException(new Version(1, 0))));
        windows.CurrentState.Returns(new GameLoadEntryState());
        var scenes = Substitute.For<ISceneManager>();
        new GameLoadStateManager(loader, places, windows, shown, scenes).Initialize();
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

    [Fact]
    public void If_a_reconnect_fails_while_a_message_about_the_failed_start_is_open_the_player_sees_the_new_reason()
    {
        places.CurrentState.Returns(Substitute.For<IGameLoadState>());
        windows.CurrentState.Returns(new ConnectionPendingState());

        windows.OnStateChanged += Raise.Event<StateChangeDelegate>(typeof(ServerDownState), typeof(ConnectionPendingState), null);
        stage.RunFrames(2);

        Assert.Equal([DefaultState.ConnectionLost.Id], Raised);
    }

    [Fact]
    public void If_another_device_logs_in_while_the_game_is_loading_the_player_still_sees_this_reason_when_the_loading_fails()
    {
        BeginLoad();
        places.CurrentState.Returns(new ConnectionLostState());
        var reason = new AccountInUseException(new IOException());
        shown.UpdateException(reason);

        loads[0].SetException(new ConnectionLostException(new IOException()));
        stage.RunFrames(2);

        Assert.Same(reason, shown.CurrentException.Value);
    }

    public void Dispose() => stage.Dispose();

    private void BeginLoad() => windows.OnStateChanged += Raise.Event<StateChangeDelegate>(null, typeof(GameLoadEntryState), null);
}
