using Brassfold.Cinderlot.Model.Analytics;
using Brassfold.Common.Model.Account;
using Zelkor.ZelkorLib.Data;

namespace Brassfold.Cinderlot.Model;

/// <summary>Reports each registration of an account, with its time, to analytics.</summary>
public sealed class RegistrationObserver(TimeProvider clock)
{
    // The credentials of the last account that was reported. A reconnect raises OnLogin again for this account, which must not be reported
    // twice. The ID is not sufficient, because a new player can get the ID of a lost one.
    private Credentials reported;

    [Inject]
    public void Initialize(IAccountManager accounts) => accounts.OnLogin += Report;

    private void Report(IAccountInfo account)
    {
        Credentials current = Common.PlayerPrefsWrapper.Credentials;
        if (!account.NewAccount || current == reported) return;

        reported = current;
        OxmireAnalytics.Report(() => new NewPlayerDate(clock.GetUtcNow().UtcDateTime));
    }
}
