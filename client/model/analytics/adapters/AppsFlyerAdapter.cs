namespace Brassfold.Cinderlot.Model.Analytics;

/// <summary>Reports to the attribution service as to any analytics, and learns from it where the player came from.</summary>
public sealed class AppsFlyerAdapter : FirebaseAdapter
{
    public AppsFlyerAdapter(IAttributionSdk sdk, IReadOnlyModelItem<bool> consent, IAppsflyerConversionDataInternal conversion)
        : base(sdk, consent) => sdk.ConversionDataReceived += data =>
    {
        if (data.GetValueOrDefault("media_source") is { } source) conversion.SetMediaSource(AsText(source)!);
        if (data.GetValueOrDefault("campaign") is { } campaign) conversion.SetCampaign(AsText(campaign)!);
    };
}
