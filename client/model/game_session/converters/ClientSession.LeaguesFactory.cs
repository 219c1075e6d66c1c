using Brassfold.Cinderlot.Model.Arena;

namespace Brassfold.Cinderlot.Model.Client;

public sealed partial class ClientSession
{
    /// <summary>Creates the lists of leagues, starting with the lowest league.</summary>
    public static class LeaguesFactory
    {
        /// <summary>
        /// Creates the common leagues. The upper limit of each league is the lower limit of the next one. The upper limit of the highest
        /// league is the Elo at which the super leagues start.
        /// </summary>
        public static List<League> Create(IEnumerable<Msg.League> leagues, int superLeagueStartElo)
        {
            Msg.League[] rising = [.. leagues.OrderByDescending(league => league.Priority)];
            IEnumerable<int> ends = rising.Skip(1).Select(next => next.Elo).Append(superLeagueStartElo);
            return [.. rising.Zip(ends, (league, end) => new League(league.Key, league.IconKey, league.Elo, end, league.Priority))];
        }

        public static List<SuperLeague> Create(IEnumerable<Msg.SuperLeague> superLeagues) =>
        [
            .. from league in superLeagues
               orderby league.Priority descending
               select new SuperLeague(league.Key, league.IconKey, (ShowType)league.ShowType, league.Value, league.Priority),
        ];
    }
}
