namespace Brassfold.Cinderlot.Lib.Storage;

/// <summary>Numbers for the choice of targets.</summary>
public sealed class AiStruct
{
    public int CellsAmount { get; init; }
    public int CharacterTargetPriority { get; init; }
    public int MonsterTargetPriority { get; init; }
}
