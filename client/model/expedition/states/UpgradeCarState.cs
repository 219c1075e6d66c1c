namespace Brassfold.Cinderlot.Model.Fsm.Expedition;

public interface IUpgradeCarState : INestedState, ITutorialState;

/// <summary>The craft window of a car upgrade, over the garage or the workshop's drawings.</summary>
public sealed class UpgradeCarState : PopupState, IUpgradeCarState
{
    /// <summary>It cannot be entered without arguments, which is how a reconnect would come back.</summary>
    public override Type GetPendingStateType() => GetBackTransition()!.ToState;

    public override void OnEnter(Args? args)
    {
        base.OnEnter(args);
        if (args is not BackStateLayerArgs) throw new ArgumentException($"{nameof(BackStateLayerArgs)} is required", nameof(args));
    }
}
