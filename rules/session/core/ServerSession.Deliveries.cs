namespace Brassfold.Cinderlot.Lib;

public partial class ServerSession
{
    /// <summary>Brings what comes for free when its time is up: goods, recruits or missions.</summary>
    private bool TryDeliver(TimerInterval timer, Func<bool> deliver)
    {
        DateTime lastTime = timer.LastTime;
        try
        {
            return deliver();
        }
        catch (Exception error)
        {
            // A faulty table must keep nobody out of his town. He finds what was there before, and his client asks again.
            timer.LastTime = lastTime;
            log.Error($"A delivery is put off: {error.Message}");
            return false;
        }
    }
}
