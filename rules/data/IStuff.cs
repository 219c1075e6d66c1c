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

    /// <summary>The events of the quest file. The migration of old player records needs them.</summary>
    IReadOnlyList<QuestData.Event> QuestEvents { get; }

    IDailyQuests DailyQuests { get; }

    /// <summary>Reads every registered file and calculates the data that depends on them.</summary>
    Task LoadAllAsync(IStorage storage);

    /// <summary>
    /// Returns the table with this row type. Some A/B tests have an alternative table with the same row type. To get it, pass a suffix that
    /// its file name contains.
    /// </summary>
    Table<T> Get<T>(string? fileSuffix = null) where T : BaseItem;

    /// <summary>The layout of a location. All sessions share this message, so clone it before you change it.</summary>
    LocationSettingsResponse GetLocationSettings(string key);

    /// <summary>Validates all tables. Throws an exception if it finds errors, unless these only fail the build.</summary>
    void Validate();
}
