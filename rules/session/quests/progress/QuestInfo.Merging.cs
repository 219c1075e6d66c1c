namespace Brassfold.Cinderlot.Lib.Model.Quests;

public sealed partial class QuestInfo
{
    public static QuestInfo? Fill(QuestInfo? target, QuestInfo? other) => target?.Fill(other) ?? other;

    /// <summary>Merges a later step of the quest into this one. The same event has caused both steps.</summary>
    public QuestInfo Fill(QuestInfo? other)
    {
        if (other is null) return this;

        if (other.Stage != 0) Stage = other.Stage;
        if (other.State != QuestStateEnum.Untrackable) State = other.State;
        IsActive |= other.IsActive;

        Log = LogInfo.Fill(Log, other.Log);
        Dialogue = other.Dialogue ?? Dialogue;
        Spawn = SpawnInfo.Fill(Spawn, other.Spawn);
        Battle = BattleInfo.Fill(Battle, other.Battle);
        Location = LocationInfo.Fill(Location, other.Location);
        Building = BuildingInfo.Fill(Building, other.Building);
        GotoLocation ??= other.GotoLocation;

        AddedRewardItemKeys = other.AddedRewardItemKeys ?? AddedRewardItemKeys;
        AddedRewardItems = other.AddedRewardItems ?? AddedRewardItems;
        AddedRewardCurrencies = other.AddedRewardCurrencies ?? AddedRewardCurrencies;

        GivenItemKeys = Sum(GivenItemKeys, other.GivenItemKeys);
        ConsumedItemKeys = Sum(ConsumedItemKeys, other.ConsumedItemKeys);
        AddWorkers = Sum(AddWorkers, other.AddWorkers);
        AddBlueprints = Sum(AddBlueprints, other.AddBlueprints);
        if (other.Offers is not null) Offers = [.. Offers ?? [], .. other.Offers.Except(Offers ?? [])];

        RewardedCurrencies = Sum(RewardedCurrencies, other.RewardedCurrencies);
        RewardedItems = PutInto(RewardedItems, other.RewardedItems?.Items);
        GivenItems = PutInto(GivenItems, other.GivenItems?.Items);
        ConsumedItems = PutInto(ConsumedItems, other.ConsumedItems?.Items);
        if (other.InventoryChangedItems is not null) SetInventoryChanges(other.InventoryChangedItems);
        if (other.CarChangedItems is not null) SetCarChanges(other.CarChangedItems);

        ChangeHp += other.ChangeHp;
        ThrowRandom |= other.ThrowRandom;
        Notification |= other.Notification;
        IgnoreAnalytic = false;
        return this;
    }

    /// <summary>Merges a later step after the effects of both were applied, so that one message reports all changes.</summary>
    public QuestInfo FillProcessed(QuestInfo other)
    {
        // The dialogue or battle of the earlier step may be over. If the quest is waiting for one now, the later step contains it.
        IsActive = false;
        Dialogue = null;
        Battle = null;
        if (other.GotoLocation is { Changed: true }) GotoLocation = other.GotoLocation;
        Fill(other);

        AddedRewardResources = other.AddedRewardResources ?? AddedRewardResources;
        RewardedResources = Sum(RewardedResources, other.RewardedResources);
        GivenCurrencies = Sum(GivenCurrencies, other.GivenCurrencies);
        GivenResources = Sum(GivenResources, other.GivenResources);
        ConsumedCurrencies = Sum(ConsumedCurrencies, other.ConsumedCurrencies);
        ConsumedResources = Sum(ConsumedResources, other.ConsumedResources);
        return this;
    }

    /// <summary>Merges a step into this object, which is the saved state of the quest. One-time effects are not saved.</summary>
    public QuestInfo Push(QuestInfo? other)
    {
        if (other is null) return this;
        if (ID != other.ID) throw new InvalidOperationException($"Quest infos ids mismatch (quest:{ID} new:{other.ID})");

        Stage = other.Stage;
        State = other.State;
        IsActive = other.IsActive;
        Dialogue = other.Dialogue;
        Battle = other.Battle;
        Notification = other.Notification;
        Log = LogInfo.Fill(Log, other.Log);
        Spawn = SpawnInfo.Push(Spawn, other.Spawn);
        AddedRewardItems = other.AddedRewardItems ?? AddedRewardItems;
        AddedRewardCurrencies = other.AddedRewardCurrencies ?? AddedRewardCurrencies;
        IgnoreAnalytic = false;
        return this;
    }

    /// <summary>Copies the saved state. The copy can be merged and processed without changing the quest.</summary>
    public QuestInfo CopyState() => new()
    {
        ID = ID,
        State = State,
        Stage = Stage,
        IsActive = IsActive,
        Log = Log,
        Dialogue = Dialogue,
        Battle = Battle,
        Spawn = Spawn is null ? null : new SpawnInfo(Spawn.CopySpawns()),
        AddedRewardItems = AddedRewardItems,
        AddedRewardCurrencies = AddedRewardCurrencies,
        AddedRewardResources = AddedRewardResources,
        Notification = Notification,
        IgnoreAnalytic = IgnoreAnalytic,
    };
}
