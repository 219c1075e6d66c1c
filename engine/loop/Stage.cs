using Cinderlot.Engine.Drawing;
using Cinderlot.Engine.Platform;
using Cinderlot.Engine.Ui;

namespace Cinderlot.Engine;

/// <summary>One running game: its scenes, its container, its services and the frame that moves them all.</summary>
public sealed class Stage : IDisposable
{
    // Flows with the code that made the stage, so tests side by side each see their own.
    private static readonly AsyncLocal<Stage?> Ambient = new();

    // So that a crash takes little, and something that changes in each frame keeps no disk busy.
    private const double SecondsBetweenFlushes = 1;

    private readonly SynchronizationContext? outerContext = SynchronizationContext.Current;
    private readonly Queue<Action> beforeDrawing = new();
    private readonly Queue<Action> destroyLater = new();
    private Container? container;
    private long lastStep;
    private double nextFlush;
    private bool isDisposed;

    /// <summary>Makes the calling thread the main thread and this stage the current one.</summary>
    public Stage(StageOptions? options = null)
    {
        options ??= new();
        TimeProvider = options.TimeProvider;
        Preferences = options.Preferences;
        Audio = options.Audio;
        Device = options.Device;
        Logger = new Logger(options.LogOutput, MainThread);
        Notifications = new DesktopNotificationCenter(TimeProvider);
        Routines = new RoutineSchedule(Clock);
        Scenes = new SceneSet(this);
        FirstScene = new Scene(this, "FirstScene");
        Backstage = new Scene(this, "Backstage");
        Resources = new ResourceStore(this, options.Content);
        Display = new Display(this);
        Input = new InputSystem(this);
        lastStep = TimeProvider.GetTimestamp();
        Enter();
    }

    /// <summary>Raised with true when the window is put away and with false when it comes back.</summary>
    public event Action<bool>? PauseChanged;

    /// <summary>Raised once, before the scenes are destroyed.</summary>
    public event Action? Quitting;

    public static Stage Current => CurrentOrNull ?? throw new InvalidOperationException("There is no stage: create one first");
    public static Stage? CurrentOrNull => Ambient.Value;

    public TimeProvider TimeProvider { get; }
    public FrameClock Clock { get; } = new();
    public MainThreadContext MainThread { get; } = new();
    public Logger Logger { get; }
    public Preferences Preferences { get; }
    public IAudio Audio { get; }
    public IDevice Device { get; }
    public DesktopNotificationCenter Notifications { get; }
    public SceneSet Scenes { get; }
    public ResourceStore Resources { get; }
    public Display Display { get; }
    public InputSystem Input { get; }

    /// <summary>Lives as long as the stage and holds the installers; other scenes are loaded beside it.</summary>
    public Scene FirstScene { get; }

    public Container Container => container ?? throw new InvalidOperationException("The stage has not been started");
    public bool HasStarted => container is not null;
    public bool IsPaused { get; private set; }

    /// <summary>False while the player is at another window.</summary>
    public bool HasFocus { get; set; } = true;

    public bool WantsToQuit { get; private set; }

    /// <summary>Asked before the window closes. Whoever answers false calls <see cref="Quit"/> himself when it is time.</summary>
    public Func<bool>? MayClose { get; set; }

    internal BehaviourSchedule Behaviours { get; } = new();
    internal RoutineSchedule Routines { get; }
    internal LayoutQueue Layout { get; } = new();

    /// <summary>Holds what belongs to no scene of the game: the interface's camera and the loaded templates.</summary>
    internal Scene Backstage { get; }

    /// <summary>Grows with every change that could show on the screen.</summary>
    internal long Revision { get; private set; }

    /// <summary>The last revision in which more has changed than what moves in steps, as smoke does.</summary>
    internal long SmoothRevision { get; set; }

    /// <summary>Builds the services for a start. Another thread may do it, while nobody else uses the preferences.</summary>
    /// <param name="installers">Of two bindings of one contract the later wins.</param>
    public Container BuildServices(params IEnumerable<Installer> installers)
    {
        SynchronizationContext? before = SynchronizationContext.Current;
        SynchronizationContext.SetSynchronizationContext(MainThread); // what a service begins and awaits goes on in a frame
        try
        {
            var services = new Container([new StageInstaller(this), .. installers]);
            services.Start();
            return services;
        }
        finally
        {
            SynchronizationContext.SetSynchronizationContext(before);
        }
    }

