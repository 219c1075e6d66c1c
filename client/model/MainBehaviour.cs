using Brassfold.Cinderlot.Model.Analytics;
using Brassfold.Cinderlot.Model.Client;
using Brassfold.Cinderlot.Model.Loading;
using Brassfold.Common.Model.Logging;

namespace Brassfold.Cinderlot.Model;

/// <summary>Starts the main state machine, updates the models in each frame, and closes the connection when the game ends.</summary>
public sealed class MainBehaviour : Behaviour, ISoundEventSource
{
    private readonly PluginStatus status = new("MainBehaviourStatus", actionsCount: 5);
    private IMainStateMachine stateMachine = null!;
    private IClient client = null!;
    private IClientSessionTimersManager timers = null!;
    private ILoadingObserver loadingObserver = null!;
    private IGameLoadStateManager loadStateManager = null!;
    private ISoundManagerReceiver soundManager = null!;
    private INewNotificationProvider newNotificationProvider = null!;
    private IPubTimerModel pubTimer = null!;

    [Inject]
    public void Initialize(
        MainStateMachine stateMachine,
        IReadOnlyList<DefaultState> places,
        IClient client,
        IClientSessionTimersManager timers,
        ILoadingObserver loadingObserver,
        IGameLoadStateManager loadStateManager,
        ISoundManagerReceiver soundManager,
        INewNotificationProvider newNotificationProvider,
        IPubTimerModel pubTimer,
        ICountryDefinitionModel country)
    {
        status.OnInit(internalCallsComplete: false);
        this.stateMachine = stateMachine;
        this.client = client;
        this.timers = timers;
        this.loadingObserver = loadingObserver;
        this.loadStateManager = loadStateManager;
        this.soundManager = soundManager;
        this.newNotificationProvider = newNotificationProvider;
        this.pubTimer = pubTimer;

        country.OnNeedUpdate += () => StartRoutine(country.UpdateCountry());
        soundManager.RegisterEmitter(Owner);
        stateMachine.Create(places);
        stateMachine.Start<InitState>();
        status.OnInit(internalCallsComplete: true);
    }

    protected override void OnStarted()
    {
        status.OnAction("Start", internalCallsComplete: false);
        Stage.Device.NeverSleep = true;
        stateMachine.Event(InitState.InitComplete);
        soundManager.RaiseEvent(this, AllSounds.Play.MusicDowntown);
        Stage.Input.MultiTouchEnabled = false;

        // Passes the initial pause state to the timer, because the engine calls OnPauseChanged only when the game is paused or resumed.
        pubTimer.OnApplicationPause(Stage.IsPaused);
        status.OnAction("Start", internalCallsComplete: true);
    }

    protected override void OnFrame()
    {
        client.Service();
        loadingObserver.Service();
        timers.Service();
        newNotificationProvider.Service();
    }

    protected override void OnFixedStep() => pubTimer.Tick();

    protected override void OnPauseChanged(bool paused)
    {
        status.OnApplicationPause(paused, internalCallsComplete: false);
        pubTimer.OnApplicationPause(paused);
        status.OnApplicationPause(paused, internalCallsComplete: true);
    }

    protected override void OnDestroyed()
    {
        Log.Info("Disconnect");

        // The load manager is disposed first. Otherwise, it would start a reconnect when the connection closes.
        loadStateManager.Dispose();
        client.CloseConnection();
        client.Shutdown();
    }
}
