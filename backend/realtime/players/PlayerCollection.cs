/*
 * Wraps a ConcurrentDictionary so that other assemblies can only read the players, while joining,
 * leaving and clearing stay internal. Enumerating the collection takes no snapshot, so it may or
 * may not show a player who joins or leaves meanwhile.
 */
using System.Collections;
using System.Collections.Concurrent;
using System.Diagnostics.CodeAnalysis;

namespace Zelkor.ZelkorLib.Realtime.Players;

/// <summary>The players of a room by id. Players can join or leave while another thread enumerates them.</summary>
public sealed class PlayerCollection<T> : IReadOnlyDictionary<long, T> where T : class, IRealtimePlayer
{
    private readonly ConcurrentDictionary<long, T> players = new();

    public IEnumerable<long> Keys => players.Keys;
    /// <summary>
    /// Copies the players at the time of the call, so a loop over them is unaffected by later
    /// removals.
    /// </summary>
    public IEnumerable<T> Values => players.Values;
    public int Count => players.Count;

    public T this[long id] => players[id];

    public IEnumerator<KeyValuePair<long, T>> GetEnumerator() => players.GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    public bool ContainsKey(long id) => players.ContainsKey(id);

    public bool TryGetValue(long id, [MaybeNullWhen(false)] out T player) => players.TryGetValue(id, out player);

    /// <summary>Returns only the players of one type.</summary>
    public IEnumerable<R> EnumerateAs<R>() => players.Select(pair => pair.Value).OfType<R>();

    /// <summary>
    /// Returns false and keeps the present player if the id is taken.
    /// </summary>
    internal bool TryAdd(long id, T player) => players.TryAdd(id, player);

    internal bool TryRemove(long id, [MaybeNullWhen(false)] out T removed) => players.TryRemove(id, out removed);

    internal void Clear() => players.Clear();
}
