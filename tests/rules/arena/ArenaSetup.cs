using Brassfold.Cinderlot.Lib.Model.Arena;
using Cinderlot.Tests.Support;

namespace Brassfold.Cinderlot.Tests.Rules;

/// <summary>Creates players and rivals with a certain rating, without playing the battles for it.</summary>
internal static class ArenaSetup
{
    public static ArenaStruct Balance => World.Stuff.GlobalVariables.Arena;

    /// <summary>The leagues below the super leagues, from the lowest to the highest.</summary>
    public static RatingLeagueTable[] CommonLeagues => [.. World.Stuff.Get<RatingLeagueTable>().OrderBy(league => league.StartElo)];

    /// <summary>Creates a player in town who has this rating and has finished his calibration.</summary>
    public static async Task<Game> CalibratedAt(int elo)
    {
        Game game = await Game.StartAsync(World.Town);
        game.Player.Arena.Elo = elo;
        game.Player.Arena.Calibration.Done = true;
        await ArenaProfiles.UpdatePvpPublicProfile(game.Account, game.Player.Arena, []);
        await game.LoginAgainAsync();
        return game;
    }

    /// <summary>Publishes a calibrated rival with a copy of the player's own squad. The rival's name contains his rating.</summary>
    public static async Task<InMemoryPlayer> AddRival(this Game game, int elo, Action<Lib.Common.V1.ArenaEnemy>? change = null)
    {
        var arena = new Arena(game.Stuff, game.Host.Time, game.Player.Arena.Shop) { Elo = elo };
        arena.Calibration.SeasonNumber = arena.CurrentSeason;
        arena.Calibration.Done = true;
        var squad = game.Player.Heroes.Take(4).Select(hero => ArenaProfiles.GetHero(hero, tactic: [])).ToList();
        if (change is not null) squad.ForEach(change);

        InMemoryPlayer rival = game.Host.AddPlayer($"elo_{elo}");
        await ArenaProfiles.UpdatePvpPublicProfile(rival, arena, squad);
        return rival;
    }
}
