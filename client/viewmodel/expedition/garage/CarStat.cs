using Brassfold.Cinderlot.ViewModel.NewNotification;

namespace Brassfold.Cinderlot.ViewModel.Expedition;

public interface ICarStat
{
    CarStatsEnum Stat { get; }
    IReadOnlyModelItem<int> Level { get; }

    /// <summary>Whether the recipe of the next level can be opened.</summary>
    IReadOnlyModelItem<bool> UpgradeAvailable { get; }

    INewNotificationViewModel NewNotification { get; }
}

/// <summary>One of the four things that can be upgraded on the cars.</summary>
public sealed class CarStat : BaseBindable, ICarStat
{
    private readonly ModelItem<bool> upgradeAvailable = new(false);

    public CarStat(CarStatsEnum stat, IReadOnlyModelItem<int> level, INewNotificationProvider markers, Action onLevelChanged)
    {
        (Stat, Level) = (stat, level);
        NewNotification = Own(new NewNotificationViewModel(markers, NewNotificationEntityEnum.Drawing, predicate: _ => upgradeAvailable));
        BindWithoutArgument(level, onLevelChanged, invokeOnStart: false);
    }

    public CarStatsEnum Stat { get; }
    public IReadOnlyModelItem<int> Level { get; }
    public IReadOnlyModelItem<bool> UpgradeAvailable => upgradeAvailable;
    public INewNotificationViewModel NewNotification { get; }

    public void SetUpgradeAvailable(bool value)
    {
        upgradeAvailable.Set(value);
        NewNotification.ForceUpdate();
    }
}
