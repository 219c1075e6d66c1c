namespace Brassfold.Cinderlot.Model.Tavern;

/// <summary>A hero class with the keys of its skills. The base class is the one that its heroes had before their first promotion.</summary>
public sealed record HeroClassInfo(string ClassKey, string BaseClassKey, IReadOnlyCollection<string> Skills);
