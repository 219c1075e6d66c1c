namespace Brassfold.Cinderlot.Lib.Model;

/// <summary>The device that foresees a map battle for as long as it is charged.</summary>
public sealed class BattleAnalyzer(ISerializableRandom random, TimerInterval timer)
{
    // A request that the client sent in the last second of the charge still counts.
    private static readonly TimeSpan PingTreshold = TimeSpan.FromMinutes(1);

    /// <summary>Whether the tutorial has given its free minutes.</summary>
    public bool TutorialPassed { get; set; }

    public TimerInterval Timer { get; } = timer;

    /// <summary>Every analysis starts from this state until one is accepted, so asking again brings no better luck.</summary>
    public ISerializableRandom Random { get; set; } = random;

    /// <summary>The last forecast, until it is accepted or the situation changes. It is not saved.</summary>
    public AnalyzedBattle? AnalyzerResult { get; set; }

    public bool IsActive => Timer.IsActive(PingTreshold);

    public void AddActivityTime(int minutes)
    {
        Timer.Interval = Timer.TimeLeft + TimeSpan.FromMinutes(minutes);
        Timer.Restart();
    }
}
