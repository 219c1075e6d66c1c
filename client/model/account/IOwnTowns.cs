using Zelkor.Proto.Data;

namespace Brassfold.Common.Model.Account;

/// <summary>
/// The towns on the player's own machine, where the game runs their backend for itself: whoever sits at the machine owns them. No other
/// backend tells anybody of a town that his key does not open.
/// </summary>
public interface IOwnTowns
{
    /// <summary>Somebody may have deleted them, or started the game while their disk was away.</summary>
    bool AreAny { get; }

    /// <returns>Null if the key opens a town, or if there is none; otherwise whether another key of its kind has opened one.</returns>
    Task<bool?> FindOthersAsync(PlayerServiceType service, string key);

    /// <summary>Has the key open the town that was played last with another of its kind, which fits no more from then on.</summary>
    Task ChangeLockAsync(PlayerServiceType service, string key);
}
