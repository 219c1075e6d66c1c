using Brassfold.Cinderlot.Model.Analytics;
using Brassfold.Common.Model.Account;

namespace Brassfold.Cinderlot.Model;

/// <summary>Reports each registration of an account, with its time, to analytics.</summary>
public sealed class RegistrationObserver(TimeProvider clock)
{
    // The last account that was reported. A reconnect raises OnLogin again for this account, which must not be reported twice.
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
