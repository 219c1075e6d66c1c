namespace Brassfold.Cinderlot.Lib.Model;

/// <summary>A hero in the hospital.</summary>
public interface IHospitalHero
{
    Hero Hero { get; }

    /// <summary>The time until the hero is healed.</summary>
    TimerInterval Interval { get; }
}
