using Brassfold.Cinderlot.Model.Analytics;

namespace Brassfold.Cinderlot.Model;

/// <summary>What we need of a video service. It keeps one video ready at most, and speaks on the main thread only.</summary>
/// <remarks>One that wants a key or the number of its ad unit is bound together with them.</remarks>
public interface IVideoSdk
{
    event Action<bool> Initialized;
    event Action Loaded;
    event Action<string> LoadFailed;
    event Action Displayed;
    event Action Clicked;
    event Action<AdInfo> RevenuePaid;
    event Action Hidden;
    event Action<string> DisplayFailed;

    /// <summary>The player has earned what he was promised; names the placement.</summary>
    event Action<string> RewardReceived;

    bool IsReady { get; }

    void Initialize(string userId, bool hasConsent);
    void Load();
    void Show(string placement);
}
