using Brassfold.Cinderlot.Model.Creatures.Hero;
using Brassfold.Cinderlot.Model.Hospital;
using Brassfold.Cinderlot.Model.Price;
using Brassfold.Cinderlot.Model.Stats;
using Brassfold.Cinderlot.Model.Tavern;
using Save = Brassfold.Cinderlot.Lib.Save;

namespace Brassfold.Cinderlot.Tests.Play;

// Compares heroes, the tavern and the hospital.
public sealed partial class ServerRecord
{
    private static readonly StatType[] StatsOfTheClass =
        [StatType.PhysicalResistance, StatType.ThermicalResistance, StatType.ChemicalResistance, StatType.Evasion];

    /// <summary>Returns the hero's stats without those that follow from the class, because they are not saved.</summary>
    private static IEnumerable<IStat> EarnedStats(Hero hero) => hero.CreatureStats.Values.ExceptBy(StatsOfTheClass, stat => stat.Type);

    private static bool IsFree(IPrice price) => price.PriceUnits is [IQuantitativePriceUnit { Amount: 0 }];

    private void AddHeroes()
    {
        Add<Save.V16.Hero, Hero>()
            .Same(saved => saved.Id, hero => hero.Id)
            .Same(saved => saved.Key, hero => hero.Key)
            .Same(saved => saved.ClassKey, hero => hero.Class)
            .Same(saved => saved.Name, hero => hero.Name)
            .Same(saved => saved.Role, hero => hero.Role)
            .Same(saved => saved.Rarity, hero => hero.Rarity)
            .Same(saved => saved.ApperanceKey, hero => hero.AppearanceKey)
            .Same(saved => saved.ClassWeapon, hero => hero.ClassWeapon)
            .Same(saved => saved.Level, hero => hero.Level)
            .Same(saved => saved.MasterLevel, hero => hero.MasterLevel)
            .Same(saved => saved.Stats, hero => EarnedStats(hero).ToDictionary(stat => stat.Type, stat => stat.Value))
            .Same(saved => saved.Skills, hero => hero.Skills.Value.Select(skill => skill.Key))
            .Same(saved => saved.EquipmentItems, hero => hero.Equipment)
            .Same(saved => saved.TalismanItems, hero => hero.Talismans)
            .Same(saved => saved.Health, hero => hero.Health)
            .Same(saved => saved.SelectedTactic, hero => hero.SelectedTacticId)
            .ServerOnly(saved => (saved.MasterClasses, saved.ResidualUnallocatedPoints), OnlyItsEffect)
            .ServerOnly(saved => (saved.IsAutoControl, saved.CurrentCValue), "Sent with a battle and not kept after it.");

        Add<Save.V7.Tavern, ITavernModel>()
            .Same(saved => saved.Level, tavern => tavern.Level)
            .Same(saved => Utc(saved.NextUpdate), tavern => tavern.DeliveryTimer.ReadyTime)
            .Same(saved => saved.Recruits, tavern => tavern.Recruits)
            .ServerOnly(saved => (saved.ExtraCapacityLevel, saved.UpdateCounters), OnlyItsEffect);

        Add<Save.V2.Recruit, IRecruit>()
            .Same(saved => saved.Id, recruit => recruit.Id)
            .Same(saved => saved.ClassKey, recruit => recruit.ClassKey)
            .Same(saved => saved.AppearanceKey, recruit => recruit.AppearanceKey)
            .Same(saved => saved.Rarity, recruit => recruit.Rarity)
            .Same(saved => saved.Name, recruit => recruit.Name)
            .Same(saved => saved.IsFree, recruit => IsFree(recruit.HirePriceSoft) && IsFree(recruit.HirePriceHard));

        Add<Save.V17.Hospital, IHospitalModel>()
            .Same(saved => saved.HeroesHealing, hospital => hospital.Heroes)
            .ServerOnly(saved => saved.HeroesWaiting, "The client receives the fallen heroes when their car is home.");

        Add<Save.V17.HeroInfo, IHospitalHero>()
            .Same(saved => saved.Hero.Id, patient => patient.Hero.Id)
            .Same(saved => saved.Hero, patient => patient.Hero)
            .Same(saved => saved.HealTimer, patient => patient.Timer);
    }
}
