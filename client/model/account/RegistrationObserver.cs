using Brassfold.Cinderlot.Model.Analytics;
using Brassfold.Common.Model.Account;

namespace Brassfold.Cinderlot.Model;

/// <summary>Reports the moment at which an account was registered.</summary>
public sealed class RegistrationObserver(TimeProvider clock)
{
    // An account counts as new for the whole run, through every reconnect.
    private long reportedId;

    [Inject]
    public void Initialize(IAccountManager accounts) => accounts.OnLogin += Report;

    private void Report(IAccountInfo account)
    {
        if (!account.NewAccount || account.Id == reportedId) return;

        reportedId = account.Id;
        OxmireAnalytics.Report(() => new NewPlayerDate(clock.GetUtcNow().UtcDateTime));
    }
}
