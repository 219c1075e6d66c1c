using System.Globalization;
using Brassfold.Cinderlot.Model.Fsm.Downtown;
using Brassfold.Cinderlot.Model.Tutorial;
using Brassfold.Common.Model.Account;
using Zelkor.Proto.Data;

namespace Brassfold.Cinderlot.Model;

public interface IServiceConnectOfferModel
{
    IReadOnlyModelItem<bool> IsFacebookLogged { get; }

    /// <summary>Whether the player has switched off the offers to connect a social account.</summary>
    IReadOnlyModelItem<bool> IsFacebookDisabled { get; }

    /// <summary>Whether the offers to connect a social account are disabled for all players.</summary>
    bool IsFacebookGlobalDisabled { get; }

    void DisableFacebook();
    void Close();
    bool MatchConditions();
    void Show();
    void ForceShow();
}

/// <summary>Offers a reward for connecting a social account. At present, these offers are disabled for all players.</summary>
public sealed class ServiceConnectOfferModel : IServiceConnectOfferModel
{
    private const string DisabledKey = "serviceconnect_facebook_disabled";
    private const string TimeKey = "serviceconnect_time";
    private static readonly TimeSpan OfferInterval = TimeSpan.FromHours(24);

    private readonly ITutorialModel tutorial;
    private readonly INestedStateMachine windows;
    private readonly TimeProvider clock;
    private readonly ModelItem<bool> isFacebookLogged = new(false);
    private readonly ModelItem<bool> isFacebookDisabled = new(OxmirePlayerPrefs.GetBool(DisabledKey));

    public ServiceConnectOfferModel(ITutorialModel tutorial, IAccountManager accounts, INestedStateMachine windows, TimeProvider clock)
    {
        this.tutorial = tutorial;
        this.windows = windows;
        this.clock = clock;
        accounts.OnServiceBinded += account =>
            isFacebookLogged.Set(account.AssociatedServices.Contains(PlayerServiceType.ServiceTypeFacebook));
        tutorial.OnTutorialEnded += ended =>
        {
            if (ended == TutorialEnum.tutorial_workshop) SaveTime();
        };
    }

    public IReadOnlyModelItem<bool> IsFacebookLogged => isFacebookLogged;

    public IReadOnlyModelItem<bool> IsFacebookDisabled => isFacebookDisabled;

    public bool IsFacebookGlobalDisabled { get; init; } = true;

    private static long LastOfferTicks =>
        long.TryParse(OxmirePlayerPrefs.GetString(TimeKey), CultureInfo.InvariantCulture, out long ticks) ? ticks : 0;

    // The time since the last call of SaveTime. If the clock was fast at that time, the difference is negative. Its absolute value is used,
    // so that the next offer does not come much too late.
    private TimeSpan TimePassed => new TimeSpan(clock.GetUtcNow().UtcTicks - LastOfferTicks).Duration();

    public bool MatchConditions() => !IsFacebookGlobalDisabled
        && tutorial.IsTutorialEnded(TutorialGroupEnum.workshop)
        && !isFacebookDisabled
        && !isFacebookLogged
        && TimePassed > OfferInterval;

    public void Show()
    {
        if (!MatchConditions()) return;
        SaveTime();
        ForceShow();
    }

    public void ForceShow() => windows.Event(DowntownEntryState.ServiceConnectOfferFacebook);

    public void DisableFacebook()
    {
        isFacebookDisabled.Set(true);
        OxmirePlayerPrefs.SetBool(DisabledKey, true);
    }

    public void Close() => windows.Event(ClosableState.CloseButton);

    private void SaveTime() => OxmirePlayerPrefs.SetString(TimeKey, clock.GetUtcNow().UtcTicks.ToString(CultureInfo.InvariantCulture));
}
