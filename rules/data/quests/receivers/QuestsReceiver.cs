using Zelkor.ZelkorLib.Data.Storage;

namespace Brassfold.Cinderlot.Lib.Storage.Receivers;

/// <summary>Requires the quest container to exist, but does not read its contents. The quests are in the published quest file.</summary>
public sealed class QuestsReceiver() : FileReceiver<QuestObject>("QuestContainer.json")
{
    public override Task LoadValuesAsync(IStorageFile container) => Task.CompletedTask;
}
