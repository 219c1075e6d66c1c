using System.Diagnostics;
using System.Runtime.CompilerServices;
using Brassfold.Cinderlot.Model.Client;
using Brassfold.Common.Model.Account;
using Brassfold.Common.View.Fsm;
using Cinderlot.Engine.Platform;

namespace Brassfold.Cinderlot.Tests.Play;

/// <summary>
/// Runs the real game without a window on a simulated device. Frames run only inside the methods that a test calls, such as <see
/// cref="RunFrames"/>.
/// </summary>
public abstract class HeadlessGame(string deviceFolder, StreamProxy proxy, ErrorLog errors)
{
    /// <summary>
    /// The time limit in milliseconds for connections, responses and everything else that a test waits for. It is longer than a player
    /// would wait, because a busy machine can be slow.
    /// </summary>
    protected const int ResponseTimeout = 180_000;

    private static readonly TimeSpan Timeout = TimeSpan.FromMilliseconds(ResponseTimeout);

    private readonly Queue<string> lastLines = [];

    /// <summary>The proxy on the connection between this client and the host's RPC service.</summary>
    public StreamProxy Connection => proxy;

    public HeadlessDevice Device { get; } = new() { PersistentDataPath = deviceFolder };

    /// <summary>
    /// Whether the client gets the host's address from the web API, which also reports versions and maintenance. The connection then
    /// bypasses <see cref="Connection"/>.
    /// </summary>
    public bool RequestsEndpoints { get; set; }

    public Stage Stage => RunningStage ?? throw new InvalidOperationException("The game is not running");

    public long PlayerId => Get<IAccountManager>().Account.Id;

    /// <summary>The current state of the main state machine. It shows where the player is, for example in town or on the map.</summary>
    public IReadOnlyState? Place => Get<IMainStateMachine>().CurrentState;

    /// <summary>The current state of the nested state machine, for example an open window or a phase of a battle.</summary>
    public IReadOnlyState? Window => Get<INestedStateMachine>().CurrentState;

    protected Stage? RunningStage { get; private set; }

    /// <summary>Whether the loading screen is still visible although the game has left the loading state.</summary>
    private bool IsCovered => Place is not ILoadingState && Stage.FirstScene.GetAll<LoadingView>().Any(screen => screen.IsShown());

    private string Status =>
        $"{(RunningStage is null ? "It has quit" : $"It is in {Place}, {Window}")}. The log ends:\n{string.Join('\n', lastLines)}";

    /// <summary>
    /// Returns a service of the game. Also makes this client the current one, so use the result before another client runs.
    /// </summary>
    public T Get<T>() where T : notnull
    {
        Stage.Enter();
        return Stage.Container.Resolve<T>();
    }

    public abstract void RunFrames(int count = 1);

    public void RunUntil(Func<bool> condition, [CallerArgumentExpression(nameof(condition))] string what = "")
    {
        long start = Stopwatch.GetTimestamp();
        for (int frame = 1; !condition(); frame++)
        {
            if (Stopwatch.GetElapsedTime(start) > Timeout) Assert.Fail($"The game has not reached {what} in time\n{Status}");

            RunWaitingFrame(frame);
        }
    }

    /// <summary>Runs until the main or the nested state machine is in a <typeparamref name="TState"/>.</summary>
    public void RunUntil<TState>() => RunUntil(() => Place is TState || Window is TState, typeof(TState).Name);

    public void Await(Task task)
    {
        RunUntil(() => task.IsCompleted);
        task.GetAwaiter().GetResult();
    }

    public T Await<T>(Task<T> task)
    {
        Await((Task)task);
        return task.Result;
    }

    /// <summary>Runs until the server has answered all requests and neither side sends anything more.</summary>
    public void Settle()
    {
        var client = (Client)Get<IClient>();
        for (int round = 0; round < 500; round++)
        {
            long? sentBefore = client.Statistics?.PacketsOutTotal;
            Await(client.WaitForServerAsync());
            RunFrames(3);
            if (round == 0 || client.Statistics?.PacketsOutTotal != sentBefore + 1) continue;

            RunUntil(() => !IsCovered);
            return;
        }

        Assert.Fail($"Client and server do not stop sending messages. {Status}");
    }

    /// <summary>Quits the game. The device keeps its files and preferences.</summary>
    public void Quit()
    {
        RunningStage?.Dispose();
        RunningStage = null;
    }

    /// <summary>Runs one frame while a test is waiting. Pauses regularly, so that background threads can continue.</summary>
    protected abstract void RunWaitingFrame(int frame);

    /// <summary>Quits the game if it is running, and creates the stage for its next start.</summary>
    protected Stage SetStage(StageOptions options)
    {
        Quit();
        RunningStage = new Stage(options with { Device = Device });
        RunningStage.Logger.Received += Logger_Received;

        // Moves the mouse over the window, where most players have it. After each change on the screen, the stage searches for the
        // control under the mouse, even while windows are changing.
        RunningStage.Input.MovePointer(new(RunningStage.Display.Width / 2, RunningStage.Display.Height / 2));
        return RunningStage;
    }

    private void Logger_Received(string condition, string stackTrace, LogType type)
    {
        if (type is not (LogType.Log or LogType.Warning)) errors.Report($"client: {condition}\n{stackTrace}");
        if (lastLines.Count == 25) lastLines.Dequeue();
        lastLines.Enqueue(condition[..Math.Min(condition.Length, 300)]);
    }
}
