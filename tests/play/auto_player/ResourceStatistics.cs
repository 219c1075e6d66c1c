using System.Text;
using Brassfold.Cinderlot.Model.Manor;

namespace Brassfold.Cinderlot.Tests.Play;

/// <summary>
/// Counts how much a player gets and spends of each currency and resource, and finds those of which he gets far more than he spends.
/// </summary>
internal sealed class ResourceStatistics(TestClient game)
{
    private readonly Account[] accounts =
    [
        .. Enum.GetValues<CurrencyEnum>().Select(currency => new Account($"{currency}", () => game.Balance(currency), () => null)),
        .. game.Get<IManorModel>().ResourcesInfoObjects.Select(store => store.ResourceType).Select(resource =>
            new Account($"{resource}", () => game.Stock(resource), () => RoomFor(game, resource))),
    ];

    private TimeSpan lastCount;

    /// <summary>Records the changes since the last count.</summary>
    public void Count(TimeSpan now)
    {
        foreach (Account account in accounts) account.Count(now - lastCount);
        lastCount = now;
    }

    public override string ToString()
    {
        var text = new StringBuilder($"{"goods",-16} start    got  spent   left   room  store full\n");
        foreach (Account each in accounts)
        {
            text.AppendLine($"{each.Name,-15} {each.Start,6:0} {each.Got,6:0} {each.Spent,6:0} {each.Left,6:0} {each.Room,6} "
                + $"{each.TimeFull / lastCount,11:P0}");
        }

        IEnumerable<string> gluts = accounts.Where(each => each.IsAbundant).Select(each => each.Name);
        IEnumerable<string> heaps = game.Warehouse.Items
            .AggregateBy(item => item.Key, 0, (sum, item) => sum + item.Units)
            .OrderByDescending(heap => heap.Value)
            .Take(6)
            .Select(heap => $"{heap.Value} {heap.Key}");
        return text
            .AppendLine($"Has too much of: {string.Join(", ", gluts.DefaultIfEmpty("nothing"))}")
            .AppendLine($"Warehouse: {game.Warehouse.GeneralInventoryCount} of {game.Warehouse.GeneralInventoryCapacity} items, "
                + $"{game.Warehouse.EquipmentInventoryCount} of {game.Warehouse.EquipmentInventoryCapacity} pieces of equipment; "
                + $"most of all {string.Join(", ", heaps)}")
            .ToString();
    }

    private static int RoomFor(TestClient game, ResourceEnum resource) =>
        game.Get<IManorModel>().ResourcesInfoObjects.First(store => store.ResourceType == resource).ProductionCapacity.Value;

    private sealed class Account(string name, Func<float> balance, Func<int?> room)
    {
        public string Name => name;

        public float Start { get; } = balance();

        public float Got { get; private set; }

        public float Spent { get; private set; }

        public float Left { get; private set; } = balance();

        public int? Room => room();

        public TimeSpan TimeFull { get; private set; }

        /// <summary>Whether the player has received more than twice the amount that was spent, plus 100.</summary>
        public bool IsAbundant => Got > 2 * Spent + 100;

        public void Count(TimeSpan passed)
        {
            if (Left >= Room) TimeFull += passed;
            float change = balance() - Left;
            Got += Math.Max(change, 0);
            Spent += Math.Max(-change, 0);
            Left = balance();
        }
    }
}
