namespace Brassfold.Cinderlot.Model.Stats;

public interface IReadOnlyRandomStat : IReadOnlyStatBase;

public interface IRandomStat : IStatBase, IReadOnlyRandomStat;

/// <summary>A mod's bonus to a random stat. The stat is unknown until the equipment has been crafted.</summary>
/// <remarks>Part of the public API. The game itself does not use it.</remarks>
public sealed class RandomStat(decimal value) : IRandomStat
{
    private readonly ModelItem<decimal> value = new(value);

    public IReadOnlyModelItem<decimal> Value => value;

    public void SetValue(decimal value) => this.value.Set(value);
}
