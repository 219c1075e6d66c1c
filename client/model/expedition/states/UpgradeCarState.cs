namespace Brassfold.Cinderlot.Model.Fsm.Expedition;

public interface IUpgradeCarState : INestedState, ITutorialState;

/// <summary>The window in which the player crafts an upgrade for his cars. It opens in the garage or in the workshop.</summary>
public sealed class UpgradeCarState : PopupState, IUpgradeCarState
{
    /// <summary>
    /// Returns the state after a reconnect. It is the previous window, because this one can only be entered with arguments, which a
    /// reconnect does not pass.
    /// </summary>
    public override Type GetPendingStateType() => GetBackTransition()!.ToState;

    public override void OnEnter(Args? args)
    {
        base.OnEnter(args);
        if (args is not BackStateLayerArgs) throw new ArgumentException($"{nameof(BackStateLayerArgs)} is required", nameof(args));
    }
}
