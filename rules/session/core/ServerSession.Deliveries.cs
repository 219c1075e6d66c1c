namespace Brassfold.Cinderlot.Lib;

public partial class ServerSession
{
    /// <summary>If the timer has ended, delivers offers, recruits or missions at no cost. Returns false if nothing was delivered.</summary>
    private bool TryDeliver(TimerInterval timer, Func<bool> deliver)
    {
        DateTime lastTime = timer.LastTime;
        try
        {
            return deliver();
        }
        catch (Exception error)
        {
            // If a faulty table prevents the delivery, the player can still log in and keeps his current offers, recruits or missions. The
            // timer is set back, so that the client can request the delivery again.
            timer.LastTime = lastTime;
            log.Error($"A delivery failed and will be repeated: {error.Message}");
            return false;
        }
    }
}
