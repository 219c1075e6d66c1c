namespace Brassfold.Cinderlot.Lib.Model.Services;

/// <summary>A paid service. Each use shortens the production cycle of the manor by one second.</summary>
public sealed class ManorSpeedupService(int index, int maxIndex) : Service(ServiceTypeEnum.manor_speedup, index, maxIndex)
{
    protected override ServiceConsumeResult Consume(Player player, IStuff stuff)
    {
        player.Manor.UpdateDeliveryInterval(player.Services, stuff);
        return new ManorSpeedupServiceConsumeResult(player.Manor.DeliveryTimer.Interval.Ticks);
    }
}

/// <summary>The new length of the manor's production cycle, in ticks.</summary>
public sealed record ManorSpeedupServiceConsumeResult(long ManorTickInterval) : ServiceConsumeResult;
