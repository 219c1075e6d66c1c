/*
 * Holds the state that heroes and enemies share and connects it to the calculation of effective
 * stats. The constructor fills the base stats and the item slots from CreatureData, builds
 * providers over these same dictionaries and hands them to Sum. Subclasses change the protected
 * dictionaries, while the public properties expose the same objects through read-only interfaces.
 * Health and Power are left to the subclasses, which can already read Sum in their own
 * constructors.
 */
using Brassfold.Cinderlot.Model.Items;
using Brassfold.Cinderlot.Model.Shared.Battle;
using Brassfold.Cinderlot.Model.Stats;

namespace Brassfold.Cinderlot.Model.Creatures.Hero;

/// <summary>A hero or an enemy. His base stats, equipment and talismans add up to his effective stats.</summary>
public abstract class Creature : ICreature
{
    private readonly ModelItem<CharacterRoleEnum> role;
    private readonly ModelItem<IReadOnlyList<Skill>> skills;

    /// <summary>
    /// The bonus hit chance goes only into the sum. Hero passes 0, Enemy passes on the value it
    /// receives.
    /// </summary>
    protected Creature(CreatureData data, ICreatureConstants constants, decimal bonusHitChance)
    {
        Id = data.Id;
        Key = data.Key;
        Name = data.Name;
        AppearanceKey = data.AppearanceKey;
        Rarity = data.Rarity;
        role = new(data.Role);
        skills = new(data.Skills);
        foreach (Stat stat in data.BaseStats) BaseStats.Add(stat.Type, stat);
        EquipmentSlots.AddRange(data.Equipment);
        TalismanSlots.AddRange(data.Talismans);

        CreatureConstants = constants;
        EquipmentStats = new ItemsStatsProvidersHolder<IEquipmentItem>(EquipmentSlots);
        TalismansStats = new ItemsStatsProvidersHolder<ITalismanItem>(TalismanSlots);
        // Built last, because it receives the providers, which in turn need the dictionaries.
        Sum = new CreatureStatsSum(
            new CreatureStatsProvider(BaseStats), EquipmentStats, TalismansStats, new BuffStatsProvidersHolder(),
            constants, new StatFactory(), bonusHitChance);
    }

    public ulong Id { get; set; }

    public string Key { get; set; }

    public string Name { get; set; }

    public string AppearanceKey { get; set; }

    public RarityEnum Rarity { get; }

    /// <summary>
    /// For example, the appearance key "knight" gives "Textures/Characters/Portraits/knight_icon".
    /// </summary>
    public string LichIconPath => $"Textures/Characters/Portraits/{AppearanceKey}_icon";

    public IReadOnlyModelItem<CharacterRoleEnum> Role => role;

    public IReadOnlyModelItem<IReadOnlyList<Skill>> Skills => skills;

    /// <summary>
    /// Changes the value inside the existing model item, so whoever holds Role keeps the same
    /// object.
    /// </summary>
    public CharacterRoleEnum RoleValue { set => role.Set(value); }

    public IReadOnlyList<Skill> SkillsValue { set => skills.Set(value); }

    public abstract IReadOnlyModelItem<decimal> Health { get; }

    public abstract IReadOnlyModelItem<decimal> Power { get; }

    public ICreatureConstants CreatureConstants { get; }

    public ICreatureStatsSum CreatureStatsSum => Sum;

    public IReadOnlyModelItemDictionary<StatType, IStat> CreatureStats => BaseStats;

    public IReadOnlyModelItemDictionary<int, IEquipmentItem> Equipment => EquipmentSlots;

    public IReadOnlyModelItemDictionary<int, ITalismanItem> Talismans => TalismanSlots;

    public IStatsProvidersHolder EquipmentStats { get; }

    public IStatsProvidersHolder TalismansStats { get; }

    /// <summary>
    /// The battle interface needs the plain value under the name that the observable property
    /// already uses, hence the explicit implementation.
    /// </summary>
    CharacterRoleEnum Shared.Battle.ICreature.Role => role;

    IReadOnlyList<Skill> Shared.Battle.ICreature.Skills => skills.Value;

    protected CreatureStatsSum Sum { get; }

    /// <summary>
    /// This initialiser and the two below run before the constructor body, which already adds
    /// entries.
    /// </summary>
    protected ModelItemDictionary<StatType, IStat> BaseStats { get; } = [];

    protected ModelItemDictionary<int, IEquipmentItem> EquipmentSlots { get; } = [];

    protected ModelItemDictionary<int, ITalismanItem> TalismanSlots { get; } = [];
}
