using Brassfold.Cinderlot.Model.Analytics;
using Brassfold.Common.Model.Account;

namespace Brassfold.Cinderlot.Model;

/// <summary>Reports each registration of an account, with its time, to analytics.</summary>
public sealed class RegistrationObserver(TimeProvider clock)
{
    // NewAccount stays true until the game is closed, so each reconnect reports the same account again.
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
