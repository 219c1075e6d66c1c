namespace Cinderlot.Engine;

/// <summary>The clock of a running game. Its time changes once per frame.</summary>
public sealed class FrameClock
{
    public const float FixedDelta = 0.02f;

    private const int MaxFixedSteps = 5;

    // The longest frame in seconds. After a longer interruption, the game continues where it stopped and does not skip that time.
    private const double MaxFrameLength = 1 / 3.0;

    private double timeForFixedSteps;

    /// <summary>The game time in seconds since the start. <see cref="Scale"/> changes its speed.</summary>
    public double Now { get; private set; }

    public float Delta { get; private set; }
    public double Real { get; private set; }
    public float RealDelta { get; private set; }
    public float Scale { get; set; } = 1;
    public long Frame { get; private set; }

    /// <summary>Advances the clock by the given real time. Returns the number of fixed steps that must be run.</summary>
    internal int Advance(double seconds)
    {
        double scaled = Math.Min(seconds, MaxFrameLength) * Scale;
        Frame++;
        Real += seconds;
        RealDelta = (float)seconds;
        Now += scaled;
        Delta = (float)scaled;

        timeForFixedSteps += scaled;
        int steps = (int)(timeForFixedSteps / FixedDelta);
        timeForFixedSteps -= steps * (double)FixedDelta;
        return Math.Min(steps, MaxFixedSteps);
    }
}

/// <summary>Gives access to the clock of the current stage without a reference to the stage.</summary>
public static class Time
{
    /// <summary>The game time in seconds since the start. It changes only once per frame.</summary>
    public static double Now => Stage.Current.Clock.Now;

    public static float Delta => Stage.Current.Clock.Delta;

    /// <summary>The real time in seconds since the start.</summary>
    public static double Real => Stage.Current.Clock.Real;

    public static float Scale
    {
        get => Stage.Current.Clock.Scale;
        set => Stage.Current.Clock.Scale = value;
    }

    public static DateTime UtcNow => Stage.Current.TimeProvider.GetUtcNow().UtcDateTime;
    public static DateTime LocalNow => Stage.Current.TimeProvider.GetLocalNow().DateTime;
}
