namespace Brassfold.Cinderlot.Lib;

public partial class ServerSession
{
    /// <summary>Delivers free offers, recruits or missions when their timer has ended.</summary>
    private bool TryDeliver(TimerInterval timer, Func<bool> deliver)
    {
        DateTime lastTime = timer.LastTime;
        try
        {
            return deliver();
        }
        catch (Exception error)
        {
            // A faulty table must not prevent the login. The player keeps his current offers, recruits or missions, and the client requests
            // the delivery again.
            timer.LastTime = lastTime;
            log.Error($"A delivery failed and will be repeated: {error.Message}");
            return false;
        }
    }
}
