namespace Brassfold.Cinderlot.Lib.Model;

/// <summary>
/// Stores how long the player can still predict map battles, and the last forecast. Gems, items and the tutorial extend this time.
/// </summary>
public sealed class BattleAnalyzer(ISerializableRandom random, TimerInterval timer)
{
    // The server still accepts a request this long after the analyzer's time has ended, because the client may have sent the request before
    // the end.
    private static readonly TimeSpan PingTreshold = TimeSpan.FromMinutes(1);

    /// <summary>Whether the player has received the free minutes of the analyzer that the tutorial gives.</summary>
    public bool TutorialPassed { get; set; }

    public TimerInterval Timer { get; } = timer;

    /// <summary>
    /// Every forecast starts with this random state until the player accepts one. Repeating a forecast therefore gives the same random
    /// numbers.
    /// </summary>
    public ISerializableRandom Random { get; set; } = random;

    /// <summary>The last forecast. It is removed when a battle starts or ends, or when the opponent is removed. It is not saved.</summary>
    public AnalyzedBattle? AnalyzerResult { get; set; }

    public bool IsActive => Timer.IsActive(PingTreshold);

    public void AddActivityTime(int minutes)
    {
        Timer.Interval = Timer.TimeLeft + TimeSpan.FromMinutes(minutes);
        Timer.Restart();
    }
}
