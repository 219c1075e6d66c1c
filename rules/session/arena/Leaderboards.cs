using Zelkor.Proto.Data;
using Zelkor.ZelkorLib.Data.Backend;

namespace Brassfold.Cinderlot.Lib.Model.Arena;

/// <summary>Creates the leaderboards for one player from the public profiles of all players.</summary>
public sealed class Leaderboards(Arena arena, IDataLayer dataLayer)
{
    private const int PageSize = 30;
    private const int RowsAbove = 15;

    private IPlayer Player => dataLayer.Player;

    private ProfileSearchCriteria RankedPlayers => ProfileSearch.GetBasePvpProfileSearchCriteria(arena);

    public Task<int> GetPlayerCount() => dataLayer.GetPublicProfilesCountAsync(RankedPlayers);

    /// <summary>
    /// Counts the players with a higher rating. Excludes the player's own profile, because it may still contain his higher rating from
    /// before the last battle.
    /// </summary>
    public Task<int> GetGreaterPlayerCount() => dataLayer.GetPublicProfilesCountAsync(RankedPlayers
        .With(PvpProfileIndex.Elo, DataSearchOperator.Greater, arena.Elo)
        .With(PvpProfileIndex.PlayerId, DataSearchOperator.NotEquals, unchecked((int)Player.Id)));

    public async Task<Msg.LeaderboardUpdateResponse> Open(LeaderboardType type)
    {
        Msg.LeaderboardUpdateResponse board = await ((type, arena.GetCurrentRatingType) switch
        {
            (LeaderboardType.Global, _) => UpdateGlobalLeaderboard(),
            (LeaderboardType.Current, RatingType.Calibration) =>
                throw new InvalidOperationException("Can't update Leaderboard on calibration"),
            (LeaderboardType.Current, RatingType.CommonLeague) => UpdateCurrentLeaderboard(),
            _ => UpdateCurrentSuperLeagueLeaderboard(),
        });
        board.AllPlayerCount = await GetPlayerCount();
        return board;
    }

    /// <summary>Returns the page above the first row that the client shows, or below the last one.</summary>
    public async Task<Msg.LeaderboardUpdateResponse> ShowNext(LeaderboardType type, bool up, int startPosition)
    {
        arena.ShowNextLeaderboardRequestLimit.Pass();
        if (type == LeaderboardType.Current && arena.GetCurrentRatingType != RatingType.SuperLeague)
            throw new InvalidOperationException($"Can't show next in Leaderboard type {type}");

        int total = await GetPlayerCount();

        // The last page starts early enough to be full. Its start must not become negative: after the beginning of a new season, the
        // leaderboard may have fewer rows than one page.
        int skip = up ? Math.Max(startPosition, PageSize + 1) - PageSize - 1 : Math.Max(0, Math.Min(startPosition, total - PageSize));
        Msg.LeaderboardUpdateResponse board = await GetPage(type, skip, await GetMyGlobalPosition());
        board.PlayersBelow = up || startPosition < total - PageSize;
        board.AllPlayerCount = total;
        return board;
    }

    private async Task<Msg.LeaderboardUpdateResponse> UpdateGlobalLeaderboard()
    {
        arena.GlobalLeaderboardRequestLimit.Pass();
        return await GetPage(LeaderboardType.Global, skip: 0, await GetMyGlobalPosition());
    }

    private async Task<Msg.LeaderboardUpdateResponse> UpdateCurrentSuperLeagueLeaderboard()
    {
        arena.CurrentLeaderboardRequestLimit.Pass();
        Msg.LeaderboardPlayer me = await GetMyGlobalPosition();
        return await GetPage(LeaderboardType.Current, skip: Math.Max(0, me.Position - RowsAbove - 1), me);
    }

    /// <summary>
    /// Returns the leaderboard of the player's common league. The league has too many players to show all of them, so it only contains
    /// members who registered at about the same time as the player.
    /// </summary>
    private async Task<Msg.LeaderboardUpdateResponse> UpdateCurrentLeaderboard()
    {
        arena.CurrentLeaderboardRequestLimit.Pass();
        RatingLeagueTable league = arena.Leagues.CommonFor(arena.Elo);
        IEnumerable<IPlayerPublicProfile> opponents = await dataLayer.GetPublicProfilesAsync(RankedPlayers
            .With(PvpProfileIndex.Elo, DataSearchOperator.GreaterOrEquals, arena.Leagues.FirstEloOf(league))
            .With(PvpProfileIndex.Elo, DataSearchOperator.Less, arena.Leagues.EndEloOf(league))
            .ClosestTo(PvpProfileIndex.PlayerId, unchecked((int)Player.Id), PageSize));
        if (opponents.All(profile => profile.PlayerId != Player.Id))
            opponents = opponents.Append(Player.PublicProfiles[ArenaProfiles.ProfileType]);

        return new Msg.LeaderboardUpdateResponse
        {
            LeaderboardType = (int)LeaderboardType.Current,
            LeaderboardPlayers = { ToRows(opponents.OrderByDescending(profile => profile.Index(PvpProfileIndex.Elo)), firstPosition: 1) },
        };
    }

    private async Task<Msg.LeaderboardUpdateResponse> GetPage(LeaderboardType type, int skip, Msg.LeaderboardPlayer myPosition)
    {
        IPlayerPublicProfile[] found = await dataLayer.GetPublicProfilesAsync(RankedPlayers.BestFirst(skip, PageSize));
        return new Msg.LeaderboardUpdateResponse
        {
            LeaderboardType = (int)type,
            LeaderboardPlayers = { ToRows(found, firstPosition: skip + 1) },
            MyPosition = myPosition,
            PlayersAbove = skip > 0,
            PlayersBelow = found.Length == PageSize,
        };
    }

    private async Task<Msg.LeaderboardPlayer> GetMyGlobalPosition() =>
        new(await GetGreaterPlayerCount() + 1, Player.Nickname, arena.Elo, true);

    // Converts public profiles to rows of a leaderboard. A profile that cannot be read keeps its position, but is not shown. The player's
    // own name comes from the session, because renaming him does not update his profile.
    private IEnumerable<Msg.LeaderboardPlayer> ToRows(IEnumerable<IPlayerPublicProfile> profiles, int firstPosition) =>
        from place in profiles.Index()
        let profile = place.Item
        let name = ArenaProfiles.Read(profile)?.Nickname
        where name is not null
        let isMe = profile.PlayerId == Player.Id
        select new Msg.LeaderboardPlayer(
            firstPosition + place.Index, isMe ? Player.Nickname : name, profile.Index(PvpProfileIndex.Elo), isMe);
}
