namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>How much power a point of each stat is worth to one class.</summary>
public sealed class CharacterPowerCoeff : BaseItem
{
    [Unique]
    public string ClassKey { get; init; } = "";

    [DataDictValues("Coeff")]
    public IReadOnlyDictionary<StatType, decimal> Coeffs { get; init; } = new Dictionary<StatType, decimal>();
}
