namespace Brassfold.Cinderlot.Lib.Model;

/// <summary>A hero class, and the base class from which heroes can be promoted to it. For a base class, this is the class itself.</summary>
public sealed record HeroClassInfo(StuffHeroClass ClassStuff, string BaseClassKey);
