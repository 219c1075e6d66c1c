using Brassfold.Cinderlot.Model;
using Brassfold.Cinderlot.Model.Shared;

namespace Brassfold.Cinderlot.Lib.Remoting.Messages;

/// <summary>One level of talismans, with the experience for each rarity. Client and server calculate levels with the same code.</summary>
public sealed partial class TalismanLevelStuff : IRarityLevelsStuff
{
    private IReadOnlyDictionary<RarityEnum, int>? experienceByRarity;

    /// <summary>The experience for each rarity, read from the message on first use. Later changes of the message have no effect.</summary>
    IReadOnlyDictionary<RarityEnum, int> IRarityLevelsStuff.Experience =>
        experienceByRarity ??= Experience.ToDictionary(entry => (RarityEnum)entry.Key, entry => entry.Value);
}
