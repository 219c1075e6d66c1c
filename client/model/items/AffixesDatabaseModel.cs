namespace Brassfold.Cinderlot.Model.Items;

public interface IAffixesDatabaseModel
{
    IReadOnlyList<IStuffAffix> Affixes { get; }
    IReadOnlyList<IStuffAffix> ItemBases { get; }

    /// <summary>The maximum random deviation of a rolled stat from its basic value, as a fraction of this value.</summary>
    decimal Deviation { get; }
}

public interface IAffixesDatabaseModelInternal
{
    void Init(IEnumerable<IStuffAffix> affixes, IEnumerable<IStuffAffix> itemBases, decimal deviation);
}

/// <summary>Contains the tables from which the UI calculates the range of a rolled stat.</summary>
public sealed class AffixesDatabaseModel : IAffixesDatabaseModel, IAffixesDatabaseModelInternal
{
    public IReadOnlyList<IStuffAffix> Affixes { get; private set; } = [];

    public IReadOnlyList<IStuffAffix> ItemBases { get; private set; } = [];

    public decimal Deviation { get; private set; }

    public void Init(IEnumerable<IStuffAffix> affixes, IEnumerable<IStuffAffix> itemBases, decimal deviation)
    {
        Deviation = deviation;
        Affixes = [.. affixes];
        ItemBases = [.. itemBases];
    }
}
