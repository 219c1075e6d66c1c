using Brassfold.Cinderlot.Model.Expedition;

namespace Brassfold.Cinderlot.ViewModel.Avanpost;

/// <summary>The window in which a mission is looked at and given its squad.</summary>
public interface IMissionInfoViewModel : IInteractableViewModel, ICanTakeTutorialRewardViewModel
{
    IReadOnlyModelItem<string?> Key { get; }
    IReadOnlyModelItem<string?> Faction { get; }
    IReadOnlyModelItem<TimeSpan> DurationTime { get; }
    IReadOnlyModelItem<decimal> RequirePower { get; }
    IReadOnlyModelItem<decimal> CurrentPower { get; }

    /// <summary>It agrees with the heroes' cards, and with what is needed.</summary>
    IReadOnlyModelItem<decimal> ShownPower { get; }

    IReadOnlyList<IRoleViewModel> RequireRoles { get; }
    IReadOnlyList<IHeroPanelViewModel> Heroes { get; }
    IReadOnlyModelItem<IReadOnlyList<ICellContentBaseViewModel>> RewardItems { get; }
    IReadOnlyModelItem<IReadOnlyList<ICurrencyInfo>> CurrencyReward { get; }
    IReadOnlyModelItem<int> FameReward { get; }
    IReadOnlyModelItem<int> FactionReward { get; }

    /// <summary>The share of the roles that the squad meets, from 0 to 1.</summary>
    IReadOnlyModelItem<float> ItemsProgress { get; }

    IReadOnlyModelItem<int> AvailableCars { get; }
    IReadOnlyModelItemList<IPlayerCar> AllCars { get; }
    IReadOnlyModelItem<bool> IsCanFillHeroes { get; }

    /// <summary>The screen offers this only with a free car and enough power.</summary>
    void AcceptButtonPressed();

    void BuyCarButtonPressed();
    void BackButtonPressed();
    void FillHeroesButtonPressed();
}
