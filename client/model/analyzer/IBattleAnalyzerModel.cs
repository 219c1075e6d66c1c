namespace Brassfold.Cinderlot.Model.BattleAnalyzer;

// PENDING(fight): replace this whole file
public interface IBattleAnalyzerModel
{
    void Analyze(bool useCharge);
}
