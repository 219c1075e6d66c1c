namespace Brassfold.Cinderlot.Model;

/// <summary>The progress of the battle analyzer for the next battle, from NotAnalyzed to Success or Failed.</summary>
public enum BattleAnalyzerStatus
{
    NotAnalyzed = 0,
    NoCharge = 1,
    GettingResult = 2,
    Failed = 3,
    Success = 4,
}
