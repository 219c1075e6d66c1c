namespace Brassfold.Cinderlot.Model;

/// <summary>How far the prediction of a battle has come.</summary>
public enum BattleAnalyzerStatus
{
    NotAnalyzed = 0,
    NoCharge = 1,
    GettingResult = 2,
    Failed = 3,
    Success = 4,
}
