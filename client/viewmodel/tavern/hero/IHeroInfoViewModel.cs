using Brassfold.Cinderlot.Model.Creatures.Hero;

namespace Brassfold.Cinderlot.ViewModel.Tavern;

/// <summary>The window of one hero. Its labels are finished rich texts.</summary>
public interface IHeroInfoViewModel : IInteractableViewModel, ICanTakeTutorialRewardViewModel
{
    /// <summary>Raised just before a level-up is asked for, and when a promotion has been granted.</summary>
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

    /// <summary>The icon paths of his skills.</summary>
    IReadOnlyModelItemList<string> CurrentHeroSkillsInfo { get; }

    IReadOnlyModelItemList<IHeroStatViewModel> HeroStatViewModels { get; }
    IReadOnlyModelItem<decimal> HeroPowerChange { get; }
    IReadOnlyModelItem<decimal> HealthChange { get; }
    IReadOnlyModelItem<bool> IsMaxLevel { get; }

    /// <summary>Whether his next step is a promotion instead of a level.</summary>
    IReadOnlyModelItem<bool> MasterLevelUpgradeRequired { get; }

    IPriceItemViewModel UpgradeHeroPriceViewModel { get; }
    IButtonViewModel UpgradeButtonViewModel { get; }

    void OpenHeroStatsInfo();
    void Leave();
    void ShowTactics();
    void ShowSkillInfo(int index);

    /// <summary>The upgrade button was pressed while it was interactive.</summary>
    void UpgradeHeroSucess();

    /// <summary>The upgrade button was pressed while it was locked.</summary>
    void UpgradeHeroFailed();
}
