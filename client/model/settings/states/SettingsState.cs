using Brassfold.Cinderlot.Model.Fsm.Promocode;

namespace Brassfold.Cinderlot.Model.Fsm.Downtown;

public interface ISettingsState : INestedState;

/// <summary>The settings window. It also leads to the windows in which the player logs out or deletes his account.</summary>
public sealed class SettingsState : ClosableState, ISettingsState, IMainMenuState
{
    public static EventArgs Leave { get; } = new("settings_leave");

    public static EventArgs LogoutConfirmation { get; } = new("downtown_logout_confirmation");

    public static EventArgs DeleteConfirmation { get; } = new("downtown_delete_confirmation");

    public static EventArgs LoginFailed { get; } = new("downtown_login_failed");

    public static EventArgs OtherAccountFound { get; } = new("downtown_other_town_found");

    public override ITransition<IState>? Event(EventArgs args)
    {
        if (args.Is(Leave)) return GetBackTransition();
        if (args.Is(LogoutConfirmation)) return Open<LogoutConfirmationState>();
        if (args.Is(DeleteConfirmation)) return Open<DeleteConfirmationState>();
        if (args.Is(LoginFailed)) return Open<LoginFailedState>();
        if (args.Is(OtherAccountFound)) return Open<OtherAccountState>();
        if (args.Is(BugReportState.OpenEvent)) return Open<BugReportState>();
        return args.Is(NestedState.ToPromocode) ? Open<PromocodeState>(2) : base.Event(args);
    }

    protected override ITransition<IState> GetBackTransition() => new Transition<DowntownEntryState>();
}
