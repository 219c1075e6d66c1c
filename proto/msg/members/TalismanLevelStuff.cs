using Brassfold.Cinderlot.Model;
using Brassfold.Cinderlot.Model.Shared;

namespace Brassfold.Cinderlot.Lib.Remoting.Messages;

/// <summary>Allows the client to calculate talisman levels with the same code as the server.</summary>
public sealed partial class TalismanLevelStuff : IRarityLevelsStuff
{
    private IReadOnlyDictionary<RarityEnum, int>? experienceByRarity;

    /// <summary>Created from the received message on first use. Later changes of the message have no effect.</summary>
    IReadOnlyDictionary<RarityEnum, int> IRarityLevelsStuff.Experience =>
        experienceByRarity ??= Experience.ToDictionary(entry => (RarityEnum)entry.Key, entry => entry.Value);
}
