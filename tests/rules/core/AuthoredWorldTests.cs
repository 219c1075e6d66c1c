namespace Brassfold.Cinderlot.Tests.Rules.Core;

/// <summary>
/// Uses the game's shops, chests, rewards and recipes in real sessions, because the checks at the server's start do not find all mistakes
/// in their tables.
/// </summary>
public sealed class AuthoredWorldTests
{
    private const int MaxAmount = 10_000_000;

    private static readonly IStuff Stuff = World.Town;

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public async Task All_shops_have_offers_and_the_tavern_has_recruits_before_and_after_a_refresh(bool startOnMap)
    {
        for (int seed = 1; seed <= 50; seed++)
        {
            Game game = await Game.StartAsync(startOnMap ? World.Stuff : World.Town, seed);
            AssertStocked(game.Snapshot);
            foreach (CurrencyEnum currency in Enum.GetValues<CurrencyEnum>())
                game.Set(currency, MaxAmount);

            await game.CallAsync(Calls.RefreshShopManually, new Msg.RefreshShopManuallyRequest((int)CurrencyEnum.Soft));
            await game.CallAsync(Calls.ArenaShopManualRefresh, new Msg.RefreshShopManuallyRequest((int)CurrencyEnum.VictoryToken));
            await game.CallAsync(Calls.ForcedGenerationOfMercenariesForHardCurrency);
            await game.CallAsync(Calls.ForceRefreshMissions);
            await game.LoginAgainAsync();

            AssertStocked(game.Snapshot);
        }

        static void AssertStocked(Msg.PlayerInitData snapshot)
        {
            Assert.NotEmpty(snapshot.Shop.SoftCommonStock.Offers);
            Assert.NotEmpty(snapshot.Shop.HardCommonStock.Offers);
            Assert.NotEmpty(snapshot.Arena.Shop.Stock.Offers);
            Assert.NotEmpty(snapshot.HeroesContainerData.Recruits);
            Assert.NotEmpty(snapshot.Avanpost.RefreshMissionsResponse.AvailableMissions);
        }
    }

    [Fact]
    public async Task Every_chest_can_be_opened_and_contains_a_reward()
    {
        foreach (ChestKey chest in Stuff.Get<ChestKey>())
        {
            Game game = await StartWithRoomAsync();
            for (int opened = 0; opened < 20; opened++)
            {
                var request = new Msg.RecycleItemArgs(true, game.Give<ChestItem>(chest.Key).Id);

                var result = await game.CallAsync(Calls.RecycleItem, request);

                int gains = result.AddedResources.Count + result.AddedCurrencies.Count + result.InventoryChangeItems.CalculateSize();
                Assert.True(result.Status == (int)RecycleResultEnum.Success && gains > 0, $"{chest.Key} gave {result}");
            }

            await game.LoginAgainAsync();
        }
    }

    [Fact]
    public async Task Every_reward_in_the_tables_can_be_given_to_a_player_and_is_saved()
    {
        IContainDrop[] gifts =
        [
            .. Stuff.Get<DropTable>().Where(row => row.DropType != ItemDropType.Drawing), .. Stuff.Get<DailyRewardDropMap>(),
            .. Stuff.Get<TutorialRewardsStuff>(), .. Stuff.Get<PromoCodesRewards>(), .. Stuff.Get<RatingSeasonRewards>(),
            .. Stuff.Get<JobsRewardItems>(), .. Stuff.Get<JobRewardSpecial>(),
        ];
        Game game = await StartWithRoomAsync();

        foreach (IContainDrop gift in gifts.DistinctBy(row => (row.DropType, row.DropKey)))
        {
            string holdings = game.DescribeHoldings();
            int heroes = game.Player.Heroes.Count;

            game.Session.AddReward([gift], silent: false, openChests: false);

            Assert.True(holdings != game.DescribeHoldings() || heroes < game.Player.Heroes.Count, $"{gift.DropKey} gave nothing");
        }

        // Removes the talismans. If the table contains fractional steps for their bonuses, a stat of 2.0 may be written as 2 after a login.
        // The comparison of texts would report this as a change.
        ItemsHolder talismans = game.Player.Inventory.TalismansInventory;
        foreach (Item talisman in talismans.Items.ToArray())
            talismans.Take(talisman.Id);
        await AssertSameHoldingsAfterLoginAsync(game);
    }

    [Fact]
    public async Task Every_recipe_has_a_price_and_creates_its_product()
    {
        Game game = await StartWithRoomAsync();
        Workshop workshop = game.Player.Workshop;
        while (workshop.Level < game.Snapshot.Workshop.MaxLevel)
        {
            game.Fund(Stuff.GetUpgradeBuildingPrice(BuildingUpgradeType.Workshop, workshop.Level + 1));
            await game.CallAsync(Calls.UpgradeWorkshop);
        }

        foreach (IReceiptMap blueprint in Stuff.Get<CraftItemBlueprintMap>().Concat<IReceiptMap>(Stuff.Get<CraftEquipmentBlueprintsMap>()))
            game.Give<Item>(blueprint.Key);
        foreach (CraftItemTable design in Stuff.Get<CraftItemTable>())
            workshop.Learn(DrawingFactory.Create(design, Stuff));

        foreach (IReceipt receipt in workshop.Receipts.Values.SelectMany(known => known.LinkedReceipts.Prepend(known)).ToArray())
        {
            if (receipt.Product is not ItemProduct product) continue;
            if (product is EquipmentProduct { Rarity: var rarity } && !workshop.Rarities.ContainsKey(rarity)) continue;
            Assert.True(receipt.Price.PriceUnits.Any(), $"{receipt.Key} is free");
            game.Fund(receipt.Price);
            int held = game.Held(product.ItemKey);

            await (product is EquipmentProduct piece
                ? (Task)game.CallAsync(Calls.CraftEquipmentItem, new Msg.CraftEquipmentItemArgs(receipt.Key, (int)piece.Rarity))
                : game.CallAsync(Calls.CraftItem, new Msg.CraftItemRequest(receipt.Key, 1)));

            Assert.Equal((product.ItemKey, held + 1), (product.ItemKey, game.Held(product.ItemKey)));
        }

        await AssertSameHoldingsAfterLoginAsync(game);
    }

    private static async Task<Game> StartWithRoomAsync()
    {
        Game game = await Game.StartAsync(Stuff);
        game.Player.Inventory.GeneralInventory.SetCapacity(MaxAmount);
        game.Player.Inventory.EquipmentInventory.SetCapacity(MaxAmount);
        return game;
    }

    private static async Task AssertSameHoldingsAfterLoginAsync(Game game)
    {
        string before = game.DescribeHoldings();
        await game.LoginAgainAsync();
        Assert.Equal(before, game.DescribeHoldings());
    }
}
