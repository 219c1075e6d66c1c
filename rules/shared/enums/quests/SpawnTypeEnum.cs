namespace Brassfold.Cinderlot.Model.Quests;

/// <summary>The type of an object that a quest places on the map: an enemy squad or an object that the car can reach.</summary>
public enum SpawnTypeEnum
{
    Enemy = 0,
    Interactive = 1,
}
