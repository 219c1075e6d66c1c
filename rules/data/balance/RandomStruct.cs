namespace Brassfold.Cinderlot.Lib.Storage;

/// <summary>
/// The balance constants for the random deviations of hero stats and equipment bonuses. The game ignores the other constants.
/// </summary>
public sealed class RandomStruct
{
    public float SalvageResourceRandom { get; init; }
    public decimal CharacterParamRandom { get; init; }
    public float MaxHardTries { get; init; }
    public float TriesBonus { get; init; }
    public float BaseHardBonus { get; init; }
    public float CurrencyDropRandom { get; init; }
    public float CraftMaterialDropRandom { get; init; }
    public float CharacterBaseStatRandom { get; init; }
    public decimal AffixDeviation { get; init; }
}
