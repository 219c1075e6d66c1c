using Brassfold.Cinderlot.Model.Creatures.Hero;
using Brassfold.Cinderlot.Model.Expedition;
using Brassfold.Cinderlot.Model.Price;

namespace Brassfold.Cinderlot.Model.Map;

/// <summary>The members of the map that mainly the states and the client session use.</summary>
public interface IMapModelInternal : IMapModel
{
    new ModelItem<bool> MovementStopped { get; }
    new ModelItem<bool> InputEnable { get; }

    /// <summary>The car at <see cref="IMapModel.CarInExpeditionIndex"/>.</summary>
    PlayerCar? CarOnMap { get; }

    IReadOnlyList<IHero> HeroesOnMap { get; }

    /// <summary>Whether the car should stop on the next cell.</summary>
    bool DiscardPath { get; set; }

    /// <summary>Whether a quest waits for a battle that has not been loaded yet.</summary>
    bool QuestFightRequested { get; }

    /// <summary>Resets the map after a login. If the player is on the map, <see cref="SetMapData"/> must be called next.</summary>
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

    /// <summary>Changes the health of the heroes in the car by a percentage of their full health. No hero dies because of this.</summary>
    void ChangeHeroesHealth(int percent);

    /// <summary>
    /// Triggers the next event on the car's cell, for example a fight, a dialogue or the end of the drive. If there is none, the car drives
    /// on. Does nothing while a window is open. When a dialogue or the loot window closes, this method is called again.
    /// </summary>
    void CheckCell();

    /// <summary>Stops the car on its cell. If the next <see cref="CheckCell"/> finds no reason to stop, the car drives on.</summary>
    void Interrupt();

    void StartQuestFight();
    void OnBattleLoaded();

    void Recall();

    /// <summary>Lets the heroes push the car home. The map closes, and the car arrives later.</summary>
    /// <returns>False if no path leads from the car to the cell from which it can return to town.</returns>
    bool StartPushCar();
}
