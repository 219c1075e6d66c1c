using Brassfold.Cinderlot.Lib.Model.Shop;

namespace Brassfold.Cinderlot.Tests.Rules.Saves;

public sealed class UnknownTypeTests
{
    private static readonly IStuff Stuff = Economy.EconomyTables.Stuff;

    [Fact]
    public void A_save_with_an_unknown_type_is_rejected_and_the_error_contains_the_number_of_the_type()
    {
        var services = new ModelServices(Stuff, null!, null!, null!, null!, null!);
        (string Text, Func<object?> Read)[] records =
        [
            ("Creating LogEntry of type 2 is not supported", () => LogEntryFactory.Create(new() { Type = 2 })),
            ("Creating Item of type 99 is not supported", () => ItemFactory.Create(new() { Type = 99 }, Stuff)),
            ("Creating PriceUnit of type 99 is not supported", () => PriceFactory.Create(new Lib.Save.PriceUnit { Type = 99 }, Stuff)),
            ("IngredientTypesEnum.99 is not supported", () => PriceFactory.Create((PriceTypeEnum)99, "cloth", 1, Stuff)),
            ("99 is not supported", () => PriceFactory.Create(new StuffService { Group = (PriceTypeEnum)99 })),
            ("99 is not supported int OfferFactory.Create", () => OfferFactory.Create(new() { Type = 99 }, null!, services)),
            ("Creating OfferContent of type 99 is not supported",
                () => OfferContentFactory.Create(new Lib.Save.V16.OfferContent { Type = 99 }, null!, services)),
        ];

        Assert.All(records, record => Assert.Equal(record.Text, Assert.Throws<NotSupportedException>(record.Read).Message));
    }
}
