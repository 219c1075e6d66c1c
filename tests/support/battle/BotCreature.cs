using Brassfold.Cinderlot.Lib.Remoting.Messages;
using Brassfold.Cinderlot.Model.Shared.Battle;
using Brassfold.Cinderlot.Model.Shared.Stats;
using StatMessage = Brassfold.Cinderlot.Lib.Remoting.Messages.Stat;

namespace Cinderlot.Tests.Support;

/// <summary>Represents a hero or enemy in a bot's battle. It is created from the data that the server has sent.</summary>
public sealed class BotCreature : ICreature
{
    private readonly StatsBase stats;
    private readonly ItemsStatsProvidersHolder<StatsBase, IReadOnlyStat> equipment;
    private readonly ItemsStatsProvidersHolder<StatsBase, IReadOnlyStat> talismans;
    private readonly decimal bonusHitChance;

    internal BotCreature(HeroResponse hero, HeroTacticMessage tactic, ICreatureConstants constants)
    {
        Id = hero.Id;
        Key = hero.Key;
        Name = hero.Name;
        AppearanceKey = hero.ApperanceKey;
        Rarity = (RarityEnum)hero.Rarity;
        Role = (CharacterRoleEnum)hero.Role;
        stats = Read(hero.BaseStats);
        equipment = Read(hero.Equipment);
        talismans = Read(hero.Talisman);
        CreatureConstants = constants;
        Skills = [.. hero.Skills.Select(Read)];
        AI = CreateAI(tactic.Cells);
    }

    internal BotCreature(StartBattleEnemyData data, ICreatureConstants constants)
    {
        EnemyResponse enemy = data.Enemy;
        Id = enemy.Id;
        Key = enemy.Key;
        Name = enemy.Name;
        AppearanceKey = enemy.AppearanceKey;
        Rarity = (RarityEnum)enemy.Rarity;
        Role = (CharacterRoleEnum)enemy.Role;
        bonusHitChance = enemy.BonusHitChance;
        stats = Read(enemy.Stats);
        equipment = Read(enemy.Equipment);
        talismans = Read(enemy.Talisman);
        CreatureConstants = constants;
        Skills = [.. enemy.Skills.Select(Read)];
        AI = CreateAI(data.BehaviourCells);
    }

    public ulong Id { get; }

    public string Key { get; }

    public string Name { get; }

    public string AppearanceKey { get; }

    public RarityEnum Rarity { get; }

    public CharacterRoleEnum Role { get; }

    public ICreatureConstants CreatureConstants { get; }

    public IReadOnlyList<Skill> Skills { get; }

    public IAICellsContainer AI { get; }

    internal CreatureStatsSum<IStat, IReadOnlyStat> SumStats(BuffStatsProvidersHolder buffs) =>
        new(stats, equipment, talismans, buffs, CreatureConstants, StatFactory.Instance, bonusHitChance);

    private static StatsBase Read(IEnumerable<StatMessage> stats) =>
        new(stats.Select(stat => KeyValuePair.Create((StatType)stat.Type, (decimal)stat.Value)));

    private static ItemsStatsProvidersHolder<StatsBase, IReadOnlyStat> Read(IEnumerable<KeyValuePair<int, Msg.Item>> slots)
    {
        var worn = new ItemsStatsProvidersHolder<StatsBase, IReadOnlyStat>();
        worn.Set(slots.Select(slot => KeyValuePair.Create(slot.Key, Read(slot.Value.Stats))));
        return worn;
    }

    private static CellBehavior Read(CellBehaviourResponse cell) => new(
        cell.CellPriority, cell.SkillKey, cell.ConditionHealth, cell.ConditionAmount,
        cell.GoalPriorities.OrderBy(goal => goal.PriorityId).Select(goal => (CharacterRoleEnum)goal.TargetCreatureRole),
        cell.SkillDelayMin, cell.SkillDelayMax, cell.IgnoreBuffRestriction);

    private static Skill Read(SkillResponse skill) => new(
        skill.Key, Read(skill.MainEffect), skill.SecondEffect is null ? null : Read(skill.SecondEffect),
        skill.ActionCost, skill.SkillVFX, skill.SkillIcon, (SecondEffectTrigger)skill.SecondEffectTrigger);

    private static SkillEffect Read(SkillEffectResponse effect) => new(
        effect.Key, effect.PersonalEffectVFX, (SkillTargetEnum)effect.SkillTarget, (TargetAmountEnum)effect.TargetAmount,
        (EffectTypeEnum)effect.EffectType, (StatType)effect.DamageType, effect.HitChance, effect.CritChance,
        Read(effect.Amount), Read(effect.Length), (EffectReleaseTime)effect.ReleaseTime, (HitChanceMath)effect.HitChanceMath);

    private static SkillEffectParams Read(SkillEffectParamsResponse terms) =>
        new(terms.WeaponPowerMultipler, (StatType)terms.Stat, terms.StatMultiplier, terms.BaseValue);

    private AICellsContainer CreateAI(IEnumerable<CellBehaviourResponse> tactic) =>
        AICellsContainer.Create(tactic.Select(Read), key => Skills.First(skill => skill.Key == key));
}
