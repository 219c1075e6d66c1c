namespace Brassfold.Cinderlot.Model.Fsm.Downtown;

public interface IGlobalLeaderboardState : INestedState;

/// <summary>The ranking of all players, opened from the town.</summary>
public sealed class GlobalLeaderboardState : PopupState, IGlobalLeaderboardState
{
    public override Type GetPendingStateType() => typeof(DowntownEntryState);
}
