namespace Brassfold.Cinderlot.Model;

/// <summary>The stat that a mod improves when it is crafted into equipment. Random stands for one of several stats.</summary>
public enum ModTypeEnum
{
    None = 0,
    Strength = 1,
    Dexterity = 2,
    Technic = 3,
    Speed = 4,
    Endurance = 5,
    HitChance = 6,
    Crit = 7,
    DodgeChance = 8,
    Random = 9,
    DebuffEfficiency = 10,
    Power = 11,
    HealingPower = 12,
    PhysicalResistance = 13,
    ThermicalResistance = 14,
    ChemicalResistance = 15,
    NewAge = 16,
}
