using Tarnel.Rpc;

namespace Brassfold.Cinderlot.Lib;

// Sets currencies and resources. The responses contain the resulting amounts, which can differ from the requested ones: they are never
// negative, and resources are limited by the storage capacity.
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

            // Empties the store first, because the next line adds the requested amount to it.
            store.Subtract(store.Amount);
            modelPlayer.ResourcesHolder.Add(resource, Math.Max(0, request.Amound));
            return new((int)resource, (int)store.Amount);
        }
    }
}
