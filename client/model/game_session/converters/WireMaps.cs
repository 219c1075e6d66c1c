using System.Numerics;

namespace Brassfold.Cinderlot.Model.Client;

/// <summary>The wire keys its maps by number; the models key theirs by enumeration.</summary>
internal static class WireMaps
{
    /// <summary>Amounts under the same key are added up.</summary>
    public static Dictionary<TKey, TAmount> KeyedBy<TKey, TAmount>(this IEnumerable<KeyValuePair<int, TAmount>> amounts)
        where TKey : struct, Enum
        where TAmount : INumber<TAmount> => amounts
        .AggregateBy(entry => (TKey)Enum.ToObject(typeof(TKey), entry.Key), TAmount.Zero, (sum, entry) => sum + entry.Value)
        .ToDictionary();
}
