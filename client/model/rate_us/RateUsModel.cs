using Brassfold.Cinderlot.Model.Tutorial;

namespace Brassfold.Cinderlot.Model;

public interface IRateUsModel
{
    void RateUsButtonClicked();
    bool ShowingRequire();
    void ShowingDone();
}

/// <summary>Asks the player for a rating at increasing intervals, until he has opened the page for it.</summary>
public sealed class RateUsModel(ITutorialModel tutorialModel, IClientSettingsStorage settings, GamePage page, TimeProvider clock)
    : IRateUsModel
{
    private static readonly TimeSpan[] Waits = [TimeSpan.Zero, TimeSpan.FromHours(48), TimeSpan.FromHours(72), TimeSpan.FromHours(168)];

    public bool ShowingRequire()
    {
        if (!page.Exists || !tutorialModel.IsRateUsWindowAvailable) return false;

        PlayerPrefsWrapper.GetRateUsInfo(out bool pressed, out int times, out long lastTime);
        return !pressed && clock.GetUtcNow().UtcTicks - lastTime >= Waits[Math.Clamp(times, 0, Waits.Length - 1)].Ticks;
    }

    public void ShowingDone() => Count(pressed: false);

    public void RateUsButtonClicked()
    {
        page.Open(settings.Get("google_store_id"));
        Count(pressed: true);
    }

    private void Count(bool pressed)
    {
        PlayerPrefsWrapper.GetRateUsInfo(out _, out int times, out _);
        PlayerPrefsWrapper.SetRateUsInfo(pressed, times + 1, clock.GetUtcNow().UtcTicks);
    }
}
