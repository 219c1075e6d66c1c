using Brassfold.Cinderlot.Model.Arena;
using Brassfold.Cinderlot.Model.Fsm.Downtown;
using Brassfold.Cinderlot.Model.Leaderboard;

namespace Brassfold.Cinderlot.ViewModel.Leaderboard;

public interface IGlobalLeaderboardViewModel : ILeaderboardViewModel
{
    IReadOnlyModelItem<RatingType> RatingType { get; }
}

/// <summary>View-model of the ranking of all players who have finished the calibration of the season.</summary>
public sealed class GlobalLeaderboardViewModel(
    ILeaderboardModel model, IArenaModel arena, INestedStateMachine windows, IPlayerInfoModel playerInfo)
    : LeaderboardViewModel<IGlobalLeaderboardState>(LeaderboardType.Global, model, arena, windows, playerInfo), IGlobalLeaderboardViewModel
{
    public IReadOnlyModelItem<RatingType> RatingType { get; } = arena.RatingType;
}
