namespace Brassfold.Cinderlot.Lib.Storage;

/// <summary>The balance constants with which the AI chooses its targets in a battle.</summary>
public sealed class AiStruct
{
    public int CellsAmount { get; init; }
    public int CharacterTargetPriority { get; init; }
    public int MonsterTargetPriority { get; init; }
}
