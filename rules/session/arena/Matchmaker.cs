using Zelkor.Proto.Data;
using Zelkor.ZelkorLib.Data.Backend;

namespace Brassfold.Cinderlot.Lib.Model.Arena;

/// <summary>An arena opponent: another player's squad or a generated one.</summary>
public sealed record Opponent(IReadOnlyList<Enemy> Squad, int Elo, string Nickname, bool IsReal);

/// <summary>Finds an arena opponent with a similar rating, or generates one if no player matches.</summary>
public sealed class Matchmaker(Arena arena, IDataLayer dataLayer, IdGenerator idGenerator, Random random, IStuff stuff)
{
    private const int ScopeMultiplier = 5;
    private const int Candidates = 8;

    private ArenaStruct Balance => stuff.GlobalVariables.Arena;

    /// <param name="heroes">The squad that will fight.</param>
    /// <param name="crew">All heroes of the player. Generated opponents should not look like them.</param>
    public async Task<Opponent> FindOpponentAsync(IReadOnlyList<Hero> heroes, IEnumerable<Hero> crew)
    {
        ProfileSearchCriteria criteria = GetArenaMatchmakingProfileSearchCriteria((int)heroes.Sum(hero => hero.PowerValue));
        IPlayerPublicProfile[] profiles = await dataLayer.GetPublicProfilesAsync(criteria);

        PvpProfile? real = profiles
            .Where(profile => profile.PlayerId != dataLayer.Player.Id && !arena.LastEnemies.Contains(profile.PlayerId))
            .Select(profile => ArenaProfiles.GetPvpProfile(profile, stuff))
            .FirstOrDefault(profile => profile is { Heroes.Count: > 0 });
        if (real is null)
        {
            // If few people play, all of them may be on the list of recent opponents. The oldest one is therefore allowed again.
            arena.LastEnemies.TryDequeue(out _);
            return Generate(heroes, crew);
        }

        arena.RememberEnemy(real.PlayerId);
        return new Opponent(real.Heroes, real.Elo, real.Nickname, IsReal: true);
    }

    private ProfileSearchCriteria GetArenaMatchmakingProfileSearchCriteria(int targetPower)
    {
        CurrentLeague league = arena.CurrentLeague;
        int closeTo = arena.Elo + GetStreakMultiplier() * league.KFactor;
        int scope = ScopeMultiplier * league.KFactor;

        // Few players have a top rating, so the search also includes much lower ratings.
        int lowest = arena.GetCurrentRatingType == RatingType.SuperLeague ? arena.Leagues.SuperLeagueOpponentsFrom : closeTo - scope;

        ProfileSearchCriteria criteria = ProfileSearch.GetBasePvpProfileSearchCriteria(arena)
            .With(PvpProfileIndex.SaveVersion, DataSearchOperator.Equals, ArenaProfiles.SaveVersion);
        if (league.MaxPower != 0)
            criteria.With(PvpProfileIndex.SquadPower, DataSearchOperator.LessOrEquals, (int)(league.MaxPower * targetPower));
        return criteria
            .With(PvpProfileIndex.Elo, DataSearchOperator.GreaterOrEquals, lowest)
            .With(PvpProfileIndex.Elo, DataSearchOperator.LessOrEquals, closeTo + scope)
            .ClosestTo(PvpProfileIndex.Elo, closeTo, Candidates);
    }

    /// <summary>
    /// Returns by how many K-factors the search for an opponent moves from the player's own rating: up after several wins, and down after
    /// several losses.
    /// </summary>
    private int GetStreakMultiplier() => Math.Sign(arena.WinStrike) * Math.Abs(arena.WinStrike) switch
    {
        >= 4 => Balance.MatchmakingStreakTwoMulti,
        >= 2 => Balance.MatchmakingStreakOneMulti,
        _ => 0,
    };

    private Opponent Generate(IReadOnlyList<Hero> heroes, IEnumerable<Hero> crew)
    {
        // Generated opponents always have a rating below the super leagues.
        int spread = arena.CurrentLeague.KFactor / 2;
        int centre = Math.Min(arena.Elo, Balance.SuperLeagueEloStart - spread - 1);
        int elo = random.Next(centre - spread, centre + spread);

        RatingLeagueTable league = arena.Leagues.CommonFor(arena.Elo);
        Squad squad =
            FakeSquadGenerator.GenerateFakeSquad(heroes, arena.FakeNames, idGenerator.GenerateMonsterId, league, random, stuff, crew);
        return new Opponent(squad.Creatures, elo, squad.Name, IsReal: false);
    }
}
