namespace Brassfold.Cinderlot.Lib.Model.Shop;

/// <summary>Hands the goods of an offer, kind by kind, to their processors. The arena's shop delivers through it too.</summary>
public sealed class OfferContentProcessors(ModelServices services)
{
    private readonly Dictionary<Type, OfferContentProcessor> processors = new OfferContentProcessor[]
    {
        new ItemOfferContentProcessor(services.ItemFactory),
        new ResourceOfferContentProcessor(),
        new ServiceOfferContentProcessor(services.Stuff),
        new DrawingOfferContentProcessor(),
        new HardOfferContentProcessor(),
        new CurrencyOfferContentProcessor(),
        new CharacterOfferContentProcessor(services.Stuff, services.Random),
        new EquipmentItemOfferContentProcessor(services.ItemFactory, services.Random),
        new BlueprintOfferContentProcessor(services.ItemFactory),
        new SubscriptionOfferContentProcessor(),
        new QuestItemContentProcessor(services.ItemFactory),
    }.ToDictionary(processor => processor.ContentType);

    /// <summary>Fails if any of the goods could not be delivered. Ask before the payment: nothing asks after it.</summary>
    public void Check(Offer offer, int quantity, Player player)
    {
        foreach (IGrouping<Type, OfferContent> kind in ByKind(offer, quantity))
            processors[kind.Key].Check(player, kind);
    }

    public List<OfferContentProcessResult> Process(Offer offer, int quantity, Player player) =>
        [.. ByKind(offer, quantity).Select(kind => processors[kind.Key].Process(player, kind))];

    private static IEnumerable<IGrouping<Type, OfferContent>> ByKind(Offer offer, int quantity) =>
        offer.OfferContent.SelectMany(content => Enumerable.Repeat(content, quantity)).GroupBy(content => content.GetType());
}
