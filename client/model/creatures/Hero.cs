/*
 * Extends the shared creature with the player's progress, current health, power and equipment. Two
 * handlers of Sum.StatsUpdated refill the health and recalculate the power. HandleStatchange,
 * Equip and the unequip methods only edit the dictionaries of the base class and leave both values
 * to these handlers. The power methods multiply stats by the coefficients of this hero, and the
 * setters ending in Value let outside code update the observable properties.
 */
using System.Globalization;
using Brassfold.Cinderlot.Model.Items;
using Brassfold.Cinderlot.Model.Price;
using Brassfold.Cinderlot.Model.Stats;

namespace Brassfold.Cinderlot.Model.Creatures.Hero;

/// <summary>One of the player's heroes. When his stats change, his health is restored and his power is recalculated.</summary>
public sealed class Hero : Creature, IHero
{
    private readonly ModelItem<int> level = new(0);
    private readonly ModelItem<int> masterLevel = new(0);
    private readonly ModelItem<int> levelWithoutMasterLevelClasses = new(0);
    private readonly ModelItem<int> talismanCount = new(0);
    private readonly ModelItem<IPrice?> upgradePrice = new(null);
    private readonly ModelItem<bool> masterLevelUpgradeRequired = new(false);
    private readonly ModelItem<bool> isMaxLevel = new(false);
    private readonly ModelItem<bool> dismissInProgress = new(false);
    private readonly ModelItem<decimal> power = new(0);
    private readonly ModelItem<decimal> health;
    private readonly ModelItem<string> heroClass;

    public Hero(CreatureData data, ICreatureConstants constants, decimal health, IReadOnlyDictionary<StatType, decimal> powerCoeffs)
        : base(data, constants, bonusHitChance: 0)
    {
        // The given health may be below the maximum. It is kept until a stat update or ResetHealth
        // replaces it.
        this.health = new(health);
        // The class starts as the key, but HeroClassValue can change it later without changing
        // Key.
        heroClass = new(data.Key);
        PowerCoeffs = powerCoeffs;

        // The handlers below are not yet subscribed, so the first power is calculated directly.
        // PowerCoeffs must be set before this, because PowerOf reads it.
        UpdatePower();
        Sum.StatsUpdated += ResetHealth;
        Sum.StatsUpdated += UpdatePower;
    }

    public IReadOnlyDictionary<StatType, decimal> PowerCoeffs { get; }

    public string ClassWeapon { get; set; } = "";

    public int SelectedTacticId { get; set; }

    public string ClassNameLocaleKey => "classname_" + heroClass.Value;

    public NewNotificationEntityEnum EntityType => NewNotificationEntityEnum.HospitalHero;

    public string EntityKey => Id.ToString(CultureInfo.InvariantCulture);

    public override IReadOnlyModelItem<decimal> Health => health;

    public override IReadOnlyModelItem<decimal> Power => power;

    public IReadOnlyModelItem<int> Level => level;

    public IReadOnlyModelItem<int> MasterLevel => masterLevel;

    public IReadOnlyModelItem<int> LevelWithoutMasterLevelClasses => levelWithoutMasterLevelClasses;

    public IReadOnlyModelItem<int> TalismanCount => talismanCount;

    public IReadOnlyModelItem<string> Class => heroClass;

    public IReadOnlyModelItem<IPrice?> UpgradePrice => upgradePrice;

    public IReadOnlyModelItem<bool> MasterLevelUpgradeRequired => masterLevelUpgradeRequired;

    public IReadOnlyModelItem<bool> IsMaxLevel => isMaxLevel;

    public IReadOnlyModelItem<bool> DismissInProgress => dismissInProgress;

    public int LevelValue { set => level.Set(value); }

    public int MasterLevelValue { set => masterLevel.Set(value); }

    public int LevelWithoutMasterLevelClassesValue { set => levelWithoutMasterLevelClasses.Set(value); }

    public int TalismanCountValue { set => talismanCount.Set(value); }

    public string HeroClassValue { set => heroClass.Set(value); }

    public IPrice? UpgradePriceValue { set => upgradePrice.Set(value); }

