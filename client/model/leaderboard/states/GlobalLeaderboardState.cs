namespace Brassfold.Cinderlot.Model.Fsm.Downtown;

public interface IGlobalLeaderboardState : INestedState;

/// <summary>The leaderboard of all ranked players. It opens in town.</summary>
public sealed class GlobalLeaderboardState : PopupState, IGlobalLeaderboardState
{
    public override Type GetPendingStateType() => typeof(DowntownEntryState);
}
