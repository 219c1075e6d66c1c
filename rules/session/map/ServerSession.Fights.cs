using Brassfold.Cinderlot.Lib.Model.Quests;
using Tarnel.Rpc;

namespace Brassfold.Cinderlot.Lib;

// Starts battles on the map. The client first reports an encounter, so that the server selects the monsters, and then requests the battle.
public partial class ServerSession
{
    [RemotingMethod(nameof(Calls.StartFight))]
    public void StartFight()
    {
        MapInfo map = modelPlayer.Map.GetCurrent();

        // During a battle, the opponent must stay the same, because it determines the loot.
        if (modelPlayer.Battle.IsRunning) return;

        MonsterChip monster = map.CheckCellForMonsters(map.PlayerPosition)
            ?? throw new InvalidOperationException($"There are no monsters! Cell x:{map.PlayerPosition.x}  y:{map.PlayerPosition.y}");
        SetOpponent(monster, Battle.MapEnrageKey);
    }

    [RemotingMethod(nameof(Calls.StartQuestFight))]
    public void StartQuestFight()
    {
        if (modelPlayer.Map.Current is not { } map || modelPlayer.Battle.IsRunning) return;
        if (modelPlayer.Quests.GetBattleInfo() is not { } demanded) return;

        SetOpponent(CreateQuestOpponent(demanded, map), demanded.EnrageKey);
        modelPlayer.Battle.BackgroundKey = demanded.BackgroundKey;
    }

    /// <summary>Starts the battle against the selected monsters. If a map battle is already running, describes it again.</summary>
    /// <param name="squadPower">
    /// The power of the crew, as calculated by the client. If the server's result differs, the battle cannot start, because client and
    /// server could then calculate different turns.
    /// </param>
    [RemotingMethod(nameof(Calls.StartMapBattle))]
    public Msg.BattleInitData StartMapBattle(decimal squadPower)
    {
        Battle battle = modelPlayer.Battle;
        if (modelPlayer.Map.Current is not { } map) return new Msg.BattleInitData { Success = false };

        // The running battle continues, so that the player cannot restart a battle that he is losing.
        if (battle.BattleState == BattleStateEnum.Map) return GetBattleStartData()!;
        if (battle.IsRunning) throw new InvalidOperationException("An arena battle is running");

        Heroes crew = modelPlayer.Garage.CarOf(map).ReservedHeroes;
        if (crew.GetPower() != squadPower) throw new InvalidOperationException("Start map battle power mismatch");
        MonsterChip monster = battle.Monster ?? throw new InvalidOperationException("ModelPlayer.Battle.Monster == null");
        if (!map.IsWithinReach(monster)) throw new InvalidOperationException($"The monster on {monster.Position} is out of reach");

        List<Enemy> enemies = GenerateMonstersSquad(monster.Key);
        battle.EnemyIsReal = false;
        bool isFirstRoad = map.Key == MapHelper.TutorialMapKey;
        return StartBattle(crew, enemies, battle.EnrageKey, BattleStateEnum.Map, immortalHeroes: isFirstRoad, map.Key);
    }

    /// <summary>Creates the opponent of a quest battle in the cell of the car. It is never added to the map.</summary>
    private MonsterChip CreateQuestOpponent(BattleInfo demanded, MapInfo map)
    {
        if (!demanded.IsGenerated) return new MonsterChip(demanded.Key, isHidden: false, ThreatLevelEnum.Low, map.PlayerPosition);

        ThreatLevelEnum threat =
            demanded.ThreatLevel == (int)ThreatLevelEnum.None ? ThreatLevelEnum.Low : (ThreatLevelEnum)demanded.ThreatLevel;
        DungeonMobSquadsTable squad =
            stuff.Get<DungeonMobSquadsTable>().WithKey(map.Key).Where(row => row.ThreatLevel == threat).GetRandomValue(modelPlayer.Random);
        return new MonsterChip(squad.SquadKey, isHidden: false, threat, map.PlayerPosition);
    }

    private void SetOpponent(MonsterChip monster, string enrageKey)
    {
        ForgetOpponent();
        modelPlayer.Battle.Monster = monster;
        modelPlayer.Battle.EnrageKey = enrageKey;
    }

    /// <summary>Removes the opponent and the forecast of the battle, which is only valid for this opponent.</summary>
    private void ForgetOpponent()
    {
        modelPlayer.Battle.Monster = null;
        modelPlayer.BattleAnalyzer.AnalyzerResult = null;
    }
}
