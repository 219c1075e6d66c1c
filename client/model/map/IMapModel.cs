using System.Numerics;
using Brassfold.Cinderlot.Model.Price;

namespace Brassfold.Cinderlot.Model.Map;

/// <summary>The animations that the map plays on a cell. The game itself does not use <see cref="Quest"/>.</summary>
public enum MapAnimationType
{
    Enemy,
    Recall,
    Quest,
}

/// <summary>Provides the map of the current expedition to the views, and handles the player's actions on it.</summary>
public interface IMapModel
{
    /// <summary>
    /// Raised when the view should play an animation on a cell. The window or battle that follows opens only when the view reports the end
    /// of the animation.
    /// </summary>
    event Action<MapAnimationType, Int2> InteractionFX;

    /// <summary>
    /// Raised when the car has stopped because of a strong squad on this cell. The player can then decide whether to drive on.
    /// </summary>
    event Action<Int2> SkullSighted;

    event Action OnConnectionLost;

    /// <summary>The location where the car is, or null in town.</summary>
    IReadOnlyModelItem<ILocationModel?> CurrentLocation { get; }

    /// <summary>The index of the car on the current or the last expedition, or -1.</summary>
    IReadOnlyModelItem<int> CarInExpeditionIndex { get; }

    IReadOnlyModelItem<int> CurrentCarFuel { get; }
    IReadOnlyModelItem<bool> MovementStopped { get; }
    IReadOnlyModelItem<bool> InputEnable { get; }
    IReadOnlyModelItem<IPrice?> EvacuationPrice { get; }

    /// <summary>How much fuel the last distillation has added to the tank.</summary>
    IReadOnlyModelItem<int> DistilledFuel { get; }

    IReadOnlyModelItem<bool> CanDistillFuel { get; }

    /// <summary>Whether the player can watch a video now to bring the car home.</summary>
    IReadOnlyModelItem<bool> AdsAvailable { get; }

    /// <summary>
    /// The time in local time when the cooldown of the video that brings the car home ends, or the default value if there is none.
    /// </summary>
    DateTime NextAdsReturnTime { get; }

    /// <summary>The key of the item that a rest in the camp uses up.</summary>
    string RecreateRequiredItemKey { get; }

    /// <summary>Whether the client is waiting for the response to a request to rest.</summary>
    IReadOnlyModelItem<bool> IsResting { get; }

    string TutorialLocationKey { get; }
    bool EnoughFuelForMove { get; }

    /// <summary>
    /// Whether the player has already been asked on this cell whether he wants to go home, or a dialogue has moved the car to this
    /// location. He is asked again after the car has moved, or when he taps this cell.
    /// </summary>
    bool RecallChipChecked { get; set; }

    /// <summary>
    /// Whether the person or object of a quest on the car's cell has already been triggered. This happens again after the car has moved, or
    /// when the player taps this cell.
    /// </summary>
    bool QuestChipChecked { get; set; }

    /// <summary>
    /// Handles a tap on the map. The first tap on a cell shows the path to it, and the second one starts the drive. A tap during the drive
    /// stops the car. A tap on the car's own cell triggers the exit, person or object on this cell again.
    /// </summary>
    void HandleSingleTouch(Int2 cell);

    /// <summary>Moves the car to the next cell. The view calls this method when its animation has reached this cell.</summary>
    void StepDone();

    bool NotEnoughFuel();
    void SaveStartRotation(Quaternion rotation);

    /// <summary>Starts the battle against the opponent that the server has already selected.</summary>
    void StartFight();

    Task GenerateBattleOnMapData();
    string GetBattleBackgroundKey();

    void EvacuateForPayment();
    void ShowEvacuationAdConfirmation();
    void ShowEvacuationAd();
    void DistillFuel(string sourceItemKey);
    void DistillFuelToComplete();
    void Recreate();

    /// <summary>
    /// Continues the game after a quest has moved the car to another location. The view calls this method when it shows that location.
    /// </summary>
    void TurnOffLoadingState();

    void ResetMap();
}
