using Brassfold.Cinderlot.Model.Price;

namespace Brassfold.Cinderlot.Model.Arena;

/// <summary>The arena's rules and clocks as a snapshot brings them. Both tables run from the lowest league up.</summary>
public sealed record ArenaStartData(
    int DailyWinsNeeded,
    TimerInitializeData DailyRewardTimer,
    TimerInitializeData SeasonTimer,
    int CalibrationRequired,
    IReadOnlyList<League> Leagues,
    IReadOnlyList<SuperLeague> SuperLeagues,
    int SuperLeagueStartElo,
    IPrice EntryPrice,
    float FakeWaitMin,
    float FakeWaitMax,
    int AdsRefilAmount);
