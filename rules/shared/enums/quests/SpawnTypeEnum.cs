namespace Brassfold.Cinderlot.Model.Quests;

/// <summary>The type of an object that a quest places on the map.</summary>
public enum SpawnTypeEnum
{
    Enemy = 0,
    Interactive = 1,
}
