namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>The power that one point of each stat gives to heroes of one class.</summary>
public sealed class CharacterPowerCoeff : BaseItem
{
    [Unique]
    public string ClassKey { get; init; } = "";

    [DataDictValues("Coeff")]
    public IReadOnlyDictionary<StatType, decimal> Coeffs { get; init; } = new Dictionary<StatType, decimal>();
}
