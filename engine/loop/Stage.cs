using Cinderlot.Engine.Drawing;
using Cinderlot.Engine.Platform;
using Cinderlot.Engine.Ui;

namespace Cinderlot.Engine;

/// <summary>A running game: its scenes, its container, its services and the steps of each frame.</summary>
public sealed class Stage : IDisposable
{
    // Each asynchronous flow has its own current stage, so that parallel tests do not affect each other.
    private static readonly AsyncLocal<Stage?> Ambient = new();

    // Preferences are saved at this interval. A crash then loses little, and a value that changes in every frame does not keep the disk
    // busy.
    private const double SecondsBetweenFlushes = 1;

    private readonly SynchronizationContext? outerContext = SynchronizationContext.Current;
    private readonly Queue<Action> beforeDrawing = new();
    private readonly Queue<Action> destroyLater = new();
    private Container? container;
    private long lastStep;
    private double nextFlush;
    private bool isDisposed;

    /// <summary>Creates a stage and makes it the current one. The calling thread becomes the main thread.</summary>
    public Stage(StageOptions? options = null)
    {
        options ??= new();
        TimeProvider = options.TimeProvider;
        Preferences = options.Preferences;
        Audio = options.Audio;
        Device = options.Device;
        Logger = new Logger(options.LogOutput, MainThread);
        Notifications = new NotificationCenter(TimeProvider);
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

    /// <summary>Raised with true when the window is minimized or hidden, and with false when it is visible again.</summary>
    public event Action<bool>? PauseChanged;

    /// <summary>Raised once when the stage ends, before the scenes are destroyed.</summary>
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
    public NotificationCenter Notifications { get; }
    public SceneSet Scenes { get; }
    public ResourceStore Resources { get; }
    public Display Display { get; }
    public InputSystem Input { get; }

    /// <summary>The first scene, which exists as long as the stage. Other scenes are loaded in addition to it.</summary>
    public Scene FirstScene { get; }

    public Container Container => container ?? throw new InvalidOperationException("The stage has not been started");
    public bool HasStarted => container is not null;
    public bool IsPaused { get; private set; }

    /// <summary>Whether the player is using the game's window and not another one.</summary>
    public bool HasFocus { get; set; } = true;

    public bool WantsToQuit { get; private set; }

    /// <summary>
    /// Called by <see cref="Close"/>. If it returns false, the window stays open until <see cref="Quit"/> is called.
    /// </summary>
    public Func<bool>? MayClose { get; set; }

    internal BehaviourSchedule Behaviours { get; } = new();
    internal RoutineSchedule Routines { get; }
    internal LayoutQueue Layout { get; } = new();

    /// <summary>Contains objects that belong to no scene of the game: the camera of the UI and the loaded templates.</summary>
    internal Scene Backstage { get; }

    /// <summary>Increases with every change that may be visible on the screen.</summary>
    internal long Revision { get; private set; }

    /// <summary>The last revision with a change that needs the full frame rate. Slow animations, such as smoke, do not need it.</summary>
    internal long SmoothRevision { get; set; }

    /// <summary>
    /// Creates the services of the game. This can run on another thread if no other code uses the preferences in the meantime.
    /// </summary>
    /// <param name="installers">If they bind a contract several times, the last binding is used, but a list contains all.</param>
    public Container BuildServices(params IEnumerable<Installer> installers)
    {
        SynchronizationContext? before = SynchronizationContext.Current;

        // When a service continues after an await, its code then runs on the main thread.
        SynchronizationContext.SetSynchronizationContext(MainThread);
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

    /// <summary>Creates the objects of the first scene, injects the services and activates the objects.</summary>
    /// <param name="firstScene">The name of the layout. If null, the scene contains only objects that code has added.</param>
    /// <param name="services">The container of the services. The stage ticks it in every frame and disposes it at the end.</param>
    public void Start(string? firstScene, Container services)
    {
        if (container is not null) throw new InvalidOperationException("The stage has been started already");
        Enter();
        container = services;
        if (firstScene is not null) Scenes.Fill(FirstScene, firstScene);
        FirstScene.InjectAndWake();
    }

    /// <summary>Makes this the current stage again, if several stages run on one thread.</summary>
    public void Enter()
    {
        if (Ambient.Value != this) Ambient.Value = this;
        MainThread.Enter();
    }

    /// <summary>Runs one frame. Its length is the time since the last one.</summary>
    public void Step()
    {
        long now = TimeProvider.GetTimestamp();
        double seconds = TimeProvider.GetElapsedTime(lastStep, now).TotalSeconds;
        lastStep = now;
        Step(seconds);
    }

    /// <summary>Runs one frame with the given length in real time.</summary>
    public void Step(double seconds)
    {
        ObjectDisposedException.ThrowIf(isDisposed, this);
        Enter();
        MainThread.RunPosted();
        Scenes.FinishOperations();
        Notifications.Deliver();

        for (int steps = Clock.Advance(seconds); steps > 0; steps--) Behaviours.Run(Callback.FixedStep);

        // Input is processed before the views run their frame, because a button compares a click with the state from the previous frame.
        Input.Deliver();

        Behaviours.StartPending();
        Behaviours.Run(Callback.Frame);
        container?.Tick();
        Routines.Run();
        Behaviours.StartPending();
        Behaviours.Run(Callback.Animate);

        Behaviours.StartPending();
        Behaviours.Run(Callback.LateFrame);

        // Objects created in the late phase must start before they are drawn. Otherwise, they would look like their templates for a frame.
        Behaviours.StartPending();
        while (beforeDrawing.TryDequeue(out Action? finish))
        {
            Log.RunSafely(finish);
            Behaviours.StartPending();
        }

        while (destroyLater.TryDequeue(out Action? destroy)) destroy();
        Behaviours.Sweep();
        Layout.Flush();

        // The preferences are not saved here before the services exist, because another thread may be using them.
        if (container is not null && Clock.Real >= nextFlush && Preferences.FlushInBackground())
            nextFlush = Clock.Real + SecondsBetweenFlushes;
    }

    /// <summary>
    /// Runs an action once after the late phase of this frame, for example for objects that were created too late to take part in it.
    /// </summary>
    public void BeforeDrawing(Action finish) => beforeDrawing.Enqueue(finish);

    public void SetPaused(bool paused)
    {
        if (IsPaused == paused) return;
        IsPaused = paused;
        Behaviours.Run(paused ? Callback.Paused : Callback.Resumed);
        Log.Raise(PauseChanged, handler => handler(paused));
        if (paused) Preferences.Flush();
    }

    /// <summary>Requests the end of the main loop.</summary>
    public void Quit() => WantsToQuit = true;

    /// <summary>
    /// Handles the window's close button: quits, unless <see cref="MayClose"/> prevents it, for example to ask the player first.
    /// </summary>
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
        if (container is not null) Log.RunSafely(container.Dispose);
        Preferences.Flush();
        Display.Dispose();

        MainThread.Close();
        Ambient.Value = null;
        SynchronizationContext.SetSynchronizationContext(outerContext);
    }

    /// <param name="inSteps">
    /// Whether the change belongs to a slow animation, for which the low frame rate of an idle window is sufficient.
    /// </param>
    internal void RequestRedraw(bool inSteps = false)
    {
        Revision++;
        if (!inSteps) SmoothRevision = Revision;
    }

    internal void DestroyLater(Action destroy) => destroyLater.Enqueue(destroy);
}
