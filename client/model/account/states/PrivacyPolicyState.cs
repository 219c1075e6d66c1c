namespace Brassfold.Common.Model.Fsm;

public interface IPrivacyPolicyState : IState;

/// <summary>Waits for the player's answer to the privacy policy; either answer lets loading go on.</summary>
public sealed class PrivacyPolicyState : DefaultState, IPrivacyPolicyState, ILoadingState
{
    public static EventArgs Continue { get; } = new("privacy_policy_continue");

    public override ITransition<IState>? Event(EventArgs args) => args.Is(Continue) ? new Transition<GameLoadState>() : base.Event(args);
}
