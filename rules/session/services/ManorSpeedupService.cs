namespace Brassfold.Cinderlot.Lib.Model.Services;

/// <summary>Shortens the manor's delivery interval by a second with each use.</summary>
public sealed class ManorSpeedupService(int index, int maxIndex) : Service(ServiceTypeEnum.manor_speedup, index, maxIndex)
{
    protected override ServiceConsumeResult Consume(Player player, IStuff stuff)
    {
        player.Manor.UpdateDeliveryInterval(player.Services, stuff);
        return new ManorSpeedupServiceConsumeResult(player.Manor.DeliveryTimer.Interval.Ticks);
    }
}

/// <summary>The manor's new delivery interval, in ticks.</summary>
public sealed record ManorSpeedupServiceConsumeResult(long ManorTickInterval) : ServiceConsumeResult;
