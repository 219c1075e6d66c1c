namespace Brassfold.Cinderlot.Lib.Storage.Receivers;

/// <summary>
/// Reads the levels of the tavern. At every level, recruits must be possible. Otherwise players with such a tavern get no free ones.
/// </summary>
public sealed class TavernParamsReceiver() : FileReceiver<StuffTavernParam>("TavernParams.csv")
{
    protected override void ValidateRules(IStuff stuff)
    {
        foreach (StuffTavernParam row in Items.Where(row => row.Weight.Values.All(weight => weight < 1)))
            AddBuildError(row.At(nameof(row.Weight)), $"A tavern of level {row.Level} has no recruits, because all weights are 0. ");
    }
}
