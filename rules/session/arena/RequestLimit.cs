namespace Brassfold.Cinderlot.Lib.Model.Arena;

/// <summary>Limits one kind of a player's leaderboard requests to one every three seconds.</summary>
public sealed class RequestLimit(TimeProvider clock)
{
    private readonly TimerInterval timer = new(clock, TimeSpan.FromSeconds(3), DateTime.MinValue);

    public void Pass()
    {
        if (!timer.IsReady) throw new InvalidOperationException("Leaderboard timer is not ready");
        timer.Restart();
    }
}
