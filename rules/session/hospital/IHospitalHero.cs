namespace Brassfold.Cinderlot.Lib.Model;

/// <summary>A dead hero in the hospital, with the time until he is healed.</summary>
public interface IHospitalHero
{
    Hero Hero { get; }

    /// <summary>The time until the hero is healed.</summary>
    TimerInterval Interval { get; }
}
