using Brassfold.Cinderlot.Model.Workshop;
using Brassfold.Cinderlot.ViewModel.NewNotification;

namespace Brassfold.Cinderlot.ViewModel.Expedition;

public interface ICarStat
{
    CarStatsEnum Stat { get; }
    IReadOnlyModelItem<int> Level { get; }

    /// <summary>Whether the player can open the recipe for the next level.</summary>
    IReadOnlyModelItem<bool> UpgradeAvailable { get; }

    INewNotificationViewModel NewNotification { get; }
}

/// <summary>View-model of one of the four car stats that the player can upgrade.</summary>
public sealed class CarStat : BaseBindable, ICarStat
{
    private readonly ModelItem<bool> upgradeAvailable = new(false);
    private IReceipt? nextUpgrade;

    public CarStat(CarStatsEnum stat, IReadOnlyModelItem<int> level, INewNotificationProvider markers, Action onLevelChanged)
    {
        Stat = stat;
        Level = level;
        NewNotification = Own(new NewNotificationViewModel(markers, NewNotificationEntityEnum.Drawing, predicate: IsNextUpgrade));
        BindWithoutArgument(level, onLevelChanged, invokeOnStart: false);
    }

    public CarStatsEnum Stat { get; }
    public IReadOnlyModelItem<int> Level { get; }
    public IReadOnlyModelItem<bool> UpgradeAvailable => upgradeAvailable;
    public INewNotificationViewModel NewNotification { get; }

    /// <summary>Whether this is the key of the next upgrade. Only this upgrade is shown as new.</summary>
    public bool IsNextUpgrade(string key) => nextUpgrade?.EntityKey == key;

    public void SetNextUpgrade(IReceipt? recipe)
    {
        nextUpgrade = recipe;
        upgradeAvailable.Set(recipe is not null);
        NewNotification.ForceUpdate();
    }
}
