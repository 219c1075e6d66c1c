namespace Brassfold.Cinderlot.Lib.Model.Arena;

/// <summary>A generated squad of arena opponents.</summary>
public sealed record Squad(IReadOnlyList<Enemy> Creatures, string Name);
