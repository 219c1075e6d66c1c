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
        var workshop = new WorkshopModel(null!, null!);
        Drawing held = Design("plate", unlocked: false, cost: 10);
        Drawing again = Design("plate", unlocked, cost);
        workshop.AddRangeDrawings([held, Design("bolt", unlocked: true, cost: 1)]);

        workshop.AddRangeDrawings([again]);

        Assert.Equal(2, workshop.Receipts.Count);
        Assert.Same(isKept ? held : again, workshop.Receipts.Single(recipe => recipe.Key == "plate"));
    }

    private static Drawing Design(string key, bool unlocked, int cost)
    {
        var price = Brassfold.Cinderlot.Model.Price.Price.InHardCurrency(cost);
        return new(new Receipt(key, new CraftMaterialProduct(key, RarityEnum.Common), price, modsAmount: 0, unlocked), RarityEnum.Common);
    }
}
