namespace Brassfold.Cinderlot.Lib.Model.Arena;

/// <summary>Counts the battles that determine a player's league at the start of a season.</summary>
public sealed class CalibrationInfo(int winsRequire)
{
    /// <summary>The season of the player's last reset, or 0 before the first reset.</summary>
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
