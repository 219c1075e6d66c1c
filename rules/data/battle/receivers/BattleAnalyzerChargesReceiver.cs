namespace Brassfold.Cinderlot.Lib.Storage.Receivers;

/// <summary>Reads the quest items that extend the running time of the battle analyzer. Each must have a running time and a price.</summary>
public sealed class BattleAnalyzerChargesReceiver() : FileReceiver<BattleAnalyzerCharges>("BattleAnalyzerCharges.csv")
{
    protected override void ValidateRules(IStuff stuff)
    {
        foreach (BattleAnalyzerCharges row in Items)
        {
            if (!stuff.Get<StuffQuestItems>().Has(row.Key))
                AddError(row.At(nameof(row.Key)), $"QuestItems doesn't contain key {row.Key} for BattleAnalyzerCharges");
            if (row.BonusTime < 1) AddError(row.At(nameof(row.BonusTime)), $"BattleAnalyzerCharges wrong BonusTime: {row.BonusTime}");
            if (row.BuyoutCost < 1) AddError(row.At(nameof(row.BuyoutCost)), $"BattleAnalyzerCharges wrong BuyoutCost: {row.BuyoutCost}");
        }
    }
}
