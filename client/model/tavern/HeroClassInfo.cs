namespace Brassfold.Cinderlot.Model.Tavern;

/// <summary>A hero class with its base class, from which its promotions start, and the keys of its skills.</summary>
public sealed record HeroClassInfo(string ClassKey, string BaseClassKey, IReadOnlyCollection<string> Skills);
