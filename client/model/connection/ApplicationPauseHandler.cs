namespace Brassfold.Common.Model;

public interface IApplicationPauseHandler
{
    void OnPauseChanged(bool paused);
    void SetPurchaseInprogress(bool inprogress);
    void SetAdvertismentInprogress(bool inprogress);
    void SetLoginInprogress(bool inprogress);
}

/// <summary>
/// Closes the connection when a mobile device pauses the game, unless a purchase, an advertisement or a login is in progress.
/// </summary>
/// <remarks>
/// The game for desktop computers reports only advertisements to this class. It does not report pauses, because a minimised window keeps
/// running.
/// </remarks>
public sealed class ApplicationPauseHandler(IClient client) : IApplicationPauseHandler
{
    private bool purchaseInprogress;
    private bool advertismentInprogress;
    private bool loginInprogress;

    public void OnPauseChanged(bool paused)
    {
        if (paused && !purchaseInprogress && !advertismentInprogress && !loginInprogress) client.CloseConnection();
    }

    public void SetPurchaseInprogress(bool inprogress) => purchaseInprogress = inprogress;

    public void SetAdvertismentInprogress(bool inprogress) => advertismentInprogress = inprogress;

    public void SetLoginInprogress(bool inprogress) => loginInprogress = inprogress;
}
