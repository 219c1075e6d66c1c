using Brassfold.Cinderlot.Lib.Storage.Quests;
using Brassfold.Cinderlot.Model.Quests;

namespace Brassfold.Cinderlot.Lib.Data;

/// <summary>Finds the squads that a record names. A release may have renamed or removed them since.</summary>
internal static class SavedSquads
{
    public static bool IsKnown(string key, IStuff stuff)
    {
        if (stuff.Get<MonsterSquadTable>().Has(key)) return true;

        LeftOut.Note("squad", key);
        return false;
    }

    /// <summary>The squad as it was saved or, if it is gone, the one that its quest sends there now; null when no quest does.</summary>
    public static string? Find(string key, INode? sender, IStuff stuff) => IsKnown(key, stuff)
        ? key
        : sender?.GetInfo().Spawn?.FirstOrDefault(spawn => spawn.SpawnType == SpawnTypeEnum.Enemy)?.EntityID;

    /// <summary>The same for a squad on the map, which bears the mark of the quest's node.</summary>
    public static string? Find(Save.V3.MonsterChip chip, IStuff stuff)
    {
        IQuest? quest = stuff.Quests.FirstOrDefault(quest => quest.ID == IDResolver.GetQuestID(chip.SpawnerID));
        return Find(chip.Key, quest?.GetValueOrDefault(IDResolver.GetNodeID(chip.SpawnerID)), stuff);
    }
}
