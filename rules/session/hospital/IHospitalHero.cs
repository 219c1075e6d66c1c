namespace Brassfold.Cinderlot.Lib.Model;

/// <summary>A hero in a hospital bed.</summary>
public interface IHospitalHero
{
    Hero Hero { get; }

    /// <summary>Runs from the moment at which his healing began.</summary>
    TimerInterval Interval { get; }
}
