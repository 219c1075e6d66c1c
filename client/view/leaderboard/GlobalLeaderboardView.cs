using Brassfold.Cinderlot.Model.Leaderboard;
using Brassfold.Cinderlot.ViewModel.Leaderboard;

namespace Brassfold.Cinderlot.View.Leaderboard;

/// <summary>
/// The ranking of all players who have finished the calibration of the season. The player's own position is at the bottom.
/// </summary>
public sealed class GlobalLeaderboardView : LeaderboardView
{
    private TextLabel topLabel = null!;
    private TextLabel myPositionLabel = null!;
    private LeaderboardPlayerView myPosition = null!;

    [Inject]
    public void Initialize(IGlobalLeaderboardViewModel leaderboard)
    {
        base.Initialize(leaderboard);
        BindText(topLabel, "general_ranking_pvp_label_main");
        BindText(myPositionLabel, "arena_ranking_myposition");
        BindLocalized(() =>
        {
            LeaderboardPlayer own = leaderboard.MyPosition.Value;
            myPosition.Owner.SetActive(own != default); // the position arrives with the first page
            own = own with { Name = leaderboard.NameOf(own) };
            if (leaderboard.RatingType.Value == RatingType.Calibration) myPosition.InitializeUnknown(own);
            else myPosition.Initialize(own);
        }, leaderboard.MyPosition, leaderboard.RatingType);
    }
}
