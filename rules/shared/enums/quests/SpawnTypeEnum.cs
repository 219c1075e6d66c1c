namespace Brassfold.Cinderlot.Model.Quests;

/// <summary>What a quest places on the map.</summary>
public enum SpawnTypeEnum
{
    Enemy = 0,
    Interactive = 1,
}
