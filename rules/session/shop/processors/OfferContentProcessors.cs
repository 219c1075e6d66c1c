namespace Brassfold.Cinderlot.Lib.Model.Shop;

/// <summary>Passes the contents of an offer to the processors for their kinds. The arena's shop also uses this class.</summary>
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

    /// <summary>
    /// Throws an exception if the contents cannot be delivered. Must be called before the payment, because most contents are not checked
    /// again when they are delivered.
    /// </summary>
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
