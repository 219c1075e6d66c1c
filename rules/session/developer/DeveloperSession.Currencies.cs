using Tarnel.Rpc;

namespace Brassfold.Cinderlot.Lib;

// Sets currencies and resources. The responses contain the resulting amounts, because a quest may already have taken a part of them.
public partial class ServerSession
{
    private sealed partial class DeveloperSession
    {
        [RemotingMethod(nameof(Calls.ForceCurrency))]
        public Msg.TCurrencyMessage ForceCurrency(Msg.TCurrencyMessage request)
        {
            var currency = (CurrencyEnum)request.CurrencyType;
            modelPlayer.Currencies.Set(currency, Math.Max(0, request.Amound), nameof(ForceCurrency));
            return new((int)currency, modelPlayer.Currencies.Get(currency));
        }

        [RemotingMethod(nameof(Calls.ForceResource))]
        public Msg.TResourceMessage ForceResource(Msg.TResourceMessage request)
        {
            var resource = (ResourceEnum)request.ResourceType;
            IResourceHolder store = modelPlayer.ResourcesHolder.Resources[resource];

            // Empties the store without raising an event, so that quests react only to the new amount of the resource and not to the amount
            // 0.
            store.Subtract(store.Amount);
            modelPlayer.ResourcesHolder.Add(resource, Math.Max(0, request.Amound));
            return new((int)resource, (int)store.Amount);
        }
    }
}
