using Brassfold.Cinderlot.Lib.Storage.Maps;
using Brassfold.Cinderlot.Model.Arena;
using Brassfold.Cinderlot.Model.Battle;
using Brassfold.Cinderlot.Model.BattleAnalyzer;
using Brassfold.Cinderlot.Model.Fsm.Battle;
using Brassfold.Cinderlot.Model.Shared.Battle;
using IReplayedFighter = Brassfold.Cinderlot.Model.Shared.Battle.IFightCreatureModel<Brassfold.Cinderlot.Model.Shared.Battle.ICreature>;
using Save = Brassfold.Cinderlot.Lib.Save;

namespace Brassfold.Cinderlot.Tests.Play;

// Compares battles, the battle analyzer and the arena.
public sealed partial class ServerRecord
{
    private void AddBattle()
    {
        Add<Save.V12.BattleProcessor, BattleProcessor<IFighterModel>>()
            .Same(saved => saved.BattleState, _ => Get<IBattleModel>().BattleStateEnum)
            .Same(saved => saved.RandomSeed, battle => battle.SerializableRandom.Seed)
            .Same(saved => saved.RandomStep, battle => battle.SerializableRandom.Step)
            .Same(saved => saved.EnrageKey, battle => battle.EnrageContainer.Key)
            .Same(saved => saved.SpendedAp, battle => battle.EnrageContainer.SpendedAp)
            .Same(saved => saved.Heroes, battle => battle.HeroesSquad)
            .Same(saved => saved.Enemies, battle => battle.EnemiesSquad)
            .Same(saved => saved.BattleMap, battle => Get<IBattleModel>().BattleStateEnum == BattleStateEnum.Map ? battle : null)
            .ServerOnly(saved => saved.BattleArena, "Needed for the rating and the public profile. The client receives only the result.");

        Add<Save.V12.BattleMap, BattleProcessor<IFighterModel>>()
            .Same(saved => saved.TutorialLocation, battle => battle.TutorialLocation)
            .ServerOnly(saved => saved.Monster, "After a victory, the server sends the position of the chip to remove.");

        Add<Save.V12.FightCreature, IFighterModel>()
            .Same(saved => saved.Id, fighter => fighter.CreatureModel.Id)
            .Same(saved => saved.Health, fighter => ((IReplayedFighter)fighter).Health)
            .Same(saved => saved.ActivePoints, fighter => fighter.ActivePoints)
            .Same(saved => saved.ApBoosted, fighter => fighter.APBoostToggle)
            .Same(saved => saved.SlowResistance, fighter => fighter.SlowResistance)
            .Same(saved => saved.CurrentCValue, fighter => fighter.CurrentCValue)
            .Same(saved => saved.DodgeReduce, fighter => fighter.DodgeReduce)
            .Same(saved => saved.HitNumber, fighter => fighter.HitNumber)
            .Same(saved => saved.ConsecutiveHealDebuff, fighter => fighter.ConsecutiveHealDebuff)
            .Same(saved => saved.SkillEffectInstances, fighter => fighter.LastingSkillsEffects)
            .Same(saved => saved.MapEnemyInfo, fighter => fighter is IFightEnemyCreatureModel { IsHero: false } ? fighter : null)
            .ServerOnly(saved => saved.ArenaEnemyInfo, "A copy of another player's hero. Each turn shows its values.");

        Add<Save.V12.MapEnemy, IFightEnemyCreatureModel>()
            .Same(saved => saved.Key, monster => monster.CreatureModel.Key)
            .Same(saved => saved.IsBoss, monster => monster.IsBoss);

        Add<Save.V12.SkillEffectInstance, ISkillEffectInstance>()
            .Same(saved => saved.EffectKey, effect => effect.EffectKey)
            .Same(saved => saved.Value, effect => effect.SkillEffectValue)
            .Same(saved => saved.EffectType, effect => effect.EffectType)
            .Same(saved => saved.DamageType, effect => effect.DamageType)
            .Same(saved => saved.IterationCount, effect => effect.IterationCount)
            .Same(saved => saved.MaxNumberIterations, effect => effect.MaxNumberIterations)
            .Same(saved => saved.ReleaseTime, effect => effect.ReleaseTime)
            .Same(saved => saved.HeroImmortal, effect => effect.HeroImmortal);

        Add<Save.V13.BattleAnalyzer, IBattleAnalyzerModel>()
            .Same(saved => saved.Timer, analyzer => analyzer.Timer)
            .ServerOnly(saved => saved.Random, RandomDraws)
            .ServerOnly(saved => saved.TutorialPassed, "Limits the free analysis to one. The client uses the state of the tutorial.");

        Add<Save.V16.Arena, IArenaModel>()
            .Same(saved => saved.DailyWinsAmount, arena => arena.DailyWinsAmount)
            .Same(saved => saved.DailyRewardTaken, arena => arena.DailyRewardTaken)
            .Same(saved => saved.DailyRewardTimer, arena => arena.DailyRewardTimer)
            .Same(saved => saved.ShopStock, _ => Get<IShop>().Offers)
            .Same(saved => saved.ShopUpdateTimer, _ => Get<IShop>().ResreshTimer)
            .Same(
                saved => saved.ManualRefreshIndex.GetValueOrDefault((int)ServiceTypeEnum.pvp_shop_refresh_vtokens),
                _ => Get<IShop>().VictoryTokenRefreshIndex)
            .Same(
                saved => saved.ManualRefreshIndex.GetValueOrDefault((int)ServiceTypeEnum.pvp_shop_refresh_hard),
                _ => Get<IShop>().HardRefreshIndex)
            .ServerOnly(saved => saved.LastEnemies, RandomDraws);
    }

    /// <summary>
    /// Returns the client's battle between two turns. Otherwise returns <see cref="FieldRules.Unknown"/>, because the server executes a
    /// turn only when the client reports it.
    /// </summary>
    private object? BattleBetweenTurns() => game.Window is UpdateQueueViewState ? Get<IBattleModel>().BattleProcess : FieldRules.Unknown;

    /// <summary>Compares the player's arena rating, which is stored in the public profile instead of the record.</summary>
    private void CompareRating(List<string> differences)
    {
        var saved = game.OnServer.Arena;
        IArenaModel arena = Get<IArenaModel>();
        Compare("Profile.Elo", saved.Elo, arena.Elo, differences);
        Compare("Profile.CalibrationWinsAmount", saved.Calibration.WinsAmount, arena.CalibrationCurrent, differences);
        Compare("Profile.HighestSeasonLeague", saved.HighestSeasonLeague, arena.HighestSeasonLeague.Value?.Key, differences);
    }
}
