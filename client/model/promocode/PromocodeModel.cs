using Brassfold.Cinderlot.Model.Client;
using Brassfold.Cinderlot.Model.Tutorial;

namespace Brassfold.Cinderlot.Model;

public interface IPromocodeModel
{
    /// <summary>The time until the player may send the next promo code.</summary>
    ITimerModel RequestLimit { get; }

    IReadOnlyModelItem<bool> RequestInProcess { get; }
    IReadOnlyModelItem<bool> BackButtonBlocked { get; }

    /// <summary>
    /// The result of the last promo code. Notifies its listeners of every response, even if the result is the same as before.
    /// </summary>
    IReadOnlyModelItem<PromocodeResponseStatus> PromoCodeStatus { get; }

    /// <summary>Whether the window for promo codes should open automatically.</summary>
    bool OpenRequire { get; }

    void OpenDone();
    void ApplyPromocode(string promocode);
}

public interface IPromocodeModelInternal
{
    void ApplyPromocodeResponse(PromocodeResponseStatus status);
    void OnConnect();
}

/// <summary>
/// Sends promo codes to the server. Their window opens automatically after the tutorial about hiring heroes, which only players in some A/B
/// test groups have.
/// </summary>
public sealed class PromocodeModel : IPromocodeModel, IPromocodeModelInternal, ITickable
{
    private const float BlockSeconds = 3;

    private readonly PendingRequest requestInProcess;
    private readonly ModelItem<bool> backButtonBlocked = new(false);
    private readonly ModelItemWithoutCheck<PromocodeResponseStatus> promoCodeStatus = new(PromocodeResponseStatus.Success);
    private readonly TimerModel requestLimit;
    private readonly IClient client;
    private float secondsBlocked;

    public PromocodeModel(IClient client, ITutorialModel tutorialModel, TimeProvider clock)
    {
        this.client = client;
        requestInProcess = new(client);
        requestLimit = new TimerModel(clock, TimeSpan.FromSeconds(3));
        tutorialModel.OnTutorialEnded += tutorial => OpenRequire |= tutorial is TutorialEnum.tutorial_hire or TutorialEnum.tutorial_hire_2;
        tutorialModel.OnCleared += () => OpenRequire = false;
    }

    public ITimerModel RequestLimit => requestLimit;

    public IReadOnlyModelItem<bool> RequestInProcess => requestInProcess;

    public IReadOnlyModelItem<bool> BackButtonBlocked => backButtonBlocked;

    public IReadOnlyModelItem<PromocodeResponseStatus> PromoCodeStatus => promoCodeStatus;

    public bool OpenRequire { get; private set; }

    public void OpenDone()
    {
        OpenRequire = false;
        backButtonBlocked.Set(true);
    }

    public void ApplyPromocode(string promocode)
    {
        client.Session.ApplyPromocodeRequest(promocode);
        requestInProcess.Set(true);
    }

    public void ApplyPromocodeResponse(PromocodeResponseStatus status)
    {
        requestInProcess.Set(false);
        requestLimit.Restart();
        promoCodeStatus.Set(status);
    }

    public void OnConnect() => requestInProcess.Set(false);

    public void Tick()
    {
        if (!backButtonBlocked.Value) return;

        secondsBlocked += Time.Delta;
        if (secondsBlocked < BlockSeconds) return;

        secondsBlocked = 0;
        backButtonBlocked.Set(false);
    }
}