    /// <inheritdoc cref="Start(string?, Container)"/>
    public void Start(string? firstScene = null, params IEnumerable<Installer> installers) =>
        Start(firstScene, BuildServices(installers));

    /// <summary>Fills the first scene, then injects and wakes it.</summary>
    /// <param name="firstScene">The layout whose objects fill it; null leaves it empty.</param>
    /// <param name="services">What the stage ticks from now on, and disposes with itself.</param>
    public void Start(string? firstScene, Container services)
    {
        if (container is not null) throw new InvalidOperationException("The stage has been started already");
        Enter();
        container = services;
        if (firstScene is not null) Scenes.Fill(FirstScene, firstScene);
        FirstScene.InjectAndWake();
    }

    /// <summary>Makes this the current stage again, for whoever runs several on one thread.</summary>
    public void Enter()
    {
        if (Ambient.Value != this) Ambient.Value = this;
        MainThread.Enter();
    }

    /// <summary>Runs one frame that lasts as long as the time provider says has passed since the last one.</summary>
    public void Step()
    {
        long now = TimeProvider.GetTimestamp();
        double seconds = TimeProvider.GetElapsedTime(lastStep, now).TotalSeconds;
        lastStep = now;
        Step(seconds);
    }

    /// <summary>Runs one frame of the given real length.</summary>
    public void Step(double seconds)
    {
        ObjectDisposedException.ThrowIf(isDisposed, this);
        Enter();
        MainThread.RunPosted();
        Scenes.FinishOperations();
        Notifications.Deliver();

        for (int steps = Clock.Advance(seconds); steps > 0; steps--) Behaviours.Run(Callback.FixedStep);

        // Before the views' frame: a button compares a click with the state that it sampled in the frame before.
        Input.Deliver();

        Behaviours.StartPending();
        Behaviours.Run(Callback.Frame);
        container?.Tick();
        Routines.Run();
        Behaviours.StartPending();
        Behaviours.Run(Callback.Animate);

        Behaviours.StartPending();
        Behaviours.Run(Callback.LateFrame);

        // What the late frame has made must start before it is drawn, or it would flash its template's text.
        Behaviours.StartPending();
        while (beforeDrawing.TryDequeue(out Action? finish))
        {
            Log.Guard(finish);
            Behaviours.StartPending();
        }

        while (destroyLater.TryDequeue(out Action? destroy)) destroy();
        Behaviours.Sweep();
        Layout.Flush();

        // Until the services are there, another thread may still be using the preferences.
        if (container is not null && Clock.Real >= nextFlush && Preferences.FlushAside()) nextFlush = Clock.Real + SecondsBetweenFlushes;
    }

    /// <summary>Runs once after the late step of this frame, for what was made too late to have a late step of its own.</summary>
    public void BeforeDrawing(Action finish) => beforeDrawing.Enqueue(finish);

    public void SetPaused(bool paused)
    {
        if (IsPaused == paused) return;
        IsPaused = paused;
        Behaviours.Run(paused ? Callback.Paused : Callback.Resumed);
        Log.Raise(PauseChanged, handler => handler(paused));
        if (paused) Preferences.Flush();
    }

    /// <summary>Asks whoever runs the frames to stop.</summary>
    public void Quit() => WantsToQuit = true;

    /// <summary>What the window's close button does: quits, unless somebody wants to put a question first.</summary>
    public void Close()
    {
        if (MayClose?.Invoke() != false) Quit();
    }

    public void Dispose()
    {
        if (isDisposed) return;
        isDisposed = true;
        Enter();
        Log.Raise(Quitting, handler => handler());
        Scenes.DestroyAll();
        FirstScene.Destroy();
        if (container is not null) Log.Guard(container.Dispose);
        Preferences.Flush();
        Display.Dispose();

        MainThread.Close();
        Ambient.Value = null;
        SynchronizationContext.SetSynchronizationContext(outerContext);
    }

    /// <param name="inSteps">The change is one of a few each second, for which a resting window has frames enough.</param>
    internal void RequestRedraw(bool inSteps = false)
    {
        Revision++;
        if (!inSteps) SmoothRevision = Revision;
    }

    internal void DestroyLater(Action destroy) => destroyLater.Enqueue(destroy);
}
