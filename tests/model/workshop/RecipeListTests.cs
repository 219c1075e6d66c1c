using Brassfold.Cinderlot.Model.Client;
using Brassfold.Cinderlot.Model.Workshop;
using NSubstitute;

namespace Cinderlot.Client.Model.Tests.Workshop;

public sealed class RecipeListTests
{
    [Theory]
    [InlineData(false, 10, 20, true)]
    [InlineData(true, 10, 20, false)]
    [InlineData(false, 8, 20, false)]
    [InlineData(false, 10, 18, false)]
    public void If_the_server_sends_a_recipe_again_it_is_still_listed_only_once(
        bool unlocked, int cost, int rareCost, bool isKept)
    {
        var workshop = new WorkshopModel(Substitute.For<IClient>(), null!, null!);
        Drawing held = Design("plate", unlocked: false, cost: 10, rareCost: 20);
        Drawing again = Design("plate", unlocked, cost, rareCost);
        workshop.AddRangeDrawings([held, Design("bolt", unlocked: true, cost: 1)]);

        workshop.AddRangeDrawings([again]);

        Assert.Equal(2, workshop.Receipts.Count);
        Assert.Same(isKept ? held : again, workshop.Receipts.Single(recipe => recipe.Key == "plate"));
    }

    [Theory]
    [InlineData(true, "bolt")]
    [InlineData(false, "plate bolt")]
    public void A_design_that_the_player_has_unlocked_is_not_in_the_preview_of_the_next_workshop_level(bool unlocked, string preview)
    {
        var workshop = new WorkshopModel(Substitute.For<IClient>(), null!, null!);
        Drawing[] next = [Design("plate", unlocked: false, cost: 10), Design("bolt", unlocked: false, cost: 1)];
        workshop.SetStartData([], [], new WorkshopLevel(1, RarityEnum.None, next, UpgradePrice: null), highestLevel: 5);

        workshop.AddRangeDrawings([Design("plate", unlocked, cost: 10)]);

        Assert.Equal(preview.Split(' '), workshop.UpgradeUnlockedReceipts.Select(recipe => recipe.Key));
    }

    private static Drawing Design(string key, bool unlocked, int cost, int rareCost = 0) =>
        new(Recipe(key, unlocked, cost, Recipe(key, unlocked, rareCost)), RarityEnum.Common);

    private static Receipt Recipe(string key, bool unlocked, int cost, params IReceipt[] otherRarities) => new(
        key, new CraftMaterialProduct(key, RarityEnum.Common), Brassfold.Cinderlot.Model.Price.Price.InHardCurrency(cost), modsAmount: 0,
        unlocked, otherRarities);
}
