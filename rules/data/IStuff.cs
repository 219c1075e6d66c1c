using Brassfold.Cinderlot.Lib.Remoting.Messages;
using Brassfold.Cinderlot.Lib.Storage.Quests;
using Zelkor.ZelkorLib.Data.Storage;
using QuestData = global::Data;

namespace Brassfold.Cinderlot.Lib.Storage;

/// <summary>The static data of the game, loaded once and then read by every session.</summary>
public interface IStuff
{
    GlobalVariables GlobalVariables { get; }

    /// <summary>The graph of the story quests.</summary>
    IQuests Quests { get; }

    /// <summary>The events of the quest project, by which old saves are upgraded.</summary>
    IReadOnlyList<QuestData.Event> QuestEvents { get; }

    IDailyQuests DailyQuests { get; }

    /// <summary>Reads every registered file and builds what is derived from them.</summary>
    Task LoadAllAsync(IStorage storage);

    /// <summary>The table of a row type or, with a suffix, the A/B alternative whose file name contains it.</summary>
    Table<T> Get<T>(string? fileSuffix = null) where T : BaseItem;

    /// <summary>The layout of a location. The message is shared: clone it before changing it.</summary>
    LocationSettingsResponse GetLocationSettings(string key);

    /// <summary>Checks the tables against each other and fails once with all that it found.</summary>
    void Validate();
}
