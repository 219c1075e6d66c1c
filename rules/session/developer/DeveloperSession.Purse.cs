using Tarnel.Rpc;

namespace Brassfold.Cinderlot.Lib;

// Both answer what the player holds afterwards: a quest may have taken its share already.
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

            // The store itself is silent, so the quests hear of the new amount and not of the moment without any.
            store.Subtract(store.Amount);
            modelPlayer.ResourcesHolder.Add(resource, Math.Max(0, request.Amound));
            return new((int)resource, (int)store.Amount);
        }
    }
}
