/*
 * Checks that a wallet pays a price from three stores, currencies, resources and inventory, either
 * completely or not at all. The constructor fills the stores with 100 units each of soft currency,
 * scrap and cloth, and xUnit builds a new instance for each case, so cases do not affect one
 * another. Prices are written as short texts and turned into objects by Parse. The last tests
 * address the currency and resource stores directly.
 */
namespace Brassfold.Cinderlot.Tests.Rules.Economy;

public sealed class WalletTests
{
    private readonly Currencies currencies = new(new Dictionary<int, int> { [(int)CurrencyEnum.Soft] = 100, [77] = 5 });
    private readonly ResourcesHolder resources = new(World.Stuff);
    private readonly Inventory inventory;
    private readonly Wallet wallet;

    public WalletTests()
    {
        var ids = new IdGenerator();
        inventory = new Inventory(ids, new IngameEvents());
        inventory.Put(new ItemFactory(EconomyTables.Stuff).CreateCraftMaterialItem("cloth", 100, ids), force: true);
        resources.Add(ResourceEnum.Scrap, 100, force: true);
        wallet = new Wallet(currencies, resources, inventory);
    }

    /// <summary>
    /// Reads the stores themselves, not the wallet, so a payment that was only partly undone would
    /// be noticed.
    /// </summary>
    private (int Soft, float Scrap, int Cloth) Holdings =>
        (currencies.Get(CurrencyEnum.Soft), resources.Resources[ResourceEnum.Scrap].Amount, inventory.GeneralInventory.Peek("cloth"));

    [Fact]
    public void A_payment_takes_all_parts_of_a_price_and_reports_the_changes()
    {
        // Soft appears twice and adds up to exactly the 100 available. The player has no crate,
        // but an amount of 0 does not require one.
        Price price = Parse("Soft 30, Scrap 100, cloth 2, Soft 70, crate 0");
        Assert.True(wallet.CanPay(price));

        wallet.Pay(price, "test", out Wallet.PayResult paid);

        Assert.Equal((0, 0, 98), Holdings);
        Assert.StartsWith("Soft:30, Soft:70. Scrap:100. ChangedItems Item type: CraftItem", paid.ToString());
    }

    /// <summary>
    /// Parts of the same kind must be summed before checking: 60 fits into 100 alone, but 60 + 60
    /// does not. In the last case the sum exceeds the largest int and must not wrap to a negative,
    /// payable amount. Where a payable part comes first, it must not be taken either.
    /// </summary>
    [Theory]
    [InlineData("Soft 60, Soft 60", "Not enough currency - Soft; you have - 100, and try to spend - 120")]
    [InlineData("Soft 1, Scrap 60, Scrap 60", "Value is less than amount")]
    [InlineData("Scrap 1, cloth 60, cloth 60", "No holder contains cloth key item.")]
    [InlineData("cloth 1, Soft -5", "Amount must be positive")]
    [InlineData("Soft 1, Soft 2147483647", "Not enough currency")]
    public void Nothing_is_taken_if_a_price_cannot_be_paid_in_full(string units, string error)
    {
        Assert.False(wallet.CanPay(Parse(units)));
        Assert.StartsWith(error, Record.Exception(() => wallet.Pay(Parse(units), "test"))?.Message);
        Assert.Equal((100, 100, 100), Holdings);
    }

    [Fact]
    public void Real_money_is_never_paid_from_the_wallet()
    {
        Assert.Throws<NotSupportedException>(() => wallet.Pay(Parse("Soft 1") + new RealPriceUnit(0.99m), "test"));
        Assert.Equal(100, Holdings.Soft);
    }

    [Fact]
    public void A_balance_that_would_exceed_the_largest_integer_is_limited_to_it()
    {
        List<string> events = [];
        currencies.OnItemsCountChanged += counts => events.Add(counts.ToStringFull());

        // Each entry is applied and announced separately: 100 + 5 = 105, then the second addition
        // stops at the largest int.
        currencies.Add([new(CurrencyEnum.Soft, 5), new(CurrencyEnum.Soft, int.MaxValue)], out _);

        Assert.Equal(["[Soft, 105]", "[Soft, 2147483647]"], events);
        // 4 × 2^30 is 2^32, which does not fit into an int. If it wrapped to 0, the price would
        // count as payable.
        Assert.False(wallet.CanPay(Parse("Soft 4") * (1 << 30)));
    }

    [Fact]
    public void Subtracting_more_than_the_balance_fails()
    {
        var store = new ResourceHolder(ResourceEnum.Fuel, capacity: 300);
        store.Add(5);

        Assert.Contains("less than amount", Record.Exception(() => store.Subtract(5.5f))?.Message);
        Assert.Contains("Not enough", Record.Exception(() => currencies.Subtract(CurrencyEnum.Soft, 101, "test", out _))?.Message);
        Assert.Equal((5, 100), (store.Amount, currencies.Get(CurrencyEnum.Soft)));
    }

    /// <summary>
    /// Without force 280 + 50 stops at 300. A store that already holds 330 gains nothing, but is
    /// not cut back to 300 either.
    /// </summary>
    [Theory]
    [InlineData(280, false, 300)]
    [InlineData(280, true, 330)]
    [InlineData(330, false, 330)]
    public void A_resource_store_can_be_filled_beyond_its_capacity_only_if_the_caller_forces_it(float held, bool force, float after)
    {
        var store = new ResourceHolder(ResourceEnum.Fuel, capacity: 300);
        store.Add(held, force: true);

        store.Add(50, force);

        Assert.Equal(after, store.Amount);
    }

    /// <summary>
    /// Units are separated by a comma and a space, each with a name and an amount. A name other
    /// than Soft or Scrap is taken as an item key.
    /// </summary>
    private static Price Parse(string units) => new(
        from unit in units.Split(", ")
        let words = unit.Split(' ')
        let type = words[0] switch { "Soft" => PriceTypeEnum.Currency, "Scrap" => PriceTypeEnum.Resource, _ => PriceTypeEnum.Items }
        select PriceFactory.Create(type, words[0], int.Parse(words[1]), EconomyTables.Stuff));
}
