using Brassfold.Cinderlot.Model.Client;
using Brassfold.Cinderlot.Model.Workshop;

namespace Cinderlot.Client.Model.Tests.GameSession;

public class UnknownKindTests
{
    [Fact]
    public void A_message_of_an_unknown_type_is_rejected()
    {
        string plain = new NotSupportedException().Message;
        (string Text, Func<object?> Read)[] messages =
        [
            (plain, () => ClientSession.PriceFactory.GetPriceUnit(new() { Type = 8 })),
            (plain, () => ClientSession.OfferContentFactory.GetOfferContent(new() { Type = 11 })),
            ("6 is not supported", () => ClientSession.ProductFactory.Create(new() { ProductType = 6 })),
            ("3 is not supported in Conveter.GetOffer", () => ClientSession.OfferFactory.GetOffer(new() { Type = 3 })),
            ("1 is not supported in OfferRequirementFactory.Create",
                () => ClientSession.OfferRequirementFactory.Create(new() { Type = 1 })),
            ("4 is not supported in EquipmentDrawingModel.GetDrawingType",
                () => new EquipmentProduct("axe", (EquipmentSlotEnum)4, "axe", RarityEnum.Common).DrawingType),
        ];

        Assert.All(messages, message => Assert.Equal(message.Text, Assert.Throws<NotSupportedException>(message.Read).Message));
        Assert.Throws<NotImplementedException>(() => ClientSession.ItemFactory.GetItem(new() { Type = 9 }));
    }
}
