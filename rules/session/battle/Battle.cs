namespace Brassfold.Cinderlot.Lib.Model;

/// <summary>The battle that the player is about to start or is fighting.</summary>
public sealed class Battle
{
    public const string ArenaBackgroundKey = "combat_background_arena";
    public const string ArenaEnrageKey = "Arena";
    public const string MapEnrageKey = "Map";

    public BattleStateEnum BattleState { get; set; }

    /// <summary>The server's replica of the running battle, or null if there is none.</summary>
    public Replica? BattleProcess
    {
        get;
        set
        {
            if (field != value) field?.Release();
            field = value;
        }
    }

    public bool IsRunning => BattleState != BattleStateEnum.None;

    public string BackgroundKey { get; set; } = "";

    public string EnrageKey { get; set; } = "";

    /// <summary>The monsters that the player fights or has last encountered on the map. Not used in the arena.</summary>
    public MonsterChip? Monster { get; set; }

    /// <summary>
    /// Whether the opponents of an arena battle are another player's squad, and not generated ones. This value is not saved, so it is false
    /// in a restored battle.
    /// </summary>
    public bool EnemyIsReal { get; set; }

    public int EnemyElo { get; set; }

    public string EnemyNickname { get; set; } = "";

    /// <summary>
    /// The player's own squad in an arena battle. When the battle ends, the squad is published, so that other players can fight against it.
    /// </summary>
    public IReadOnlyList<Common.V1.ArenaEnemy> HeroesForSave { get; set; } = [];

    public bool IsFighting(Hero hero) => BattleProcess?.HeroesSquad.Any(fighter => fighter.CreatureModel == hero) ?? false;

    /// <summary>
    /// Throws an exception if a map battle is running. Heroes must not return to town during the battle: those who die in it go to the
    /// hospital when it ends, and would then exist twice.
    /// </summary>
    public void RequireNoMapBattle()
    {
        if (BattleState == BattleStateEnum.Map) throw new InvalidOperationException("A map battle is running");
    }

    public void Finish()
    {
        BattleProcess = null;
        BattleState = BattleStateEnum.None;
        BackgroundKey = "";
    }
}
