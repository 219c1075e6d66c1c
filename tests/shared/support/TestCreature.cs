namespace Brassfold.Cinderlot.Tests.Shared;

/// <summary>
/// A creature with 10 in every attribute. It has 100 health, 10 accuracy, 20 evasion and 5 critical chance, and its skills cost exactly the
/// action points of their definition.
/// </summary>
internal sealed class TestCreature(ulong id, CharacterRoleEnum role, params Skill[] skills) : ICreature
{
    public ulong Id => id;
    public string Key => $"creature_{id}";
    public string Name => Key;
    public string AppearanceKey => Key;
    public RarityEnum Rarity => RarityEnum.Common;
    public CharacterRoleEnum Role => role;
    public ICreatureConstants CreatureConstants => TestConstants.Instance;
    public IReadOnlyList<Skill> Skills => skills;

    public StatsBase Stats { get; } = new(new Dictionary<StatType, decimal>
    {
        [StatType.Strength] = 10,
        [StatType.Dexterity] = 10,
        [StatType.Technic] = 10,
        [StatType.Speed] = 10,
        [StatType.Endurance] = 10,
        [StatType.PhysicalResistance] = 0,
        [StatType.ThermicalResistance] = 0,
        [StatType.ChemicalResistance] = 0,
        [StatType.Evasion] = 0,
    });

    public ItemsStatsProvidersHolder<StatsBase, IReadOnlyStat> Equipment { get; } = new();

    public ItemsStatsProvidersHolder<StatsBase, IReadOnlyStat> Talismans { get; } = new();

    public static StatsBase Item(StatType type, decimal value) => new([new(type, value)]);

    public CreatureStatsSum<IStat, IReadOnlyStat> SumWith(BuffStatsProvidersHolder buffs, decimal bonusHitChance = 0) =>
        new(Stats, Equipment, Talismans, buffs, CreatureConstants, StatFactory.Instance, bonusHitChance);
}
