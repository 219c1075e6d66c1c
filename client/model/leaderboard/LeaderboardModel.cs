using Brassfold.Cinderlot.Model.Client;
using Brassfold.Cinderlot.Model.Items;

namespace Brassfold.Cinderlot.Model.Leaderboard;

/// <summary>Keeps the last page of each leaderboard.</summary>
public sealed class LeaderboardModel(IClient client, TimeProvider clock) : ILeaderboardModel, ILeaderboardModelInternal
{
    private readonly Board global = new(clock);
    private readonly Board current = new(clock);
    private readonly ModelItem<LeaderboardPlayer> myPosition = new(default);
    private readonly ModelItem<bool> updatingNow = new(false);

    public event Action? OnRewardChanged;

    public ILeaderboardModel.ILeaderboard GlobalLeaderboard => global;
    public ILeaderboardModel.ILeaderboard CurrentLeaderboard => current;
    public IReadOnlyModelItem<LeaderboardPlayer> MyPosition => myPosition;
    public IReadOnlyModelItem<bool> UpdatingNow => updatingNow;
    public IReadOnlyList<IItem> Reward { get; private set; } = [];
    public IReadOnlyDictionary<CurrencyEnum, int> CurrencyReward { get; private set; } = new Dictionary<CurrencyEnum, int>();

    public void UpdateLeadearboard(LeaderboardType type)
    {
        client.Session.UpdateLeadearboard(type);
        updatingNow.Set(true);
    }

    public void ShowNextUp(LeaderboardType type, int startPosition) => ShowNext(type, up: true, startPosition);

    public void ShowNextDown(LeaderboardType type, int startPosition) => ShowNext(type, up: false, startPosition);

    public void OnConnect() => updatingNow.Set(false);

    public void SetupLeaderboard(LeaderboardType type, IEnumerable<LeaderboardPlayer> players, bool playersAbove, bool playersBelow)
    {
        Board board = type switch
        {
            LeaderboardType.Global => global,
            LeaderboardType.Current => current,
        };
        board.Show([.. players], playersAbove, playersBelow);
        updatingNow.Set(false);
    }

    public void UpdateMyPosition(LeaderboardPlayer position) => myPosition.Set(position);

    public void SetSeasonReward(IEnumerable<IItem> items, IReadOnlyDictionary<CurrencyEnum, int> currency)
    {
        Reward = [.. items];
        CurrencyReward = currency;
        OnRewardChanged?.Invoke();
    }

    private void ShowNext(LeaderboardType type, bool up, int startPosition)
    {
        // A common league has only one page. If the client requested a second page, the connection would be closed.
        if (type == LeaderboardType.Current && !(up ? current.PlayersAbove : current.PlayersBelow).Value)
            throw new InvalidOperationException($"Can't show next {(up ? "up" : "down")} in Leaderboard type {type}");

        client.Session.LeaderboardShowNext(type, up, startPosition);
        updatingNow.Set(true);
    }

    private sealed class Board(TimeProvider clock) : ILeaderboardModel.ILeaderboard
    {
        private readonly ModelItem<IReadOnlyList<LeaderboardPlayer>?> players = new(null);
        private readonly ModelItem<bool> playersAbove = new(false);
        private readonly ModelItem<bool> playersBelow = new(false);
        private readonly TimerModel requestLimit = new(clock, TimeSpan.FromSeconds(4));

        public IReadOnlyModelItem<IReadOnlyList<LeaderboardPlayer>?> LeaderboardPlayers => players;
        public IReadOnlyModelItem<bool> PlayersAbove => playersAbove;
        public IReadOnlyModelItem<bool> PlayersBelow => playersBelow;
        public ITimerModel RequestLimit => requestLimit;

        public void Show(List<LeaderboardPlayer> page, bool above, bool below)
        {
            players.Set(page);
            playersAbove.Set(above);
            playersBelow.Set(below);
            requestLimit.Restart();
        }
    }
}
