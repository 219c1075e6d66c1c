namespace Brassfold.Cinderlot.Lib.Storage;

/// <summary>Unused balance constants for the AI. The game ignores their values.</summary>
public sealed class AiStruct
{
    public int CellsAmount { get; init; }
    public int CharacterTargetPriority { get; init; }
    public int MonsterTargetPriority { get; init; }
}
