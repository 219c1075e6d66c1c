using System.Numerics;
using Brassfold.Cinderlot.Model.Map;
using Brassfold.Cinderlot.ViewModel.HeroCard;
using Brassfold.Cinderlot.ViewModel.Quests;

namespace Brassfold.Cinderlot.ViewModel.Map;

/// <summary>The map screen.</summary>
public interface IMapViewModel : IInteractableViewModel, IFavouriteQuestViewModel
{
    /// <summary>Asks for an effect at a cell, whose end the screen reports with <see cref="InteractionAnimationDone"/>.</summary>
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

    /// <summary>How many flights the warehouse pays for. The wallet counts the trunk too, but the server does not.</summary>
    IReadOnlyModelItem<int> FlightsLeft { get; }

    IReadOnlyModelItem<bool> CarPanelActive { get; }
    IReadOnlyModelItem<bool> BottomPanelActive { get; }

    /// <summary>True while the car stands with no window open.</summary>
    IReadOnlyModelItem<bool> BottomPanelInteractive { get; }

    /// <summary>True while a window, a talk or the way into a fight has taken the map's place.</summary>
    IReadOnlyModelItem<bool> IsCovered { get; }

    Vector2 CameraFollowPosition { get; set; }
    float CameraZoom { get; set; }
    bool CameraControlEnabled { get; }

    void HandleSingleTouch(Int2 cell);

    /// <summary>The car's chip has reached the next cell of its path.</summary>
    void StepDone();

    void InteractionAnimationDone();
    void SaveStartRotation(Quaternion rotation);

    /// <summary>The screen shows the location to which a quest has moved the car.</summary>
    void TurnOffLoadingState();

    /// <summary>Opens the evacuation window.</summary>
    void GoTeleport();

    void GoCamping();
    void OpenQuestLog();
}

/// <summary>What the map's tutorials may take away from the player.</summary>
public interface IMapViewModelInternal
{
    bool CarControlEnabled { get; set; }
    bool CameraControlEnabled { set; }
}
