namespace Brassfold.Common.Model.Fsm;

public interface IGameLoadEntryState : IEntryState;

/// <summary>The state while the game is loading. A lost connection causes no reconnect here, because the loading fails anyway.</summary>
public sealed class GameLoadEntryState : EntryState, IGameLoadEntryState
{
    public static EventArgs UpdateRequired { get; } = new("connection_update_required");

    public static EventArgs ServerDown { get; } = new("connection_server_down");

    public static EventArgs Maintenance { get; } = new("connection_maintenance");

    public static EventArgs RegistrationRequired { get; } = new("login_registration_required");

    public static EventArgs ReloginRequired { get; } = new("login_relogin_required");

    public static EventArgs PrivacyPolicyRequired { get; } = new("login_privacypolicy_required");

    public static EventArgs Downtown { get; } = new("gameloadentrystate_downtown");

    public static EventArgs Battle { get; } = new("gameloadentrystate_battle");

    public static EventArgs Map { get; } = new("gameloadentrystate_map");

    public override ITransition<IState>? Event(EventArgs args)
    {
        if (args.Is(CloseButton) || args.Is(ConnectionPending)) return null;
        if (args.Is(UpdateRequired)) return new Transition<UpdateRequiredState>();
        if (args.Is(ServerDown)) return new Transition<ServerDownState>();
        if (args.Is(Maintenance)) return new Transition<ServerMaintenanceState>();
        if (args.Is(RegistrationRequired)) return new Transition<RegistrationRequiredState>();
        if (args.Is(ReloginRequired)) return new Transition<ReloginRequiredState>();
        if (args.Is(PrivacyPolicyRequired)) return new Transition<PrivacyPolicyRequiredState>();
        if (args.Is(Downtown)) return new Transition<GameLoadDowntownState>();
        if (args.Is(Battle)) return new Transition<GameLoadBattleState>();
        if (args.Is(Map)) return new Transition<GameLoadMapState>();
        return base.Event(args);
    }
}
