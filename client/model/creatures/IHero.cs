using Brassfold.Cinderlot.Model.Items;
using Brassfold.Cinderlot.Model.Price;
using Brassfold.Cinderlot.Model.Shared.Battle;
using Brassfold.Cinderlot.Model.Stats;

namespace Brassfold.Cinderlot.Model.Creatures.Hero;

/// <summary>One of the player's heroes, with observable values for the views.</summary>
public interface IHero : ICreature, IHeroCreature, INewNotificationEntity
{
    IReadOnlyModelItem<int> Level { get; }
    IReadOnlyModelItem<int> MasterLevel { get; }
    string ClassWeapon { get; }
    string ClassNameLocaleKey { get; }
    int SelectedTacticId { get; set; }
    IReadOnlyModelItem<int> TalismanCount { get; }
    IReadOnlyModelItem<string> Class { get; }
    IReadOnlyModelItem<int> LevelWithoutMasterLevelClasses { get; }
    IReadOnlyModelItem<IPrice?> UpgradePrice { get; }
    IReadOnlyModelItem<bool> MasterLevelUpgradeRequired { get; }
    IReadOnlyModelItem<bool> IsMaxLevel { get; }
    IReadOnlyModelItem<bool> DismissInProgress { get; }

    IItem? GetItemIn(EquipmentSlotEnum slot, int index);

    /// <summary>Calculates the power that these stats give to this hero.</summary>
    decimal CalculatePowerForCurrentHero(IEnumerable<IReadOnlyStat> stats);

    /// <summary>Estimates the power that a talisman with these stats would add to this hero.</summary>
    decimal CalculateTalismanPowerForCurrentHero(IEnumerable<IReadOnlyStat> stats);
}
