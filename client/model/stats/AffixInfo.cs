namespace Brassfold.Cinderlot.Model.Stats;

public interface IAffixInfo
{
    string AffixKey { get; }
    string Source { get; }
}

/// <summary>
/// An affix of a piece of equipment. The source is the key of the mod that has added the affix. It is empty if the affix does not come from
/// a mod.
/// </summary>
public sealed record AffixInfo(string AffixKey, string Source) : IAffixInfo
{
    public override string ToString() => $"Affix `{AffixKey}` `{Source}`";
}
