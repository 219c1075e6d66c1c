using System.Diagnostics;
using Brassfold.Cinderlot.Model.Quests.Builder;
using Cinderlot.Engine.Platform;

namespace Brassfold.Cinderlot.Model.Quests.Tests;

/// <summary>
/// Runs the models of the editor without views. The editor starts with the files in the folder, as the real program does.
/// </summary>
public sealed class TestEditor : IDisposable
{
    private readonly StringWriter log = new();
    private readonly Stage stage;

    public TestEditor(string folder)
    {
        stage = new Stage(new() { Device = new HeadlessDevice { PersistentDataPath = folder }, LogOutput = log });
        stage.Start(firstScene: null, new BuilderModelInstaller());
        Run(Selector.LoadAsync());
        Get<IMainStateMachine>().Start<SelectorState>();
    }

    public string Log => $"{log}";

    public ISelector Selector => Get<ISelector>();

    public IEditor Editor => Get<IEditor>();

    public Builder.IHolder Holder => Get<Builder.IHolder>();

    /// <summary>The open screen, for example the list of quests.</summary>
    public IReadOnlyState? Screen => Get<IMainStateMachine>().CurrentState;

    /// <summary>The open window of the screen, or the entry state of the screen if no window is open.</summary>
    public IReadOnlyState? Window => Get<INestedStateMachine>().CurrentState;

    public T Get<T>() where T : notnull
    {
        stage.Enter();
        return stage.Container.Resolve<T>();
    }

    /// <summary>Returns the text of the error window and closes the window.</summary>
    public string CloseError()
    {
        Assert.IsType<ErrorState>(Window);
        string text = Get<ILocalization>().GetText(Get<IMessage>().TextKey.Value);
        Get<IMessage>().Accept();
        return text;
    }

    /// <summary>Saves the project and waits until both files are written.</summary>
    public void Save()
    {
        const string Done = "Editor save complete";
        int before = Log.Split(Done).Length;
        Selector.Save();
        RunUntil(() => Log.Split(Done).Length > before);
    }

    public void Run(Task work)
    {
        RunUntil(() => work.IsCompleted);
        work.GetAwaiter().GetResult();
    }

    public void RunUntil(Func<bool> condition)
    {
        long start = Stopwatch.GetTimestamp();
        while (!condition())
        {
            Assert.True(Stopwatch.GetElapsedTime(start) < TimeSpan.FromMinutes(3), $"Nothing came of it.\n{Log}");
            stage.Step();
        }
    }

    public void Dispose() => stage.Dispose();
}
