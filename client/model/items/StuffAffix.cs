namespace Brassfold.Cinderlot.Model.Items;

public interface IStuffAffix
{
    string Key { get; }
    StatType Type { get; }
    StatGroup StatGroup { get; }
    RarityEnum Rarity { get; }
    decimal Value { get; }
}

/// <summary>An affix or a base stat in the tables. The values of a rolled stat are close to the value in the table.</summary>
public sealed record StuffAffix(string Key, StatType Type, StatGroup StatGroup, RarityEnum Rarity, decimal Value) : IStuffAffix
{
    public int Id { get; set; }

    public override string ToString() => FormattableString.Invariant($"Affix {Type} {Rarity} {Value}");
}
