using Brassfold.Cinderlot.Model.Creatures.Hero;
using Brassfold.Cinderlot.Model.Expedition;
using Brassfold.Cinderlot.Model.Price;

namespace Brassfold.Cinderlot.Model.Map;

/// <summary>The map as its states and the client session write it.</summary>
public interface IMapModelInternal : IMapModel
{
    new ModelItem<bool> MovementStopped { get; }
    new ModelItem<bool> InputEnable { get; }

    /// <summary>The car at <see cref="IMapModel.CarInExpeditionIndex"/>.</summary>
    PlayerCar? CarOnMap { get; }

    IReadOnlyList<IHero> HeroesOnMap { get; }

    /// <summary>Asks the car to stop at the next cell.</summary>
    bool DiscardPath { get; set; }

    /// <summary>Whether a quest waits for a battle that has not been loaded yet.</summary>
    bool QuestFightRequested { get; }

    /// <summary>Forgets the last session's map; <see cref="SetMapData"/> follows if the player is on one.</summary>
    void SetStartData(string recreateRequiredItemKey, IReadOnlyList<MapCombatBackground> backgrounds, bool onMap);

    void SetMapData(
        DrawMapParams drawParams,
        int movementCost,
        int carIndex,
        Int2 playerPosition,
        IEnumerable<MonsterChipData> monsters,
        IEnumerable<QuestChipData> quests);

    void SetStartCarFuel(int value);
    void AddFuel(int amount);
    void SetDistilledFuel(int value);
    void DistillFuelCompleted();
    void RecreateDone();
    void SetEvacuationPrice(IPrice? price);
    void AdsAvailabilityTimeUpdate(string advertismentID, long cooldown, long globalCooldown);

    void SetChips(IReadOnlyList<QuestChipData> quests, IReadOnlyList<MonsterChipData> monsters);
    void RemoveChips(IReadOnlyCollection<uint> spawnerIds);
    void RemoveMonster(Int2 cell);
    void TeleportPlayer(Int2 cell);
    void TurnOnLoadingState();

    /// <summary>Hurts or heals the crew by a share of each hero's full health. Nobody dies of it.</summary>
    void ChangeHeroesHealth(int percent);

    /// <summary>
    /// Triggers what awaits the car on its cell: a fight, a dialogue, an empty tank or the end of the drive. Does nothing while a window is
    /// open, which calls it again when it closes.
    /// </summary>
    void CheckCell();

    /// <summary>Stops the car where it is. The next <see cref="CheckCell"/> that finds nothing lets it drive on.</summary>
    void Interrupt();

    void StartQuestFight();
    void OnBattleLoaded();

    void Recall();

    /// <returns>False when walls cut the car off from the way home.</returns>
    bool StartPushCar();
}
