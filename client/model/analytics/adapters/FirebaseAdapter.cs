namespace Brassfold.Cinderlot.Model.Analytics;

/// <summary>Reports events, the player's id and his properties to an outside analytics service, all as texts.</summary>
public class FirebaseAdapter(IAnalyticsSdk sdk, IReadOnlyModelItem<bool> consent) : SdkAdapter(sdk, consent), IOxmireAnalytics
{
    public void SetPlayerId(string playerID) => Call(service => service.SetUserId(playerID));

    public void SetUserProperty(IReadOnlyDictionary<string, object?> userData)
    {
        foreach ((string key, object? value) in userData.Where(entry => entry is { Key: not "", Value: not null }))
            Call(service => service.SetUserProperty(key, AsText(value)!));
    }
}
