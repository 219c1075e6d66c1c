using Brassfold.Cinderlot.Lib.Storage.Quests;
using Brassfold.Cinderlot.Model.Quests;

namespace Brassfold.Cinderlot.Lib.Data;

/// <summary>Finds the monster squads of a record. They may have been renamed or removed since the record was saved.</summary>
internal static class SavedSquads
{
    public static bool IsKnown(string key, IStuff stuff)
    {
        if (stuff.Get<MonsterSquadTable>().Has(key)) return true;

        UnknownKeys.Add("squad", key);
        return false;
    }

    /// <summary>
    /// Returns the key of the saved squad. If the squad no longer exists, returns the key of the squad that its quest node now creates, or
    /// null if the node creates none.
    /// </summary>
    public static string? Find(string key, INode? sender, IStuff stuff) => IsKnown(key, stuff)
        ? key
        : sender?.GetInfo().Spawn?.FirstOrDefault(spawn => spawn.SpawnType == SpawnTypeEnum.Enemy)?.EntityID;

    /// <summary>
    /// Returns the key of the squad that a saved marker on the map represents. If the squad no longer exists, returns the key of the squad
    /// that the marker's quest node now creates, or null if the node creates none.
    /// </summary>
    public static string? Find(Save.V3.MonsterChip chip, IStuff stuff)
    {
        IQuest? quest = stuff.Quests.FirstOrDefault(quest => quest.ID == IDResolver.GetQuestID(chip.SpawnerID));
        return Find(chip.Key, quest?.GetValueOrDefault(IDResolver.GetNodeID(chip.SpawnerID)), stuff);
    }
}
