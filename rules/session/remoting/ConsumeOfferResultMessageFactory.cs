using Brassfold.Cinderlot.Lib.Model.Services;
using Brassfold.Cinderlot.Lib.Model.Shop;

namespace Brassfold.Cinderlot.Lib.Remoting;

/// <summary>
/// Describes the result of a purchase to the client. The client adds the amounts to its own, so each amount must occur only once.
/// </summary>
public static class ConsumeOfferResultMessageFactory
{
    public static Msg.ConsumeOfferResultMessage Create(IEnumerable<OfferContentProcessResult> results, IStuff stuff)
    {
        var message = new Msg.ConsumeOfferResultMessage();
        foreach (OfferContentProcessResult result in results)
            Add(message, result, stuff);
        return message;
    }

    private static void Add(Msg.ConsumeOfferResultMessage message, OfferContentProcessResult result, IStuff stuff)
    {
        switch (result)
        {
            case CurrencyOfferContentProcessResult(var added):
                AddCurrencies(message, added);
                break;
            case HardOfferContentProcessResult(var added):
                AddCurrencies(message, added);
                break;
            case ResourceOfferContentProcessResult(var added):
                foreach ((ResourceEnum resource, float amount) in added.AddedResources)
                    message.AddedResources.CreateOrAdd((int)resource, amount);
                break;
            case ItemOfferContentProcessResult(var puts):
                message.InventoryChange.AddRange(puts.Select(put => ItemsHolderChangeMessageFactory.Create(stuff, put)));
                break;
            case QuestItemOfferContentProcessResult(var put):
                message.InventoryChange.Add(ItemsHolderChangeMessageFactory.Create(stuff, put));
                break;
            case DrawingOfferContentProcessResult(var drawings):
                message.UnlockedDrawings.AddRange(drawings.Select(Msg.DrawingMessageFactory.Create));
                break;
            case CharacterOfferContentProcessResult(var heroes):
                message.AddedCharacers.AddRange(heroes.Select(hero => Msg.CharacterMessageFactory.Create(hero, stuff)));
                break;
            case ServiceOfferContentProcessResult([.., var lastUse]):
                message.ServiceConsumeResult = Describe(lastUse);
                break;
            case SubscriptionOfferContentProcessResult(var subscriptions, var samples):
                message.AddedSubscriptions.AddRange(subscriptions.Select(Msg.SubscriptionFactory.GetResponse));
                message.FakeItems.AddRange(ItemMessageFactory.Create(samples, stuff));
                break;
            default:
                throw new NotSupportedException($"{result.GetType().Name} is not supported in ConsumeOfferResultMessageFactory.Create");
        }
    }

    private static void AddCurrencies(Msg.ConsumeOfferResultMessage message, Currencies.AddResult added)
    {
        foreach ((CurrencyEnum currency, int amount) in added.AddedCurrencies)
            message.AddedCurrencies.CreateOrAdd((int)currency, amount);
    }

    private static Msg.ServiceConsumeResultMessage Describe(ServiceConsumeResult use) => use switch
    {
        ManorSpeedupServiceConsumeResult speedup => new((int)ServiceConsumeResultMessageEnum.ManorSpeedup, speedup.ManorTickInterval),
        _ => throw new NotSupportedException($"{use.GetType().Name} is not supported in ConsumeOfferResultMessageFactory.Create"),
    };
}
