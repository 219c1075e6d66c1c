using System.Numerics;
using Brassfold.Cinderlot.Model.Map;
using Brassfold.Cinderlot.ViewModel.HeroCard;
using Brassfold.Cinderlot.ViewModel.Quests;

namespace Brassfold.Cinderlot.ViewModel.Map;

/// <summary>View-model of the map screen, on which the player drives the car through a location.</summary>
public interface IMapViewModel : IInteractableViewModel, IFavouriteQuestViewModel
{
    /// <summary>
    /// Raised when the screen should play an effect on a cell. At its end, the screen calls <see cref="InteractionAnimationDone"/>.
    /// </summary>
    event Action<MapAnimationType, Int2> InteractionFX;

    /// <inheritdoc cref="IMapModel.SkullSighted"/>
    event Action<Int2> SkullSighted;

    event Action OnConnectionLost;

    ILocationViewModel CurrentLocation { get; }
    IReadOnlyModelItem<bool> MovementStopped { get; }
    IReadOnlyModelItem<bool> InputEnable { get; }
    IReadOnlyModelItem<int> CurrentCarFuel { get; }
    bool EnoughFuelForMove { get; }
    IReadOnlyModelItemList<IHeroViewModel> Heroes { get; }
    IReadOnlyModelItem<int> CurrentTrunkCapacity { get; }
    IReadOnlyModelItem<int> MaxTrunkCapacity { get; }
    IPriceItemViewModel EvacuationPrice { get; }

    /// <summary>How many flights the player can pay for with the items in the warehouse. Items in the trunk do not count.</summary>
    IReadOnlyModelItem<int> FlightsLeft { get; }

    IReadOnlyModelItem<bool> CarPanelActive { get; }
    IReadOnlyModelItem<bool> BottomPanelActive { get; }

    /// <summary>True while the car is standing and the player chooses where to go. False, for example, while a window is open.</summary>
    IReadOnlyModelItem<bool> BottomPanelInteractive { get; }

    /// <summary>
    /// False while the car is driving or the player chooses where to go. True, for example, in a dialogue or at the start of a battle.
    /// </summary>
    IReadOnlyModelItem<bool> IsCovered { get; }

    Vector2 CameraFollowPosition { get; set; }
    float CameraZoom { get; set; }
    bool CameraControlEnabled { get; }

    void HandleSingleTouch(Int2 cell);

    /// <summary>Moves the car to the next cell of its path. The view calls this method when its animation has reached this cell.</summary>
    void StepDone();

    void InteractionAnimationDone();
    void SaveStartRotation(Quaternion rotation);

    /// <summary>Continues the game when the screen shows the location to which a quest has moved the car.</summary>
    void TurnOffLoadingState();

    /// <summary>Opens the window for the return by air.</summary>
    void GoTeleport();

    void GoCamping();
    void OpenQuestLog();
}

/// <summary>Parts of the map screen that tutorials can disable.</summary>
public interface IMapViewModelInternal
{
    bool CarControlEnabled { get; set; }
    bool CameraControlEnabled { set; }
}
