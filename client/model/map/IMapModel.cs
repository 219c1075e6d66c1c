using System.Numerics;
using Brassfold.Cinderlot.Model.Price;

namespace Brassfold.Cinderlot.Model.Map;

/// <summary>The effects that the map plays at a cell.</summary>
public enum MapAnimationType
{
    Enemy,
    Recall,
    Quest,
}

/// <summary>The expedition map as its screens read and command it.</summary>
public interface IMapModel
{
    /// <summary>Asks the screen for an effect at a cell; the map waits until it reports the animation done.</summary>
    event Action<MapAnimationType, Int2> InteractionFX;

    /// <summary>The car has stopped for a strong squad on this cell, so that the player can think again.</summary>
    event Action<Int2> SkullSighted;

    event Action OnConnectionLost;

    /// <summary>Null in town.</summary>
    IReadOnlyModelItem<ILocationModel?> CurrentLocation { get; }

    /// <summary>The car of the present or the last expedition, or -1.</summary>
    IReadOnlyModelItem<int> CarInExpeditionIndex { get; }

    IReadOnlyModelItem<int> CurrentCarFuel { get; }
    IReadOnlyModelItem<bool> MovementStopped { get; }
    IReadOnlyModelItem<bool> InputEnable { get; }
    IReadOnlyModelItem<IPrice?> EvacuationPrice { get; }

    /// <summary>What the last distillation has yielded.</summary>
    IReadOnlyModelItem<int> DistilledFuel { get; }

    IReadOnlyModelItem<bool> CanDistillFuel { get; }

    /// <summary>Whether a video would fly the car home now.</summary>
    IReadOnlyModelItem<bool> AdsAvailable { get; }

    /// <summary>The local time at which that video's cooldown ends; the zero time while none runs.</summary>
    DateTime NextAdsReturnTime { get; }

    /// <summary>The item that a rest in the camp uses up.</summary>
    string RecreateRequiredItemKey { get; }

    /// <summary>Whether the server has not answered a request to rest yet.</summary>
    IReadOnlyModelItem<bool> IsResting { get; }

    string TutorialLocationKey { get; }
    bool EnoughFuelForMove { get; }

    /// <summary>
    /// Whether the recall chip under the car has been handled since its last step. It does not ask again before the next one.
    /// </summary>
    bool RecallChipChecked { get; set; }

    /// <summary>
    /// Whether the quest chip under the car has been handled since its last step. It does not react again before the next one.
    /// </summary>
    bool QuestChipChecked { get; set; }

    /// <summary>
    /// The first tap on a cell shows the path to it, the second one starts the drive. A tap during the drive stops the car.
    /// </summary>
    void HandleSingleTouch(Int2 cell);

    /// <summary>Called by the view when the car has reached the next cell of its path.</summary>
    void StepDone();

    bool NotEnoughFuel();
    void SaveStartRotation(Quaternion rotation);

    /// <summary>Starts the battle against the opponent that the server already knows.</summary>
    void StartFight();

    Task GenerateBattleOnMapData();
    string GetBattleBackgroundKey();

    void EvacuateForPayment();
    void ShowEvacuationAdConfirmation();
    void ShowEvacuationAd();
    void DistillFuel(string sourceItemKey);
    void DistillFuelToComplete();
    void Recreate();

    /// <summary>Called by the view once it shows the location to which a quest has moved the car.</summary>
    void TurnOffLoadingState();

    void ResetMap();
}
