namespace Brassfold.Cinderlot.Lib;

public partial class ServerSession
{
    /// <summary>
    /// The items, workshop designs, currencies and resources from a drop or from recycling, before the player receives them.
    /// </summary>
    public sealed class InventoryChangeDelta(
        IEnumerable<KeyValuePair<ResourceEnum, float>> resources, IEnumerable<KeyValuePair<CurrencyEnum, int>> currencies,
        IEnumerable<Item> items, IEnumerable<Drawing> drawings)
    {
        public InventoryChangeDelta(ResourceEnum resource, float amount) : this([new(resource, amount)], [], [], [])
        {
        }

        public InventoryChangeDelta(CurrencyEnum currency, int amount) : this([], [new(currency, amount)], [], [])
        {
        }

        /// <summary>The gained resources. The same resource can occur several times.</summary>
        public IReadOnlyList<KeyValuePair<ResourceEnum, float>> Resources { get; } = [.. resources];

        public IReadOnlyList<KeyValuePair<CurrencyEnum, int>> Currencies { get; } = [.. currencies];

        public IReadOnlyList<Item> Items { get; } = [.. items];

        public IReadOnlyList<Drawing> Drawings { get; } = [.. drawings];

        public static InventoryChangeDelta Join(IReadOnlyCollection<InventoryChangeDelta> deltas) =>
            new(deltas.SelectMany(delta => delta.Resources), deltas.SelectMany(delta => delta.Currencies),
                deltas.SelectMany(delta => delta.Items), deltas.SelectMany(delta => delta.Drawings));

        /// <summary>Adds up the gained amounts of each resource.</summary>
        public IEnumerable<KeyValuePair<ResourceEnum, float>> ResourceSums() =>
            Resources.AggregateBy(resource => resource.Key, 0f, (sum, resource) => sum + resource.Value);
    }
}
