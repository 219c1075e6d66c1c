namespace Brassfold.Cinderlot.Model.Items;

public interface IAffixesDatabaseModel
{
    IReadOnlyList<IStuffAffix> Affixes { get; }
    IReadOnlyList<IStuffAffix> ItemBases { get; }

    /// <summary>How far a roll may lie from its row's value, as a share of it.</summary>
    decimal Deviation { get; }
}

public interface IAffixesDatabaseModelInternal
{
    void Init(IEnumerable<IStuffAffix> affixes, IEnumerable<IStuffAffix> itemBases, decimal deviation);
}

/// <summary>The table from which screens compute the range of a roll.</summary>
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
