using Brassfold.Cinderlot.Model.Downtown;
using Brassfold.Cinderlot.Model.Fsm;
using NestedState = Brassfold.Common.Model.Fsm.NestedState;

namespace Cinderlot.Client.Model.Tests.Fsm;

/// <summary>A small place with a paid dialogue, and a street outside.</summary>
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
    public void Going_back_from_the_entry_leaves_the_place_even_when_a_screen_throws()
    {
        windows.OnStateChanged += (_, _, _) => throw new TimeoutException();

        Assert.Throws<TimeoutException>(() => windows.Event(ClosableState.CloseButton));

        Assert.False(windows.IsRunning);
        Assert.IsType<Street>(main.CurrentState);
    }

    [Fact]
    public void A_paid_dialogue_is_left_even_when_its_window_throws_while_it_closes()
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
    public void The_place_can_be_left_over_an_open_pop_up(string eventId, Type exit)
    {
        windows.Event(Buy);
        windows.OnStateChanged += (_, to, _) => steps.Add(to.Name);

        main.Event(new(eventId));

        Assert.Equal(exit.Name, steps[0]);
        Assert.False(windows.IsRunning);
    }

    [Fact]
    public void A_reconnect_lies_above_everything_and_returns_to_the_window_on_its_layer_with_its_action()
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
    public void The_action_of_a_paid_dialogue_never_runs_for_the_next_one(string answers, string expected)
    {
        info.OnClick = () => steps.Add("action");
        windows.Event(Buy);
        foreach (string answer in answers.Split(' ')) windows.Event(new(answer));

        windows.Event(Buy);
        windows.Event(DialogueWithPriceState.Accept);

        Assert.Equal(expected, string.Join(' ', steps));
    }

    [Theory]
    [InlineData(CurrencyEnum.Hard, false, "tab market_tab")]
    [InlineData(CurrencyEnum.Soft, false, "tab ")]
    [InlineData(CurrencyEnum.Hard, true, "")]
    public void Short_of_money_the_way_leads_to_the_shop_once_that_is_open(CurrencyEnum currency, bool isLocked, string expected)
    {
        town.SetBuildingLocked(BuildingType.Shop, isLocked);
        info.CurrencyType = currency;
        windows.Event(Buy);
        windows.Event(DialogueWithPriceDowntownState.ToShop);

        new Message(info, windows).Accept();

        Assert.Equal(expected, string.Concat(steps));
    }

    [Fact]
    public void A_reconnect_over_the_offer_of_the_shop_returns_to_where_declining_leads()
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
