using Brassfold.Cinderlot.Model.Analytics;
using Brassfold.Common.Model.Account;
using Zelkor.ZelkorLib.Data;

namespace Brassfold.Cinderlot.Model;

/// <summary>
/// Handles each registration of an account: separates the new player from a lost one with the same ID, and reports the time to analytics.
/// </summary>
public sealed class RegistrationObserver(TimeProvider clock)
{
    // The credentials of the last account that was handled. A reconnect raises OnLogin again for this account, which must not be handled
    // twice. The ID is not sufficient, because a new player can get the ID of a lost one.
    private Credentials handled;

    [Inject]
    public void Initialize(IAccountManager accounts) => accounts.OnLogin += Handle;

    private void Handle(IAccountInfo account)
    {
        Credentials current = Common.PlayerPrefsWrapper.Credentials;
        if (!account.NewAccount || current == handled) return;

        handled = current;

        // Only the first snapshot says that the player is new, and it can be lost with the connection.
        PlayerPrefsWrapper.DisownLostPlayer(account.Id);
        OxmireAnalytics.Report(() => new NewPlayerDate(clock.GetUtcNow().UtcDateTime));
    }
}
