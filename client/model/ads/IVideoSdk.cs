using Brassfold.Cinderlot.Model.Analytics;

namespace Brassfold.Cinderlot.Model;

/// <summary>A video service: the game's own one, or an adapter for an external one. It must raise its events on the main thread.</summary>
/// <remarks>If a service needs an API key or the ID of an ad unit, its implementation contains them.</remarks>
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

    /// <summary>Raised when the player has earned the reward. The argument is the placement.</summary>
    event Action<string> RewardReceived;

    bool IsReady { get; }

    void Initialize(string userId, bool hasConsent);
    void Load();
    void Show(string placement);
}
