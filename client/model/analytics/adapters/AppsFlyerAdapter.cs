namespace Brassfold.Cinderlot.Model.Analytics;

/// <summary>Reports events to an attribution service and stores the advertising campaign that brought the player to the game.</summary>
public sealed class AppsFlyerAdapter : FirebaseAdapter
{
    public AppsFlyerAdapter(IAttributionSdk sdk, IReadOnlyModelItem<bool> consent, IAppsflyerConversionDataInternal conversion)
        : base(sdk, consent) => sdk.ConversionDataReceived += data =>
    {
        if (data.GetValueOrDefault("media_source") is { } source) conversion.SetMediaSource(AsText(source)!);
        if (data.GetValueOrDefault("campaign") is { } campaign) conversion.SetCampaign(AsText(campaign)!);
    };
}
