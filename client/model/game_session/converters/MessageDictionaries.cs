using System.Numerics;

namespace Brassfold.Cinderlot.Model.Client;

/// <summary>Converts dictionaries from messages, which have numbers as keys, to dictionaries with enumeration members as keys.</summary>
internal static class MessageDictionaries
{
    /// <summary>Creates a dictionary with enumeration members as keys. If a key occurs several times, its amounts are added.</summary>
    public static Dictionary<TKey, TAmount> KeyedBy<TKey, TAmount>(this IEnumerable<KeyValuePair<int, TAmount>> amounts)
        where TKey : struct, Enum
        where TAmount : INumber<TAmount> => amounts
        .AggregateBy(entry => (TKey)Enum.ToObject(typeof(TKey), entry.Key), TAmount.Zero, (sum, entry) => sum + entry.Value)
        .ToDictionary();
}
