namespace Brassfold.Cinderlot.Lib.Model.Arena;

/// <summary>How far a player is through the battles that place him at the start of a season.</summary>
public sealed class CalibrationInfo(int winsRequire)
{
    /// <summary>The last season whose reset he has been through; 0 before the first.</summary>
    public int SeasonNumber { get; set; }

    public bool Done { get; set; }

    /// <summary>The calibration battles that he has finished, lost ones too.</summary>
    public int WinsAmount { get; set; }

    public int WinsRequire { get; } = winsRequire;

    public void CountBattle()
    {
        if (!Done) Done = ++WinsAmount >= WinsRequire;
    }
}
