using Brassfold.Common.Model.SimpleFsm;

namespace Cinderlot.Client.Model.Tests.Fsm;

public class StateMachineTests
{
    private static readonly EventArgs Next = new("next");

    private readonly StateMachine machine = new();
    private readonly List<string> steps = [];

    public StateMachineTests()
    {
        machine.Add(new A(steps));
        machine.Add(new B(steps));
        machine.Add(new C(steps));
        machine.Start<A>();
        steps.Clear();
    }

    [Fact]
    public void If_a_listener_raises_an_event_during_a_transition_the_states_are_still_entered_in_order()
    {
        machine.OnStateChanged += (from, to, _) =>
        {
            steps.Add($"{from?.Name}>{to.Name}");
            if (to == typeof(B)) machine.Event(Next);
        };

        machine.Event(Next);

        Assert.Equal(["exit A", "A>B", "exit B", "enter B", "B>C", "enter C"], steps);
    }

    [Fact]
    public void A_state_is_entered_even_if_a_listener_throws()
    {
        machine.OnStateChanged += (_, _, _) => throw new TimeoutException();

        Assert.Throws<TimeoutException>(() => machine.Event(Next));

        Assert.Equal(["exit A", "enter B"], steps);
    }

    [Fact]
    public void The_exception_for_an_unhandled_event_contains_the_last_twelve_steps_of_the_state_machine()
    {
        for (int i = 0; i < 6; i++) machine.Event(Next);
        machine.Event(new("optional"), requireTransition: false);

        string[] lines = Assert.Throws<InvalidTransitionException>(() => machine.Event(new("jump"))).Message.Split("\r\n");
        machine.Event(new("jump"));

        Assert.Equal(1 + 12, lines.Length);
        Assert.Equal("No required transition returned on event jump in A", lines[0]);
        Assert.Equal(["  Change: [C] -> [A]", "  Enter: [A]", "  Event 'jump': [A] -> [null]"], lines[^3..]);
    }

    [Fact]
    public void A_transition_to_an_unknown_state_does_not_exit_the_current_state()
    {
        var incomplete = new StateMachine();
        incomplete.Add(new A(steps));
        Assert.Throws<InvalidOperationException>(() => incomplete.Add(new A(steps)));
        incomplete.Start<A>();

        var failure = Assert.Throws<InvalidOperationException>(() => incomplete.Event(Next));

        Assert.Equal("The given state (B) was not present in StateMachine", failure.Message);
        Assert.Equal(["enter A"], steps);
    }

    [Fact]
    public void An_event_that_leads_to_the_current_state_does_not_enter_it_again()
    {
        var simple = new SimpleStateMachine();
        simple.Add(new Idle());
        simple.Add(new Marked(steps));
        simple.Start<Idle>();

        simple.Event(Next);
        simple.Event(Next);

        Assert.Equal(["marked"], steps);
    }

    private abstract class Step<TNext>(List<string> steps) : State where TNext : IState
    {
        public override void OnEnter(Args? args) => steps.Add($"enter {GetType().Name}");

        public override void OnExit() => steps.Add($"exit {GetType().Name}");

        public override ITransition<IState>? Event(EventArgs args) => args.Is(Next) ? new Transition<TNext>() : null;
    }

    private sealed class A(List<string> steps) : Step<B>(steps);

    private sealed class B(List<string> steps) : Step<C>(steps);

    private sealed class C(List<string> steps) : Step<A>(steps);

    private sealed class Idle : SimpleState
    {
        public override Type Event(EventArgs args) => typeof(Marked);
    }

    private sealed class Marked(List<string> steps) : SimpleState
    {
        public override void OnEnter() => steps.Add("marked");
    }
}
