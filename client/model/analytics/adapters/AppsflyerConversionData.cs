namespace Brassfold.Cinderlot.Model.Analytics;

public interface IAppsflyerConversionData
{
    string MediaSource { get; }
    string Campaign { get; }
}

public interface IAppsflyerConversionDataInternal
{
    void SetMediaSource(string name);
    void SetCampaign(string name);
}

/// <summary>
/// Contains the advertising campaign that brought the player to the game. It is sent to the backend when the player registers. Empty until
/// the attribution service has reported the campaign.
/// </summary>
public sealed class AppsflyerConversionData : IAppsflyerConversionData, IAppsflyerConversionDataInternal
{
    public string MediaSource { get; private set; } = "";

    public string Campaign { get; private set; } = "";

    public void SetMediaSource(string name) => MediaSource = name;

    public void SetCampaign(string name) => Campaign = name;
}
