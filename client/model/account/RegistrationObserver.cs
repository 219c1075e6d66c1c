using Brassfold.Cinderlot.Model.Analytics;
using Brassfold.Common.Model.Account;

namespace Brassfold.Cinderlot.Model;

/// <summary>
/// Handles each registration of an account: separates the new player from a lost one with the same ID, and reports the time to analytics.
/// </summary>
public sealed class RegistrationObserver(TimeProvider clock)
{
    // The last account that was handled. A reconnect raises OnLogin again for this account, which must not be handled twice.
    private long handledId;

    [Inject]
    public void Initialize(IAccountManager accounts) => accounts.OnLogin += Handle;

    private void Handle(IAccountInfo account)
    {
        if (!account.NewAccount || account.Id == handledId) return;

        handledId = account.Id;

        // Only the first snapshot says that the player is new, and it can be lost with the connection.
        PlayerPrefsWrapper.DisownLostPlayer(account.Id);
        OxmireAnalytics.Report(() => new NewPlayerDate(clock.GetUtcNow().UtcDateTime));
    }
}
