namespace Brassfold.Cinderlot.Lib.Model;

// PENDING(places)
public sealed class Manor(TimeProvider clock)
{
    public Dictionary<ResourceEnum, (int Level, int Workers)> Buildings { get; } = Enum.GetValues<ResourceEnum>().ToDictionary(t => t, _ => (1, 0));

    public TimerInterval DeliveryTimer { get; } = new(clock, TimeSpan.Zero);

    public void UpdateDeliveryInterval(Services.Services services, IStuff stuff) => DeliveryTimer.Restart();
}
