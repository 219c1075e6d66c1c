namespace Brassfold.Cinderlot.Model;

/// <summary>The battle that a player is in: on the map, in the arena, or none.</summary>
public enum BattleStateEnum
{
    None = 0,
    Map = 1,
    Arena = 2,
}
