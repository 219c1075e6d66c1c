using Brassfold.Cinderlot.ViewModel.Leaderboard;

namespace Brassfold.Cinderlot.View.Leaderboard;

/// <summary>
/// The ranking of some members of the player's league, with the reward that the player would get if the season ended now. In a super
/// league, it contains all ranked players.
/// </summary>
public sealed class CurrentLeaderboardView : LeaderboardView
{
    private TextLabel seasonReward = null!;
    private CellContentView cellContent = null!;

    [Inject]
    public void Initialize(ICurrentLeaderboardViewModel leaderboard)
    {
        base.Initialize(leaderboard);
        BindText(seasonReward, "arena_ranking_label_reward");
        Bind(leaderboard.Reward, cellContent.ShowOnly);
    }
}
