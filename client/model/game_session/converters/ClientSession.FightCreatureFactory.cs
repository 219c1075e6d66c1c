/*
 * Rebuilds the fighters of a battle from the server's start messages. Both Create overloads follow
 * the same path: they collect health, action points and running effects in a FightCreatureStart,
 * construct the fighter with its battle counters, and then call InitAI with the behaviour cells.
 * They need an enrage container beforehand, such as the one from CreateEnrage, because the effects
 * receive it. A hero arrives as a finished model, while an enemy is first assembled from its
 * message by GetEnemy.
 */
using Brassfold.Cinderlot.Model.Battle;
using Brassfold.Cinderlot.Model.Creatures.Hero;
using Brassfold.Cinderlot.Model.Creatures.Monster;
using Brassfold.Cinderlot.Model.Items;
using Brassfold.Cinderlot.Model.Shared.Battle;
using Brassfold.Cinderlot.Model.Tavern;

namespace Brassfold.Cinderlot.Model.Client;

public sealed partial class ClientSession
{
    /// <summary>Creates the creatures of a battle in the same state that they have on the server.</summary>
    public static class FightCreatureFactory
    {
        /// <summary>
        /// SpentAp and the steps come from the same message, so the container starts at the
        /// progress that the server reports, not at zero.
        /// </summary>
        public static EnrageContainer CreateEnrage(Msg.BattleInitData init) => new(
            init.EnrageKey,
            init.EnrageParams.Select(step =>
                new EnrageParams((RageEffectType)step.EffectType, step.Treshold, step.Value, step.AnimationKey)),
            init.SpendedAp);

        /// <summary>
        /// The message supplies only the state in battle; name, stats and equipment stay with the
        /// hero that the caller passes in, so the caller must pair the right hero with the data.
        /// </summary>
        public static FightHeroCreatureModel Create(Msg.StartBattleHeroData data, IHero hero, ITacticModel tactic, IEnrageContainer enrage)
        {
            var start = new FightCreatureStart(
                data.HealthValue, data.ActivePointsCount, GetEffects(data.SkillInstances, enrage), data.ApBoosted);
            // These counters must be copied one by one. If one were left out, the fighter would
            // start from that property's default and the forecast would drift away from the
            // server.
            var fighter = new FightHeroCreatureModel(hero, start, data.IsAutoControll)
            {
                SlowResistance = data.SlowResistance,
                CurrentCValue = data.CurrentCValue,
                DodgeReduce = data.DodgeReduce,
                ConsecutiveHealDebuff = data.ConsecutiveHealDebuff,
                HitNumber = data.HitNumber,
            };

            // The tactic is converted to the form in which the server receives it for a forecast, so that client and server choose the same
            // actions.
            fighter.InitAI(TacticFactory.Create(tactic).Cells.Select(GetBehaviour));
            return fighter;
        }

        /// <summary>
        /// The enemy's cells already arrive in the server's form, so they go straight to
        /// GetBehaviour without the tactic conversion that heroes need.
        /// </summary>
        public static FightEnemyCreatureModel Create(Msg.StartBattleEnemyData data, ICreatureConstants constants, IEnrageContainer enrage)
        {
            var start = new FightCreatureStart(
                data.HealthValue, data.ActivePointsCount, GetEffects(data.SkillInstances, enrage), data.ApBoosted);
            var fighter = new FightEnemyCreatureModel(GetEnemy(data.Enemy, constants), start)
            {
                SlowResistance = data.SlowResistance,
                CurrentCValue = data.CurrentCValue,
                DodgeReduce = data.DodgeReduce,
                ConsecutiveHealDebuff = data.ConsecutiveHealDebuff,
                HitNumber = data.HitNumber,
            };
            fighter.InitAI(data.BehaviourCells.Select(GetBehaviour));
            return fighter;
        }

        /// <summary>
        /// Bonus hit chance, power and the hero and boss flags are not part of CreatureData, so
        /// they go to the Enemy constructor separately.
        /// </summary>
        private static Enemy GetEnemy(Msg.EnemyResponse enemy, ICreatureConstants constants)
        {
            // The dictionaries keep the slot keys of the message. The lambdas name the interface
            // as their return type, because a dictionary of concrete items could not be assigned
            // to one of interfaces.
            var data = new CreatureData(enemy.Id, enemy.Key, enemy.Name, enemy.Stats.Select(StatFactory.Create))
            {
                AppearanceKey = enemy.AppearanceKey,
                Rarity = (RarityEnum)enemy.Rarity,
                Role = (CharacterRoleEnum)enemy.Role,
                Skills = [.. enemy.Skills.Select(SkillFactory.Create)],
                Equipment = enemy.Equipment.ToDictionary(
                    slot => slot.Key, IEquipmentItem (slot) => ItemFactory.GetEquipmentItem(slot.Value)),
                Talismans = enemy.Talisman.ToDictionary(slot => slot.Key, ITalismanItem (slot) => ItemFactory.GetTalismanItem(slot.Value)),
            };
            return new Enemy(data, constants, enemy.BonusHitChance, enemy.Power, enemy.IsHero, enemy.IsBoss);
        }

        /// <summary>
        /// The sequence is lazy: an effect instance is created when the sequence is enumerated, and
        /// a second enumeration would create new instances. All effects of one call receive the
        /// same enrage container.
        /// </summary>
        private static IEnumerable<ISkillEffectInstance> GetEffects(
            IEnumerable<Msg.SkillEffectInstance> effects, IEnrageContainer enrage) =>
            effects.Select(effect => SkillEffectInstanceFactory.GenerateSkillEffectInstance(
                effect.Value, effect.EffectKey, (EffectTypeEnum)effect.EffectType, (StatType)effect.DamageType, effect.IterationCount,
                effect.MaxNumberIterations, (EffectReleaseTime)effect.ReleaseTime, effect.HeroImmortal, enrage,
                skillEffectVFX: effect.EffectVfxKey));

        /// <summary>
        /// The ids of the goal priorities are dropped after sorting, so only the order carries the
        /// priority. Goals with the ids 3, 1 and 2 give the roles of 1, 2 and 3 in that order.
        /// </summary>
        private static CellBehavior GetBehaviour(Msg.CellBehaviourResponse cell) => new(
            cell.CellPriority, skill: cell.SkillKey, cell.ConditionHealth, cell.ConditionAmount,
            goalPriorities: cell.GoalPriorities.OrderBy(goal => goal.PriorityId).Select(goal => (CharacterRoleEnum)goal.TargetCreatureRole),
            cell.SkillDelayMin, cell.SkillDelayMax, cell.IgnoreBuffRestriction);
    }
}
