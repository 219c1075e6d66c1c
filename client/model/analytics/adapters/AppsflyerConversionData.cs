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

/// <summary>Where the player came from, for his registration; empty while nobody has told.</summary>
public sealed class AppsflyerConversionData : IAppsflyerConversionData, IAppsflyerConversionDataInternal
{
    public string MediaSource { get; private set; } = "";

    public string Campaign { get; private set; } = "";

    public void SetMediaSource(string name) => MediaSource = name;

    public void SetCampaign(string name) => Campaign = name;
}
