namespace Brassfold.Cinderlot.Lib.Model;

/// <summary>The one battle that the player is about to fight or is fighting.</summary>
public sealed class Battle
{
    public const string ArenaBackgroundKey = "combat_background_arena";
    public const string ArenaEnrageKey = "Arena";
    public const string MapEnrageKey = "Map";

    public BattleStateEnum BattleState { get; set; }

    /// <summary>The server's replica of the running battle; null when none runs.</summary>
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

    /// <summary>On the map: the opponent whom the client has named.</summary>
    public MonsterChip? Monster { get; set; }

    /// <summary>In the arena: whether the opponents are another player's squad.</summary>
    public bool EnemyIsReal { get; set; }

    public int EnemyElo { get; set; }

    public string EnemyNickname { get; set; } = "";

    /// <summary>In the arena: the player's own squad as it will be published when the battle ends.</summary>
    public IReadOnlyList<Common.V1.ArenaEnemy> HeroesForSave { get; set; } = [];

    public bool IsFighting(Hero hero) => BattleProcess?.HeroesSquad.Any(fighter => fighter.CreatureModel == hero) ?? false;

    /// <summary>A battle's end sends its dead to hospital: had they gone home meanwhile, they would exist twice.</summary>
    public void RequireNoneOnMap()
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
