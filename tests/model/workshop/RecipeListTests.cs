using Brassfold.Cinderlot.Model.Workshop;

namespace Cinderlot.Client.Model.Tests.Workshop;

public sealed class RecipeListTests
{
    [Theory]
    [InlineData(false, 10, true)]
    [InlineData(true, 10, false)]
    [InlineData(false, 8, false)]
    public void A_recipe_that_arrives_again_is_listed_once_and_replaced_only_if_it_has_changed(bool unlocked, int cost, bool isKept)
    {
        var workshop = new WorkshopModel(null!, null!, null!);
        Drawing held = Design("plate", unlocked: false, cost: 10);
        Drawing again = Design("plate", unlocked, cost);
        workshop.AddRangeDrawings([held, Design("bolt", unlocked: true, cost: 1)]);

        workshop.AddRangeDrawings([again]);

        Assert.Equal(2, workshop.Receipts.Count);
        Assert.Same(isKept ? held : again, workshop.Receipts.Single(recipe => recipe.Key == "plate"));
    }

    [Theory]
    [InlineData(true, "bolt")]
    [InlineData(false, "plate bolt")]
    public void A_design_that_is_unlocked_early_is_no_longer_promised_for_the_next_level(bool unlocked, string promised)
    {
        var workshop = new WorkshopModel(null!, null!, null!);
        Drawing[] next = [Design("plate", unlocked: false, cost: 10), Design("bolt", unlocked: false, cost: 1)];
        workshop.SetStartData([], [], new WorkshopLevel(1, RarityEnum.None, next, UpgradePrice: null), highestLevel: 5);

        workshop.AddRangeDrawings([Design("plate", unlocked, cost: 10)]);

        Assert.Equal(promised.Split(' '), workshop.UpgradeUnlockedReceipts.Select(recipe => recipe.Key));
    }

    private static Drawing Design(string key, bool unlocked, int cost)
    {
        var price = Brassfold.Cinderlot.Model.Price.Price.InHardCurrency(cost);
        return new(new Receipt(key, new CraftMaterialProduct(key, RarityEnum.Common), price, modsAmount: 0, unlocked), RarityEnum.Common);
    }
}
