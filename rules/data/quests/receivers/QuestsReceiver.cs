using Zelkor.ZelkorLib.Data.Storage;

namespace Brassfold.Cinderlot.Lib.Storage.Receivers;

/// <summary>Demands the quest container but reads nothing of it: the quests live in the quest project.</summary>
public sealed class QuestsReceiver() : FileReceiver<QuestObject>("QuestContainer.json")
{
    public override Task LoadValuesAsync(IStorageFile container) => Task.CompletedTask;
}
