namespace Brassfold.Cinderlot.Lib.Storage;

/// <summary>Marks a price that may be 0. An empty cell also means 0 in the game, but the build reports it as a forgotten price.</summary>
[AttributeUsage(AttributeTargets.Property)]
public sealed class MayBeFreeAttribute : Attribute;
