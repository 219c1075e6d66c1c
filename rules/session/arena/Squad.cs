namespace Brassfold.Cinderlot.Lib.Model.Arena;

/// <summary>An invented squad of arena opponents.</summary>
public sealed record Squad(IReadOnlyList<Enemy> Creatures, string Name);
