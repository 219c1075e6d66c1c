using Brassfold.Cinderlot.Model.Fsm.Battle;
using Brassfold.Cinderlot.Model.Fsm.Downtown;
using Brassfold.Cinderlot.Model.Fsm.Map;

namespace Brassfold.Common.Model.Fsm;

public interface IGameLoadState : IState;

/// <summary>
/// Loads the game's files and the player's data. Then leads to the place where the player is, or to a window in which he must first act,
/// for example log in.
/// </summary>
public sealed class GameLoadState(
    INestedStateMachine windows,
    GameLoadEntryState entry,
    IConnectionPendingState pending,
    IConnectionExitState connectionExit)
    : NestingState(windows, entry, pending, connectionExit), IGameLoadState, ILoadingState
{
    public static EventArgs Registration { get; } = new("gameloadstate_registration");

    public static EventArgs Relogin { get; } = new("gameloadstate_relogin");

    public static EventArgs PrivacyPolicy { get; } = new("gameloadstate_privacypolicy");

    public static EventArgs Downtown { get; } = new("gameloadstate_downtown");

    public static EventArgs Battle { get; } = new("gameloadstate_battle");

    public static EventArgs Map { get; } = new("gameloadstate_map");

    public override void OnEnter(Args? args)
    {
        base.OnEnter(args);
        NestedStateMachine.Start<GameLoadEntryState>();
    }

    public override ITransition<IState>? Event(EventArgs args)
    {
        if (args.Is(Registration)) return new Transition<SwitchAccountState>();
        if (args.Is(Relogin)) return new Transition<SwitchAccountState, EntryArgs>(SwitchAccountState.Failed);
        if (args.Is(PrivacyPolicy)) return new Transition<PrivacyPolicyState>();
        if (args.Is(Downtown)) return new Transition<DowntownState>();
        if (args.Is(Battle)) return new Transition<BattleState>();
        if (args.Is(Map)) return new Transition<MapState, EntryArgs>(MapState.CheckLootArgs);
        return base.Event(args);
    }
}
