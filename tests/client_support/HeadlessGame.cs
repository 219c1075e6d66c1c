using System.Diagnostics;
using System.Runtime.CompilerServices;
using Brassfold.Cinderlot.Model.Client;
using Brassfold.Common.Model.Account;
using Brassfold.Common.View.Fsm;
using Cinderlot.Engine.Platform;

namespace Brassfold.Cinderlot.Tests.Play;

/// <summary>The real game without a window, on a device of its own. Frames run only inside the methods that wait.</summary>
public abstract class HeadlessGame(string deviceFolder, StreamProxy line, ErrorLog errors)
{
    /// <summary>Milliseconds for connections and answers. On a busy machine, they take longer than a player would wait.</summary>
    protected const int AnswerTimeout = 180_000;

    private static readonly TimeSpan Patience = TimeSpan.FromMilliseconds(AnswerTimeout);

    private readonly Queue<string> lastLines = [];

    /// <summary>Between this client and the host's RPC service.</summary>
    public StreamProxy Line => line;

    public HeadlessDevice Device { get; } = new() { PersistentDataPath = deviceFolder };

    /// <summary>Has the web API name the endpoint, which is how versions and maintenance are learnt; the line is then passed by.</summary>
    public bool AsksForEndpoints { get; set; }

    public Stage Stage => RunningStage ?? throw new InvalidOperationException("The game is not running");

    public long PlayerId => Get<IAccountManager>().Account.Id;

    /// <summary>The main machine's state.</summary>
    public IReadOnlyState? Place => Get<IMainStateMachine>().CurrentState;

    /// <summary>The nested machine's state.</summary>
    public IReadOnlyState? Window => Get<INestedStateMachine>().CurrentState;

    protected Stage? RunningStage { get; private set; }

    /// <summary>Whether the loading screen has yet to fade.</summary>
    private bool IsCovered => Place is not ILoadingState && Stage.FirstScene.GetAll<LoadingView>().Any(screen => screen.IsShown());

    private string Whereabouts =>
        $"{(RunningStage is null ? "It has quit" : $"It is in {Place}, {Window}")}. The log ends:\n{string.Join('\n', lastLines)}";

    /// <summary>Anything of the container. It also makes this client the current one, so act on the result at once.</summary>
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
            if (Stopwatch.GetElapsedTime(start) > Patience) Assert.Fail($"The game waited in vain for {what}\n{Whereabouts}");

            RunWaitingFrame(frame);
        }
    }

    /// <summary>Runs until either machine is in a <typeparamref name="TState"/>.</summary>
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

    /// <summary>Runs until the server has answered all that was asked, and neither side has anything more to say.</summary>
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

        Assert.Fail($"Client and server never fall silent. {Whereabouts}");
    }

    /// <summary>Ends the program; the device keeps its files and preferences.</summary>
    public void Quit()
    {
        RunningStage?.Dispose();
        RunningStage = null;
    }

    /// <summary>One frame of a wait, which must leave time to the threads that are waited for.</summary>
    protected abstract void RunWaitingFrame(int frame);

    /// <summary>Ends the program if it runs, and sets up the stage of its next start.</summary>
    protected Stage SetStage(StageOptions options)
    {
        Quit();
        RunningStage = new Stage(options with { Device = Device });
        RunningStage.Logger.Received += Logger_Received;

        // Most players' mouse lies over the window, so each frame asks what is under it, also in the middle of a change.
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
