using Brassfold.Cinderlot.Model.Price;

namespace Brassfold.Cinderlot.Model.Arena;

/// <summary>
/// Contains the rules and timers of the arena, which the server sends after each login. Both lists start with the lowest league.
/// </summary>
public sealed record ArenaStartData
{
    public int DailyWinsNeeded { get; init; }
    public TimerInitializeData DailyRewardTimer { get; init; }
    public TimerInitializeData SeasonTimer { get; init; }
    public int CalibrationRequired { get; init; }
    public IReadOnlyList<League> Leagues { get; init; } = [];
    public IReadOnlyList<SuperLeague> SuperLeagues { get; init; } = [];
    public int SuperLeagueStartElo { get; init; }
    public IPrice? EntryPrice { get; init; }
    public float FakeWaitMin { get; init; }
    public float FakeWaitMax { get; init; }
    public int AdsRefilAmount { get; init; }
}
