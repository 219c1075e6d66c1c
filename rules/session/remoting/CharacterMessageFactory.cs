using System.Runtime.CompilerServices;

namespace Brassfold.Cinderlot.Lib.Remoting.Messages;

/// <summary>Describes heroes to the client, and the stats and equipment of enemies.</summary>
public static class CharacterMessageFactory
{
    // The messages with the power coefficients of each class. The server never changes these messages, so all sessions share them.
    private static readonly ConditionalWeakTable<IReadOnlyDictionary<StatType, decimal>, Dictionary<int, DecimalValue>> PowerCoeffs = [];

    public static HeroResponse Create(Hero modelHero, IStuff stuff) => new()
    {
        Id = modelHero.Id,
        Key = modelHero.Key,
        Name = modelHero.Name,
        Rarity = (int)modelHero.Rarity,
        Role = (int)modelHero.Role,
        ApperanceKey = modelHero.AppearanceKey,
        Level = modelHero.Level,
        MasterLevel = modelHero.MasterLevel,
        LevelWithoutMasterLevelClasses = modelHero.LevelWithoutMasterLevelClasses,
        MasterLevelUpgradeRequired = modelHero.MasterLevelUpgradeRequired,
        IsMaxLevel = modelHero.IsMaxLevel,
        NextLevelUpCost = PriceMessageFactory.Create(modelHero.GenerateLevelUpCost(modelHero.Level)),
        ClassWeapon = modelHero.ClassWeapon,
        SelectedTactic = modelHero.SelectedTactic,
        TalismanCount = modelHero.TalismanCount,
        Health = modelHero.Health,
        Skills = { SkillsResponseFactory.GenerateSkillsResponse(modelHero.Skills) },
        BaseStats = { GenerateStatsDataToResponse(modelHero.Stats) },
        Equipment = { DescribeEquipment(modelHero, stuff) },
        Talisman = { DescribeTalismans(modelHero, stuff) },
        CoeffsPower = { PowerCoeffs.GetValue(modelHero.PowerCoeffs, ByStatNumber) },
    };

    public static IEnumerable<Stat> GenerateStatsDataToResponse(IReadOnlyDictionary<StatType, IReadOnlyStat> statsDictionary) =>
        StatMessageFactory.Create(statsDictionary);

    public static Dictionary<int, DecimalValue> ByStatNumber(IReadOnlyDictionary<StatType, decimal> values) =>
        values.ToDictionary(pair => (int)pair.Key, DecimalValue (pair) => pair.Value);

    public static Dictionary<int, Item> DescribeEquipment(Creature creature, IStuff stuff) =>
        creature.Equipment.Items.ToDictionary(slot => slot.Key, slot => ItemMessageFactory.Create(slot.Value, stuff));

    public static Dictionary<int, Item> DescribeTalismans(Creature creature, IStuff stuff) =>
        creature.Talismans.Items.ToDictionary(slot => slot.Key, slot => ItemMessageFactory.Create(slot.Value, stuff));
}
