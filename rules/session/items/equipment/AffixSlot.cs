namespace Brassfold.Cinderlot.Lib.Model;

/// <summary>The affixes among which one is drawn.</summary>
public interface IAffixSlot
{
    IEnumerable<IAffix> Affixes { get; }
}

/// <summary>A slot with at least one affix.</summary>
public sealed class AffixSlot : IAffixSlot
{
    public AffixSlot(IEnumerable<IAffix> affixes)
    {
        Affixes = [.. affixes ?? throw new ArgumentException(nameof(affixes))];
        if (!Affixes.Any()) throw new ArgumentException("affixes is empty");
    }

    public IEnumerable<IAffix> Affixes { get; }
}
