using Brassfold.Cinderlot.Model.Creatures.Hero;

namespace Brassfold.Cinderlot.ViewModel.Tavern;

/// <summary>View-model of the window with a hero's details. Its labels contain formatted texts.</summary>
public interface IHeroInfoViewModel : IInteractableViewModel, ICanTakeTutorialRewardViewModel
{
    /// <summary>Raised immediately before the client requests a new level, and when the server has confirmed a promotion.</summary>
    event Action OnLevelUpgraded;

    Action? UpdateHeroEquip { get; set; }
    IReadOnlyList<IHeroEquipmentCellViewModel> EquipmentCells { get; }
    IReadOnlyList<IHeroEquipmentCellViewModel> TalismanCells { get; }
    IReadOnlyModelItem<IHero?> CurrentHero { get; }
    IReadOnlyModelItem<int> TalismanCount { get; }
    IReadOnlyModelItem<string> FormattedExperienceCount { get; }
    IReadOnlyModelItem<string> HeroPowerLabel { get; }
    IReadOnlyModelItem<string> HealthLabel { get; }
    IReadOnlyModelItem<string> RoleIconFromString { get; }
    IReadOnlyModelItem<string> ClassLabel { get; }
    IReadOnlyModelItem<string> NameLabel { get; }
    IReadOnlyModelItem<string> RankLabel { get; }
    IReadOnlyModelItem<string> LevelLabel { get; }
    IReadOnlyModelItem<string> ApperanceKey { get; }
    IReadOnlyModelItem<string> MasterLevelStars { get; }
    IReadOnlyModelItem<int> MasterLevel { get; }

    /// <summary>The icon paths of the hero's skills.</summary>
    IReadOnlyModelItemList<string> CurrentHeroSkillsInfo { get; }

    IReadOnlyModelItemList<IHeroStatViewModel> HeroStatViewModels { get; }
    IReadOnlyModelItem<decimal> HeroPowerChange { get; }
    IReadOnlyModelItem<decimal> HealthChange { get; }
    IReadOnlyModelItem<bool> IsMaxLevel { get; }

    /// <summary>Whether the hero must be promoted before he can get another level.</summary>
    IReadOnlyModelItem<bool> MasterLevelUpgradeRequired { get; }

    IPriceItemViewModel UpgradeHeroPriceViewModel { get; }
    IButtonViewModel UpgradeButtonViewModel { get; }

    void OpenHeroStatsInfo();
    void Leave();
    void ShowTactics();
    void ShowSkillInfo(int index);

    /// <summary>Requests the next level for the hero. If the hero must be promoted first, opens the selection of classes.</summary>
    void UpgradeHeroSucess();

    /// <summary>Shows why the upgrade button is inactive.</summary>
    void UpgradeHeroFailed();
}
