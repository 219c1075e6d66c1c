using System.Globalization;
using Brassfold.Cinderlot.Lib.Storage.Quests;
using Brassfold.Cinderlot.Model.Quests;

namespace Brassfold.Cinderlot.Lib.Model.Quests;

public sealed partial class Quests
{
    /// <summary>Reports actions of the player and advances the quests. Conditions can check the actions only during this call.</summary>
    public QuestInfos EventAction(ushort eventID, params string[] entityIDs)
    {
        foreach (string entityID in entityIDs)
            entities.SetAction(eventID, entityID);

        try
        {
            return GetNext();
        }
        finally
        {
            entities.CloseActions();
        }
    }

    /// <summary>Stores a value about the player and advances the quests. Conditions can check the value until it is changed.</summary>
    public QuestInfos Event(ushort eventID, string entityID, decimal value)
    {
        entities.Set(eventID, entityID, (float)value);
        return GetNext();
    }

    public QuestInfos DialogueOptionSelected(string optionID) => EventAction(EventID.DialogueOptionSelected.LocalID, optionID);

    /// <summary>
    /// Reports the selected option of a dialogue by its text key and by its number, because a transition can wait for either of them.
    /// </summary>
    public QuestInfos DialogueOptionSelected(IOption option) => EventAction(EventID.DialogueOptionSelected.LocalID, NamesOf(option));

    public QuestInfos InteractiveReached(string interactiveID) => EventAction(EventID.InteractiveReached.LocalID, interactiveID);

    public QuestInfos QuestActivated(int questID) =>
        EventAction(EventID.QuestActivated.LocalID, questID.ToString(CultureInfo.InvariantCulture));

    public QuestInfos DowntownEntered() => EventAction(EventID.DowntownEntered.LocalID, "");

    public QuestInfos BattleEnded(bool result) => EventAction((result ? EventID.BattleWin : EventID.BattleLost).LocalID, "");

    /// <summary>Reports that the car has arrived on a new map. The result also contains all quests that are waiting for a battle.</summary>
    public QuestInfos LocationEntered(string locationID, SquadInfo squadInfo)
    {
        MarkSpawnsPlaced(locationID);

        QuestInfos result = EventAction(EventID.LocationEntered.LocalID, locationID);
        foreach (IQuest quest in quests)
        {
            if (quest.Info.Battle is not null && !result.Contains(quest.ID)) result.Fill(quest.Info.CopyState());
        }

        return result;
    }

    /// <summary>Stores the number of free heroes by rarity and advances the quests. Part of the public API.</summary>
    public QuestInfos HeroesCountPerRarityChanged(IReadOnlyDictionary<RarityEnum, int> rarities)
    {
        StoreHeroesCountPerRarity(rarities);
        return GetNext();
    }

    public QuestInfos OnItemsCountChanged(IReadOnlyDictionary<string, int> itemCounts)
    {
        StoreItemCounts(itemCounts);
        return GetNext();
    }

    /// <summary>Stores the highest stats of the crew and advances the quests. Part of the public API.</summary>
    public QuestInfos TopSquadStatsChanged(IReadOnlyDictionary<StatType, decimal> statsValues)
    {
        StoreTopSquadStats(statsValues);
        return GetNext();
    }

    /// <summary>Stores the power of the crew and advances the quests. Part of the public API.</summary>
    public QuestInfos SquadPowerChanged(decimal value) => Event(EventID.SquadPowerCheck.LocalID, "", value);

    /// <summary>
    /// For each rarity, stores the number of free heroes that have this rarity or a higher one. The quests do not advance yet.
    /// </summary>
    public void StoreHeroesCountPerRarity(IReadOnlyDictionary<RarityEnum, int> rarities)
    {
        foreach ((RarityEnum rarity, int count) in rarities)
            entities.Set(EventID.CharactersMatchRarity.LocalID, rarity.ToString(), count);
    }

    /// <summary>Stores the player's current amounts of the given goods. The quests do not advance yet.</summary>
    public void StoreItemCounts(IReadOnlyDictionary<string, int> itemCounts)
    {
        foreach ((string key, int count) in itemCounts)
            entities.Set(EventID.PlayerHasItem.LocalID, key, count);
    }

    /// <summary>Replaces all stored amounts of the player's goods. The quests do not advance yet.</summary>
    public void StoreHoldings(IReadOnlyDictionary<string, int> itemCounts)
    {
        entities.Forget(EventID.PlayerHasItem.LocalID);
        StoreItemCounts(itemCounts);
    }

    /// <summary>Stores the stats and the power of the crew. The quests do not advance yet.</summary>
    public void StoreSquad(SquadInfo squad)
    {
        StoreTopSquadStats(squad.TopStats);
        entities.Set(EventID.SquadPowerCheck.LocalID, "", (float)squad.Power);
    }

    private void StoreTopSquadStats(IReadOnlyDictionary<StatType, decimal> statsValues)
    {
        foreach ((StatType stat, decimal value) in statsValues)
            entities.Set(EventID.MercenaryStatReq.LocalID, stat.ToString(), (float)value);
    }
}
