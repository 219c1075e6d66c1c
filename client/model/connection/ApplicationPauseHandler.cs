namespace Brassfold.Common.Model;

public interface IApplicationPauseHandler
{
    void OnPauseChanged(bool paused);
    void SetPurchaseInprogress(bool inprogress);
    void SetAdvertismentInprogress(bool inprogress);
    void SetLoginInprogress(bool inprogress);
}

/// <summary>For devices that freeze a paused game: closes the connection, unless the player was only sent out for a moment.</summary>
/// <remarks>A minimised window keeps running, so the desktop game does not tell it of pauses.</remarks>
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
