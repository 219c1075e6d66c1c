namespace Brassfold.Cinderlot.Lib.Model;

/// <summary>A slot that gives one of its possible affixes.</summary>
public interface IAffixSlot
{
    IEnumerable<IAffix> Affixes { get; }
}

/// <summary>An affix slot with at least one possible affix.</summary>
public sealed class AffixSlot : IAffixSlot
{
    public AffixSlot(IEnumerable<IAffix> affixes)
    {
        Affixes = [.. affixes ?? throw new ArgumentException(nameof(affixes))];
        if (!Affixes.Any()) throw new ArgumentException("affixes is empty");
    }

    public IEnumerable<IAffix> Affixes { get; }
}
