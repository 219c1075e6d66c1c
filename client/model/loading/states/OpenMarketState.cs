using Cinderlot.Engine.Platform;

namespace Brassfold.Common.Model.Fsm;

/// <summary>Opens the game's page. This state has no window, so the message that led to it is shown again at once.</summary>
public sealed class OpenMarketState(INestedStateMachine windows, IDevice device, GamePage page) : NestedState, IStepState
{
    private static EventArgs Opened { get; } = new("openmarket_opened");

    public override void OnEnter(Args? args)
    {
        base.OnEnter(args);
        try
        {
            page.Open(device.ApplicationId);
        }
        finally
        {
            windows.Event(Opened);
        }
    }

    public override ITransition<IState>? Event(EventArgs args) =>
        args.Is(Opened) ? new Transition<UpdateRequiredState>() : base.Event(args);
}
