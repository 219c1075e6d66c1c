using Brassfold.Cinderlot.Model.Downtown;
using Brassfold.Cinderlot.Model.Fsm;
using NestedState = Brassfold.Common.Model.Fsm.NestedState;

namespace Cinderlot.Client.Model.Tests.Fsm;

/// <summary>Tests how windows open and close. The test game has a building with a payment dialogue, and a street outside.</summary>
public class NestedStateMachineTests
{
    private static readonly EventArgs Buy = new("buy");
    private static readonly EventArgs Leave = new("leave");

    private readonly Main main = new();
    private readonly NestedStateMachine windows = new();
    private readonly MessageWithPriceInfo info = new();
    private readonly List<string> steps = [];
    private readonly DowntownModel town = new();

    public NestedStateMachineTests()
    {
        windows.Initialize(main);
        main.Add(new Place(windows, new Counter(), new Purchase(info, steps), new GoToShopState(new MessageInfo(), town)));
        main.Add(new Street(steps));
        main.Add(new ConnectionLostState());
        main.Start<Place>();
    }

    [Fact]
    public void Closing_the_main_window_of_a_building_returns_to_the_town_even_if_a_listener_throws_an_exception()
    {
        windows.OnStateChanged += (_, _, _) => throw new TimeoutException();

        Assert.Throws<TimeoutException>(() => windows.Event(ClosableState.CloseButton));

        Assert.False(windows.IsRunning);
        Assert.IsType<Street>(main.CurrentState);
    }

    [Fact]
    public void A_payment_dialogue_closes_even_if_a_listener_throws()
    {
        windows.Event(Buy);
        windows.OnLayerChange += (_, _, _) => throw new TimeoutException();

        Assert.Throws<TimeoutException>(() => windows.Event(DialogueWithPriceState.Accept));

        Assert.Equal(["paid"], steps);
        Assert.IsType<Counter>(windows.CurrentState);
    }

    [Theory]
    [InlineData("leave", typeof(ServiceExitState))]
    [InlineData("default_state_connection_lost", typeof(ConnectionExitState))]
    public void The_player_can_leave_a_building_while_a_popup_is_open(string eventId, Type exit)
    {
        windows.Event(Buy);
        windows.OnStateChanged += (_, to, _) => steps.Add(to.Name);

        main.Event(new(eventId));

        Assert.Equal(exit.Name, steps[0]);
        Assert.False(windows.IsRunning);
    }

    [Fact]
    public void After_a_reconnect_the_window_that_was_open_before_is_shown_again()
    {
        windows.OnLayerChange += (from, to, state) => steps.Add($"{from}>{to} {state.Name}");
        info.OnClick = () => steps.Add("action");

        windows.Event(Buy);
        windows.Event(NestedState.ConnectionPending);
        windows.Event(NestedState.ConnectionPending, requireTransition: false);
        windows.Event(ConnectionPendingState.ReconnectSuccess);
        windows.Event(DialogueWithPriceState.Accept);

        Assert.Equal(
            ["0>2 Purchase", "2>2147483647 ConnectionPendingState", "2147483647>2 Purchase", "paid", "action", "2>0 Counter"], steps);
    }

    [Theory]
    [InlineData("dialogue_state_accept", "paid action paid")]
    [InlineData("dialogue_state_decline", "paid")]
    [InlineData("global_back_invoked", "paid")]
    [InlineData("dialogue_state_to_shop global_back_invoked", "paid")]
    public void The_action_of_a_closed_payment_dialogue_does_not_run_when_the_player_accepts_the_next_payment(
        string events, string expected)
    {
        info.OnClick = () => steps.Add("action");
        windows.Event(Buy);
        foreach (string eventId in events.Split(' ')) windows.Event(new(eventId));

        windows.Event(Buy);
        windows.Event(DialogueWithPriceState.Accept);

        Assert.Equal(expected, string.Join(' ', steps));
    }

    [Theory]
    [InlineData(CurrencyEnum.Hard, false, "tab market_tab")]
    [InlineData(CurrencyEnum.Soft, false, "tab ")]
    [InlineData(CurrencyEnum.Hard, true, "")]
    public void A_player_without_enough_money_is_sent_to_the_shop_if_it_is_unlocked(CurrencyEnum currency, bool isLocked, string expected)
    {
        town.SetBuildingLocked(BuildingType.Shop, isLocked);
        info.CurrencyType = currency;
        windows.Event(Buy);
        windows.Event(DialogueWithPriceDowntownState.ToShop);

        new Message(info, windows).Accept();

        Assert.Equal(expected, string.Concat(steps));
    }

    [Fact]
    public void If_the_connection_is_lost_while_the_shop_is_offered_the_reconnect_cancels_the_offer()
    {
        IReadOnlyState? entry = windows.CurrentState;
        windows.Event(Buy);
        windows.Event(DialogueWithPriceDowntownState.ToShop);

        windows.Event(NestedState.ConnectionPending);
        windows.Event(ConnectionPendingState.ReconnectSuccess);

        Assert.Same(entry, windows.CurrentState);
    }

    private sealed class Main : StateMachine, IMainStateMachine;

    private sealed class Street(List<string> steps) : DefaultState
    {
        public override void OnEnter(Args? args) => steps.Add($"tab {(args as EntryArgs)?.Id}");
    }

    private sealed class Place(INestedStateMachine windows, Counter counter, params IState[] popups) : NestingState(
        windows, counter, new ConnectionPendingState(), new ConnectionExitState(),
        [.. popups, new ServiceExitState(), new ExitState(Leave), new ExitToShopState(new(Leave.Id, ""))])
    {
        public override void OnEnter(Args? args)
        {
            base.OnEnter(args);
            NestedStateMachine.Start<Counter>();
        }

        public override ITransition<IState>? Event(EventArgs args) =>
            args.Is(Leave) ? new Transition<Street, EntryArgs>(new((args as EntryEventArgs)?.EntryArgId ?? "none")) : base.Event(args);
    }

    private sealed class Counter : EntryState
    {
        public override ITransition<IState>? Event(EventArgs args) => args.Is(Buy) ? Open<Purchase>(layer: 2) : base.Event(args);
    }

    private sealed class Purchase(IMessageWithPriceInfo info, List<string> steps) : DialogueWithPriceDowntownState(info)
    {
        protected override ITransition<IState> CloseTransition { get; } = new Transition<Counter>();

        protected override void OnAccept() => steps.Add("paid");
    }
}
