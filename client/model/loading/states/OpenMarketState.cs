using Cinderlot.Engine.Platform;

namespace Brassfold.Common.Model.Fsm;

/// <summary>Opens the game's page in the store. It has no window, so it returns to the message at once.</summary>
public sealed class OpenMarketState(INestedStateMachine windows, IDevice device) : NestedState, IStepState
{
    private static EventArgs Opened { get; } = new("openmarket_opened");

    public override void OnEnter(Args? args)
    {
        base.OnEnter(args);
        try
        {
            device.OpenUrl($"market://details?id={device.ApplicationId}");
        }
        finally
        {
            windows.Event(Opened);
        }
    }

    public override ITransition<IState>? Event(EventArgs args) =>
        args.Is(Opened) ? new Transition<UpdateRequiredState>() : base.Event(args);
}