    public bool MasterLevelUpgradeRequiredValue { set => masterLevelUpgradeRequired.Set(value); }

    public bool IsMaxLevelValue { set => isMaxLevel.Set(value); }

    public void SetDismissInProgress(bool value) => dismissInProgress.Set(value);

    public void SetHealth(decimal value) => health.Set(value);

    /// <summary>
    /// Sets the health to the effective maximum from Sum, which discards any damage.
    /// </summary>
    public void ResetHealth() => health.Set(Sum.Health.Value.Value);

    /// <summary>
    /// The slot kind only chooses the dictionary; the index alone selects the item. The result is
    /// null if nothing is there.
    /// </summary>
    public IItem? GetItemIn(EquipmentSlotEnum slot, int index) =>
        slot == EquipmentSlotEnum.Talisman ? Talismans.GetValueOrDefault(index) : Equipment.GetValueOrDefault(index);

    public void Equip(int slot, IEquipmentItem item) => EquipmentSlots.Add(slot, item);

    public void Equip(int slot, ITalismanItem item) => TalismanSlots.Add(slot, item);

    public void UnequipEquipment(int slot) => EquipmentSlots.Remove(slot);

    public void UnequipTalisman(int slot) => TalismanSlots.Remove(slot);

    /// <summary>Sets new base stats. Keeps the existing stat objects, because views are bound to them.</summary>
    public void HandleStatchange(IEnumerable<Stat> newStats)
    {
        // Copied to an array because the sequence is read twice below.
        Stat[] stats = [.. newStats];
        // ToArray finishes the comparison before the first removal, so the keys are not enumerated
        // while they change. With Strength and Heal present and Strength and Critical new, Heal is
        // removed, Strength gets its new value and Critical is added.
        foreach (StatType gone in BaseStats.Keys.Except(stats.Select(stat => stat.Type)).ToArray()) BaseStats.Remove(gone);

        foreach (Stat stat in stats)
        {
            // Only the number is taken over for a known type; the new Stat object is dropped.
            if (BaseStats.TryGetValue(stat.Type, out IStat? present)) present.SetValue(stat.Value.Value);
            else BaseStats.Add(stat.Type, stat);
        }
    }

    /// <summary>
    /// Uses the effective stats from Sum, including items, not the base stats.
    /// </summary>
    public void UpdatePower() => power.Set(CalculatePowerForCurrentHero(Shared.Stats.PowerStats.All.Select(type => Sum[type])));

    /// <summary>
    /// A stat of 10 with coefficient 2 and a stat of 5 without a coefficient give 20 + 0 = 20.
    /// </summary>
    public decimal CalculatePowerForCurrentHero(IEnumerable<IReadOnlyStat> stats) =>
        stats.Sum(stat => PowerOf(stat.Type, stat.Value.Value));

    /// <summary>
    /// The range compares the numeric values of StatType, so reordering that enum changes which
    /// stats count as percentages. For example, a talisman value of 5 on a stat of 200 with
    /// coefficient 3 gives 200 * 0.05 * 3 = 30. The five types listed by name use their value
    /// directly, and the rest add nothing.
    /// </summary>
    public decimal CalculateTalismanPowerForCurrentHero(IEnumerable<IReadOnlyStat> stats) => stats.Sum(stat => stat.Type switch
    {
        // Treats attributes and resistances as percentages. This is inexact for resistances, to which a talisman adds a fixed amount.
        >= StatType.Strength and <= StatType.Endurance =>
            PowerOf(stat.Type, Sum.GetStatForCalculateTalismanPower(stat.Type) * (stat.Value.Value / 100)),
        StatType.Heal or StatType.Buff or StatType.Accuracy or StatType.Evasion or StatType.Critical =>
            PowerOf(stat.Type, stat.Value.Value),
        _ => 0,
    });

    /// <summary>The power that a stat gives to this hero. It is 0 if the tables contain no coefficient for the stat.</summary>
    private decimal PowerOf(StatType type, decimal value) => value * PowerCoeffs.GetValueOrDefault(type);
}
