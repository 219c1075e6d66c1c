namespace Brassfold.Cinderlot.Lib.Model;

/// <summary>A hero class, and the base class from which heroes can be promoted to it.</summary>
public sealed record HeroClassInfo(StuffHeroClass ClassStuff, string BaseClassKey);
