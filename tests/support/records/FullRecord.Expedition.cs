using Brassfold.Cinderlot.Lib.Common.V1;
using Brassfold.Cinderlot.Lib.Data;
using Brassfold.Cinderlot.Lib.Model.Quests;
using Graph = Brassfold.Cinderlot.Lib.Storage.Quests;

namespace Brassfold.Cinderlot.Tests.Records;

public sealed partial class FullRecord
{
    private const string Location = "location_greatplains";
    private const int OpenQuests = 12;

    private static Save.V12.FightCreature Fighter(ulong id, Save.V12.MapEnemy? monster) => new()
    {
        Id = id,
        Health = 50.5m,
        ActivePoints = 99_000 + id,
        ApBoosted = true,
        SlowResistance = 0.1m,
        CurrentCValue = 0.2m,
        DodgeReduce = 0.3m,
        ConsecutiveHealDebuff = 0.4m,
        HitNumber = 2,
        MapEnemyInfo = monster,
        SkillEffectInstances =
        {
            new Save.V12.SkillEffectInstance(
                (DecimalValue)(-3m), "effect_of_old", (int)EffectTypeEnum.Dmg_Timed, (int)StatType.ChemicalResistance, iterationCount: 1,
                maxNumberIterations: 3, (int)EffectReleaseTime.StepStart, heroImmortal: true),
        },
    };

    private void AddExpedition(SavedPlayer record)
    {
        Save.V16.Garage garage = record.Garage;
        garage.Cars[0] = new() { Name = "1st car", State = (int)CarState.OnMission, ReservedHeroes = { Heroes(1) } };
        garage.Cars.Add(new Save.V16.Car("Bucket", now, Goods(), (int)CarState.WaitForUnload, Heroes(2), soft: 30, exp: 40, true));
        garage.StatLevels[(int)CarStatsEnum.Trunk] = 1;
        garage.AllLocationAvailable = true;
        garage.LocationAvailable.Add(Location, (int)(LocationFlag.Unlock | LocationFlag.Visible));

        Save.V16.Avanpost outpost = record.Avanpost;
        outpost.FameLevel = 2;
        outpost.FamePoints = 3;
        outpost.ForceRefreshCounter = 4;
        outpost.MissionsSlotsPurchased = 1;
        outpost.MissionsCounter = 5;
        outpost.LastMissionsLimitRefresh = now / TimeSpan.TicksPerDay;
        outpost.Factions[0].RelationshipLevel = 2;
        outpost.Factions[0].RelationshipPoints = 6;
        string mission = stuff.Get<JobsGlobalList>()[0].Key;
        string faction = outpost.Factions[0].Key;
        Save.CurrencyReward[] pay = [new((int)CurrencyEnum.Exp, 70)];
        outpost.AvailableMissions.Add(new Save.V16.AvailableMission(6, mission, faction, 600, 220.5m, [1, 2], Goods(), true, 8, 9, pay));
        outpost.ActiveMissions.Add(new Save.V16.ActiveMission(mission, faction, carIndex: 0, now + 789, Goods(), 10, 11, pay));

        var start = stuff.GetLocationSettings(Location).StartPlayerPosition;
        string squad = stuff.Get<DungeonMobSquadsTable>().WithKey(Location)[0].SquadKey;
        var monster = new Save.V3.MonsterChip(squad, isHidden: true, threatLevel: 1, new(start.X + 1, start.Y), spawnerID: 0);
        record.Map = new(true, new(Location, currentFuel: 55, CarOnMap, new(start.X, start.Y), quests: null, [monster], heroes: null));
        record.BattleProcessor = new()
        {
            BattleState = (int)BattleStateEnum.Map,
            RandomSeed = 77,
            RandomStep = 13,
            SpendedAp = 120.5m,
            EnrageKey = Battle.MapEnrageKey,
            BattleMap = new(monster, tutorialLocation: true),
            Heroes = { garage.Cars[CarOnMap].ReservedHeroes.Select(hero => Fighter(hero.Id, monster: null)) },
            Enemies = { Fighter(40, new(stuff.Get<MonsterSquadTable>().Row(squad).Monsters.First(), isBoss: true)) },
        };
    }

    // Sets one quest to a dialogue, one to a battle, and some others to nodes that add objects to the map.
    private void AddQuests(SavedPlayer record)
    {
        List<Graph.IQuest> quests = [.. stuff.Quests];
        (Save.V16.Quest talking, Graph.INode line) = Open<Graph.DialogueNode>();
        DialogueInfo dialogue = line.GetInfo().Dialogue!;
        talking.Dialogue = new(dialogue.ID, dialogue.Key, hasIcon: true, options: null);
        talking.IsActive = true;
        talking.Notification = true;
        talking.RewardItems.Add(Goods());
        talking.RewardCurrencies.Add((int)CurrencyEnum.Soft, 12);
        talking.RewardResources.Add((int)ResourceEnum.Scrap, 13);

        Open<Graph.BattleNode>().Saved.Battle = new(record.BattleProcessor.BattleMap.Monster.Key, threatLevel: 0);

        for (int open = 2; open < OpenQuests; open++)
        {
            (Save.V16.Quest saved, Graph.INode node) = Open<Graph.AddSpawnNode>();
            Spawn spawn = node.GetInfo().Spawn!.First();
            IEnumerable<Save.Position> cells = spawn.SpawnPositions.Select(cell => new Save.Position(cell.X, cell.Y));
            saved.Spawns.Add(new Save.V5.Spawn(node.ID, spawn.EntityID, spawn.LocationID, (int)spawn.SpawnType, 1, cells, "stand", true));
            if (open == 2)
            {
                uint spawner = IDResolver.GetUID((ushort)saved.ID, node.ID);
                Save.Position car = record.Map.CurrentMap.PlayerPosition;
                record.Map.CurrentMap.Quests.Add(
                    new Save.V5.QuestChip(spawn.EntityID, true, new(car.X, car.Y + 2), spawner, "stand", true));
                record.Map.CurrentMap.Monsters[0].SpawnerID = spawner;
            }
        }

        (Save.V16.Quest Saved, Graph.INode Node) Open<TNode>()
        {
            Graph.IQuest quest = quests.First(candidate => candidate.Values.OfType<TNode>().Any());
            quests.Remove(quest);
            Graph.INode node = quest.Values.First(node => node is TNode);
            Save.V16.Quest saved = record.Quests.Single(saved => saved.ID == quest.ID);
            saved.Current = node.ID;
            saved.State = (int)QuestStateEnum.Active;
            return (saved, node);
        }
    }
}
