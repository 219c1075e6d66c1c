namespace Brassfold.Common.View;

/// <summary>A button of the test scene that plays a video and shows whether one is available.</summary>
public sealed class AdsTestingView : BaseBindableBehaviour
{
    private ButtonInfo buttonInfo = null!;

    [Inject]
    public void Initialize(IAdvertisement advertisement)
    {
        buttonInfo.Setup(() => advertisement.ShowVideo(0, result => Log.Info($"{result}")), SoundManager, new EmptyButtonStateSounds());
        advertisement.OnVideoAvailabilityChanged += ShowAvailability;
        OnUnbind(() => advertisement.OnVideoAvailabilityChanged -= ShowAvailability);
        ShowAvailability();

        void ShowAvailability() => buttonInfo.SetText(advertisement.IsVideoAvailable ? "Video availabe" : "Video NOT available");
    }
}
