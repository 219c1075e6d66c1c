namespace Brassfold.Cinderlot.Model.Fsm.Expedition;

public interface IUpgradeCarState : INestedState, ITutorialState;

/// <summary>Crafts a car upgrade. The window opens in the garage or in the workshop.</summary>
public sealed class UpgradeCarState : PopupState, IUpgradeCarState
{
    /// <summary>
    /// A reconnect returns to the previous window, because it enters a state without arguments and this one requires them.
    /// </summary>
    public override Type GetPendingStateType() => GetBackTransition()!.ToState;

    public override void OnEnter(Args? args)
    {
        base.OnEnter(args);
        if (args is not BackStateLayerArgs) throw new ArgumentException($"{nameof(BackStateLayerArgs)} is required", nameof(args));
    }
}
