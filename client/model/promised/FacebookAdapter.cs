namespace Brassfold.Cinderlot.Model.Analytics;

/// <summary>Reports purchases and events to a social network. The values in the events are not converted to text.</summary>
/// <remarks>Part of the public API. The game itself does not use it.</remarks>
public sealed class FacebookAdapter(IAnalyticsSdk sdk, IReadOnlyModelItem<bool> consent) : SdkAdapter(sdk, consent), IOxmireAnalytics
{
    public void LogIAP(PurchasedProduct product) => Call(service => service.LogPurchase(product));

    protected override object? Convert(object? value) => value;
}
