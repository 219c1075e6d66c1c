namespace Brassfold.Cinderlot.Model.Stats;

public interface IAffixInfo
{
    string AffixKey { get; }
    string Source { get; }
}

/// <summary>An affix of a piece of equipment. The source is the key of the mod that has added it, or empty if no mod has.</summary>
public sealed record AffixInfo(string AffixKey, string Source) : IAffixInfo
{
    public override string ToString() => $"Affix `{AffixKey}` `{Source}`";
}
