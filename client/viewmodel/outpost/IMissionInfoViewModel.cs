using Brassfold.Cinderlot.Model.Expedition;

namespace Brassfold.Cinderlot.ViewModel.Avanpost;

/// <summary>View-model of the window in which players view a mission and select its squad.</summary>
public interface IMissionInfoViewModel : IInteractableViewModel, ICanTakeTutorialRewardViewModel
{
    IReadOnlyModelItem<string?> Key { get; }
    IReadOnlyModelItem<string?> Faction { get; }
    IReadOnlyModelItem<TimeSpan> DurationTime { get; }
    IReadOnlyModelItem<decimal> RequirePower { get; }
    IReadOnlyModelItem<decimal> CurrentPower { get; }

    /// <summary>The squad's power for the screen, rounded. If the squad is strong enough, it is never below the required power.</summary>
    IReadOnlyModelItem<decimal> ShownPower { get; }

    IReadOnlyList<IRoleViewModel> RequireRoles { get; }
    IReadOnlyList<IHeroPanelViewModel> Heroes { get; }
    IReadOnlyModelItem<IReadOnlyList<ICellContentBaseViewModel>> RewardItems { get; }
    IReadOnlyModelItem<IReadOnlyList<ICurrencyInfo>> CurrencyReward { get; }
    IReadOnlyModelItem<int> FameReward { get; }
    IReadOnlyModelItem<int> FactionReward { get; }

    /// <summary>The fraction of required roles that the squad fills, from 0 to 1.</summary>
    IReadOnlyModelItem<float> ItemsProgress { get; }

    IReadOnlyModelItem<int> AvailableCars { get; }
    IReadOnlyModelItemList<IPlayerCar> AllCars { get; }
    IReadOnlyModelItem<bool> IsCanFillHeroes { get; }

    /// <summary>Starts the mission if the squad has enough power, a car is free and the daily limit has not been reached.</summary>
    void AcceptButtonPressed();

    void BuyCarButtonPressed();
    void BackButtonPressed();
    void FillHeroesButtonPressed();
}
