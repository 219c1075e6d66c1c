/*
 * Gives stats and damage types one shared set of explicit numbers, with None as the default value.
 */
namespace Brassfold.Cinderlot.Model;

/// <summary>A stat of a creature or item, or a type of damage.</summary>
public enum StatType
{
    None = 0,
    Strength = 1,
    Dexterity = 2,
    Technic = 3,
    Speed = 4,
    /// <summary>
    /// Physical, thermical and chemical keep this order in each run: 5 to 7, 15 to 17 and 20 to 22.
    /// </summary>
    PhysicalResistance = 5,
    ThermicalResistance = 6,
    ChemicalResistance = 7,
    Endurance = 8,
    Heal = 9,
    Buff = 10,
    Accuracy = 11,
    Evasion = 12,
    Health = 13,
    Critical = 14,
    PhysicalDamageTaken = 15,
    ThermicalDamageTaken = 16,
    ChemicalDamageTaken = 17,
    ActionCost = 18,
    FirePower = 19,
    PhysicalDamage = 20,
    ThermicalDamage = 21,
    ChemicalDamage = 22,
    ExpDrop = 23,
    SoftDrop = 24,
    ItemDrop = 25,
    StunResist = 26,
}
