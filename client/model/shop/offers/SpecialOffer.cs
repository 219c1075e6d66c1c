namespace Brassfold.Cinderlot.Model.Shop;

public interface ISpecialOffer : IOffer
{
    string Key { get; }
    IReadOnlyList<IOfferContent> Content { get; }

    /// <summary>
    /// If known offers open automatically again, those with a lower value come first. New offers open in the order in which they arrive.
    /// They are sorted by this value only after another offer was removed.
    /// </summary>
    int Priority { get; }

    string MidArtKey { get; }
    string LargeArtKey { get; }
    ISpecialOfferGroupInfo? GroupInfo { get; }
    int ActivatingDelayMilliseconds { get; }
    bool IsActive { get; }
    ClientSessionTimer? ActivatingTimer { get; }

    /// <summary>The remaining time if the end of the offer is already fixed. Otherwise its whole duration.</summary>
    int DurationMilliseconds { get; }

    IReadOnlyModelItem<bool> WasShown { get; }
    IReadOnlyModelItem<ClientSessionTimer?> EndTimer { get; }
    void DestroyTimer();
}

/// <summary>
/// An offer that may become available with a delay. A daily offer expires at a fixed time. Any other offer expires some time after the
/// player has seen it for the first time.
/// </summary>
public sealed class SpecialOffer(ulong id, string key, IEnumerable<OfferContent> contents, Price.Price price, bool wasShown)
    : Offer(id, key, contents, price), ISpecialOffer
{
    private readonly ModelItem<bool> wasShown = new(wasShown);
    private readonly ModelItem<ClientSessionTimer?> endTimer = new(null);

    public IReadOnlyList<IOfferContent> Content => OfferContent;

    public int Priority { get; init; }

    public string MidArtKey { get; init; } = "";

    public string LargeArtKey { get; init; } = "";

    public ISpecialOfferGroupInfo? GroupInfo { get; init; }

    public int ActivatingDelayMilliseconds { get; init; }

    public bool IsActive { get; set; }

    public ClientSessionTimer? ActivatingTimer { get; private set; }

    public int DurationMilliseconds { get; init; }

    public bool DailyOffer { get; init; }

    public int DailyOfferIndex { get; init; }

    public IReadOnlyModelItem<bool> WasShown => wasShown;

    public IReadOnlyModelItem<ClientSessionTimer?> EndTimer => endTimer;

    /// <summary>Whether the server has already fixed the end of the offer.</summary>
    public bool TimerSet => DailyOffer || wasShown;

    public void SetWasShown(bool value) => wasShown.Set(value);

    public void SetActivatingTimer(ClientSessionTimer? timer)
    {
        ActivatingTimer?.Destroy();
        ActivatingTimer = timer;
    }

    public void SetEndTimer(ClientSessionTimer? timer)
    {
        DestroyTimer();
        endTimer.Set(timer);
    }

    public void DestroyTimer() => endTimer.Value?.Destroy();
}
