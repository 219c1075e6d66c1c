namespace Brassfold.Cinderlot.Model.Stats;

public interface IAffixInfo
{
    string AffixKey { get; }
    string Source { get; }
}

/// <summary>One affix of an equipment item and where it came from.</summary>
public sealed record AffixInfo(string AffixKey, string Source) : IAffixInfo
{
    public override string ToString() => $"Affix `{AffixKey}` `{Source}`";
}
