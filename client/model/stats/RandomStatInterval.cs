namespace Brassfold.Cinderlot.Model.Stats;

public interface IReadOnlyRandomStatInterval : IReadOnlyStatIntervalBase;

public interface IRandomStatInterval : IStatIntervalBase, IReadOnlyRandomStatInterval;

/// <summary>The range of a mod's bonus to a random stat. The stat is unknown until the equipment has been crafted.</summary>
public sealed class RandomStatInterval(decimal min, decimal max) : StatIntervalBase(min, max), IRandomStatInterval;
