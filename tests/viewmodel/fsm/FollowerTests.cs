/*
 * Checks when a view model bound to one window state becomes active, loses interactivity or is
 * told to leave. The nested states below form a small state machine that is driven by event ids,
 * and Window records its Enter and Exit calls in order.
 */
namespace Cinderlot.Client.ViewModel.Tests.Fsm;

public class FollowerTests
{
    private readonly NestedStateMachine windows = new();

    public FollowerTests()
    {
        // All states that the events can lead to must be registered before the machine starts.
        foreach (IState state in new IState[] { new Screen(), new Popup(), new Other(), new ServiceExitState() }) windows.Add(state);
    }

    /// <summary>
    /// A popup takes away only the interactivity. Returning to the screen from it calls Enter a
    /// second time with no Exit between, so Enter must tolerate repetition.
    /// </summary>
    [Theory]
    [InlineData("", true, true, "enter")]
    [InlineData("popup", true, false, "enter")]
    [InlineData("popup screen", true, true, "enter enter")]
    [InlineData("popup other", false, false, "enter exit")]
    [InlineData("other popup", false, false, "enter exit")]
    public void A_window_stays_active_below_a_popup_and_closes_when_another_window_replaces_it(
        string events, bool active, bool interactive, string calls)
    {
        var window = new Window(windows);
        windows.Start<Screen>();

        foreach (string id in events.Split(' ', StringSplitOptions.RemoveEmptyEntries)) windows.Event(new(id));

        Assert.Equal((active, interactive, calls), (window.IsActive.Value, window.IsInteractive.Value, string.Join(' ', window.Calls)));
    }

    [Fact]
    public void A_view_model_receives_no_events_after_it_was_disposed()
    {
        // Here the machine is already in Screen when the window is created, and Enter is still
        // called once.
        windows.Start<Screen>();
        using var container = new Container(Installer.Of(bindings =>
        {
            bindings.BindInstance<IReadOnlyNestedStateMachine>(windows);
            bindings.Bind<Window>().AsSelf();
        }));

        Window window = container.Resolve<Window>();
        window.Dispose();
        windows.Event(new("other"));

        Assert.Equal(["enter"], window.Calls);
    }

    private abstract class Anywhere : EntryState
    {
        /// <summary>
        /// Every state reacts alike: "popup" opens a layer above, "screen" replaces the window, and
        /// any other id leads to Other.
        /// </summary>
        public override ITransition<IState>? Event(EventArgs args) => args.Id switch
        {
            "popup" => Open<Popup>(layer: 1),
            "screen" => new Transition<Screen>(),
            _ => new Transition<Other>(),
        };
    }

    private sealed class Screen : Anywhere;

    private sealed class Popup : Anywhere;

    private sealed class Other : Anywhere;

    private sealed class Window : NestedStateMachineViewModel<Screen>
    {
        /// <summary>
        /// The list is created after the base constructor has run, so an Enter call from within
        /// that constructor would fail on null.
        /// </summary>
        public Window(IReadOnlyNestedStateMachine windows) : base(windows) => Calls = [];

        public List<string> Calls { get; }

        protected override void Enter() => Calls.Add("enter");

        protected override void Exit() => Calls.Add("exit");
    }
}
