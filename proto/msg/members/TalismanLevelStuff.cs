using Brassfold.Cinderlot.Model;
using Brassfold.Cinderlot.Model.Shared;

namespace Brassfold.Cinderlot.Lib.Remoting.Messages;

/// <summary>Lets the client run the server's talisman level arithmetic on the rows that it received.</summary>
public sealed partial class TalismanLevelStuff : IRarityLevelsStuff
{
    private IReadOnlyDictionary<RarityEnum, int>? experienceByRarity;

    /// <summary>Built on first use: received rows do not change, so later edits of the map are not followed.</summary>
    IReadOnlyDictionary<RarityEnum, int> IRarityLevelsStuff.Experience =>
        experienceByRarity ??= Experience.ToDictionary(entry => (RarityEnum)entry.Key, entry => entry.Value);
}
