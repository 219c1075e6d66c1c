namespace Brassfold.Cinderlot.Model;

/// <summary>The kind of battle that a player is in.</summary>
public enum BattleStateEnum
{
    None = 0,
    Map = 1,
    Arena = 2,
}
