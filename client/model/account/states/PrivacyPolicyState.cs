namespace Brassfold.Common.Model.Fsm;

public interface IPrivacyPolicyState : IState;

/// <summary>Waits until the player accepts or declines the privacy policy. Loading continues in both cases.</summary>
public sealed class PrivacyPolicyState : DefaultState, IPrivacyPolicyState, ILoadingState
{
    public static EventArgs Continue { get; } = new("privacy_policy_continue");

    public override ITransition<IState>? Event(EventArgs args) => args.Is(Continue) ? new Transition<GameLoadState>() : base.Event(args);
}
