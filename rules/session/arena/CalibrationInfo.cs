namespace Brassfold.Cinderlot.Lib.Model.Arena;

/// <summary>Counts the battles that determine a player's league at the start of a season.</summary>
public sealed class CalibrationInfo(int winsRequire)
{
    /// <summary>The season in which this calibration started, or 0 if the player has not had a season reset yet.</summary>
    public int SeasonNumber { get; set; }

    public bool Done { get; set; }

    /// <summary>The number of finished calibration battles, including lost ones.</summary>
    public int WinsAmount { get; set; }

    public int WinsRequire { get; } = winsRequire;

    public void CountBattle()
    {
        if (!Done) Done = ++WinsAmount >= WinsRequire;
    }
}
