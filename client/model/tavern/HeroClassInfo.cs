namespace Brassfold.Cinderlot.Model.Tavern;

/// <summary>A class of heroes, the class that its line of promotions starts with, and the keys of its skills.</summary>
public sealed record HeroClassInfo(string ClassKey, string BaseClassKey, IReadOnlyCollection<string> Skills);
