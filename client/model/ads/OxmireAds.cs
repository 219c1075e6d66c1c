using System.Globalization;
using Brassfold.Cinderlot.Model.Analytics;
using Account = Brassfold.Common.PlayerPrefsWrapper;

namespace Brassfold.Cinderlot.Model;

/// <summary>Keeps one video loaded, shows it on request, and reports when the player has earned the reward.</summary>
public sealed class OxmireAds(IVideoSdk sdk, IApplicationPauseHandler pauseHandler) : IAdvertisement, IAdvertisementInternal, ITickable
{
    private const int MaxRetryDoublings = 6;

    private Action<IAdResult>? callback;
    private int retryAttempt;
    private double? nextRetryTime;
    private bool initialized;
    private bool isSdkInitialized;

    public event Action? OnVideoAvailabilityChanged;

    public bool IsVideoAvailable
    {
        get;
        private set
        {
            field = value;
            OnVideoAvailabilityChanged?.Invoke();
        }
    }

    public void Init(bool userConcent)
    {
        if (initialized) return;
        initialized = true;
        Log.Info($"[OxmireAds.Init] user concent {userConcent}");

        sdk.Initialized += Sdk_Initialized;
        sdk.Loaded += Sdk_Loaded;
        sdk.LoadFailed += Sdk_LoadFailed;
        sdk.Displayed += () => Log.Info("[OxmireAds] OnRewardedAdDisplayedEvent");
        sdk.Clicked += () => Log.Info("[OxmireAds] OnRewardedAdClickedEvent");
        sdk.RevenuePaid += Sdk_RevenuePaid;
        sdk.Hidden += Sdk_Hidden;
        sdk.DisplayFailed += Sdk_DisplayFailed;
        sdk.RewardReceived += Sdk_RewardReceived;

        Log.Info("[OxmireAds.InitializeSdk]");
        sdk.Initialize(Account.Credentials.Id.ToString(CultureInfo.InvariantCulture), userConcent);
    }

    public void ShowVideo(AdvertismentPlacement placement, Action<IAdResult>? callback)
    {
        this.callback = null;
        bool isReady = sdk.IsReady;
        Log.Info($"[OxmireAds.IsRewardedAdReady] isSdkInitialized:{isSdkInitialized} isRewardedAdReady:{isReady}");
        if (!isSdkInitialized || !isReady)
        {
            callback?.Invoke(new AdResult("Video is not ready"));
            return;
        }

        pauseHandler.SetAdvertismentInprogress(true);
        this.callback = callback;
        sdk.Show(placement.ToString());
    }

    /// <summary>Does nothing, because the cinema pauses its film by itself while the game is minimized.</summary>
    public void OnApplicationPause(bool isPaused)
    {
    }

    public void Tick()
    {
        if (isSdkInitialized && nextRetryTime < Stage.Current.Clock.Real) Load();
    }

    private void Load()
    {
        Log.Info("[OxmireAds] LoadRewardedAd");
        nextRetryTime = null;
        IsVideoAvailable = false;
        sdk.Load();
    }

    private void Sdk_Initialized(bool success)
    {
        Log.Info($"[OxmireAds] The video service was initialised: {success}");
        if (!success) return;

        isSdkInitialized = true;
        Load();
    }

    private void Sdk_Loaded()
    {
        Log.Info("[OxmireAds] OnRewardedAdLoadedEvent");
        retryAttempt = 0;
        nextRetryTime = null;
        IsVideoAvailable = true;
    }

    private void Sdk_LoadFailed(string error)
    {
        Log.Info($"[OxmireAds] OnRewardedAdLoadFailedEvent {error}");
        retryAttempt++;
        nextRetryTime = Stage.Current.Clock.Real + Math.Pow(2, Math.Min(MaxRetryDoublings, retryAttempt));
        IsVideoAvailable = false;
    }

    private void Sdk_Hidden()
    {
        Log.Info("[OxmireAds] OnRewardedAdHiddenEvent");
        Load();
    }

    private void Sdk_DisplayFailed(string error)
    {
        Log.Info("[OxmireAds] OnRewardedAdFailedToDisplayEvent");
        Load();
        pauseHandler.SetAdvertismentInprogress(false);
        callback?.Invoke(new AdResult(error));
    }

    private void Sdk_RewardReceived(string placement)
    {
        Log.Info("[OxmireAds] OnRewardedAdReceivedRewardEvent");
        pauseHandler.SetAdvertismentInprogress(false);
        new MonetizationAds(placement).Send();
        new PubVideoAdsReward(placement).Send();
        callback?.Invoke(new AdResult(true));
    }

    private void Sdk_RevenuePaid(AdInfo ad)
    {
        Log.Info("[OxmireAds] OnRewardedAdRevenuePaidEvent");
        Log.RunSafely(() =>
        {
            new MonetizationAdRevenue(ad).Send();
            new MonetizationAllRevenue(ad).Send();
        });
    }
}
