using System.Globalization;
using Brassfold.Cinderlot.Lib.Storage.Quests;
using Brassfold.Cinderlot.Model.Quests;

namespace Brassfold.Cinderlot.Lib.Model.Quests;

public sealed partial class Quests
{
    /// <summary>Raises actions, which conditions see only during this call.</summary>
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

    /// <summary>Stores a value, which conditions see until it is set again.</summary>
    public QuestInfos Event(ushort eventID, string entityID, decimal value)
    {
        entities.Set(eventID, entityID, (float)value);
        return GetNext();
    }

    public QuestInfos DialogueOptionSelected(string optionID) => EventAction(EventID.DialogueOptionSelected.LocalID, optionID);

    /// <summary>A transition may wait for the answer's text key or for its number.</summary>
    public QuestInfos DialogueOptionSelected(IOption option) => EventAction(EventID.DialogueOptionSelected.LocalID, NamesOf(option));

    public QuestInfos InteractiveReached(string interactiveID) => EventAction(EventID.InteractiveReached.LocalID, interactiveID);

    public QuestInfos QuestActivated(int questID) =>
        EventAction(EventID.QuestActivated.LocalID, questID.ToString(CultureInfo.InvariantCulture));

    public QuestInfos DowntownEntered() => EventAction(EventID.DowntownEntered.LocalID, "");

    public QuestInfos BattleEnded(bool result) => EventAction((result ? EventID.BattleWin : EventID.BattleLost).LocalID, "");

    /// <summary>The car stands on a freshly built map. Every battle that a quest waits for is announced again.</summary>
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

    /// <remarks>Promised to callers; the game itself does not use it.</remarks>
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

    /// <remarks>Promised to callers; the game itself does not use it.</remarks>
    public QuestInfos TopSquadStatsChanged(IReadOnlyDictionary<StatType, decimal> statsValues)
    {
        StoreTopSquadStats(statsValues);
        return GetNext();
    }

    /// <remarks>Promised to callers; the game itself does not use it.</remarks>
    public QuestInfos SquadPowerChanged(decimal value) => Event(EventID.SquadPowerCheck.LocalID, "", value);

    /// <summary>Stores the number of free heroes of each rarity or a higher one, and moves no quest.</summary>
    public void StoreHeroesCountPerRarity(IReadOnlyDictionary<RarityEnum, int> rarities)
    {
        foreach ((RarityEnum rarity, int count) in rarities)
            entities.Set(EventID.CharactersMatchRarity.LocalID, rarity.ToString(), count);
    }

    /// <summary>Stores how much the player has now of some goods, and moves no quest.</summary>
    public void StoreItemCounts(IReadOnlyDictionary<string, int> itemCounts)
    {
        foreach ((string key, int count) in itemCounts)
            entities.Set(EventID.PlayerHasItem.LocalID, key, count);
    }

    /// <summary>Replaces all that is known of the player's holdings, and moves no quest.</summary>
    public void StoreHoldings(IReadOnlyDictionary<string, int> itemCounts)
    {
        entities.Forget(EventID.PlayerHasItem.LocalID);
        StoreItemCounts(itemCounts);
    }

    /// <summary>Stores the figures of the crew, and moves no quest.</summary>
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
