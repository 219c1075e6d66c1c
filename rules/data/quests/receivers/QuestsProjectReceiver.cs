using Zelkor.ZelkorLib.Data.Storage;
using QuestData = global::Data;

namespace Brassfold.Cinderlot.Lib.Storage.Receivers;

/// <summary>Reads the published quest file, which contains the graph of all quests.</summary>
public static class QuestsProjectReceiver
{
    public const string FILENAME = "QuestProject.pb";

    public static async Task<QuestData.Project> ReceiveAsync(IStorage storage) =>
        QuestData.Project.Parser.ParseFrom(await storage.GetFile(FILENAME).ReadBytesAsync());
}
