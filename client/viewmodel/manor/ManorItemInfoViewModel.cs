using Brassfold.Cinderlot.Model.Manor;
using Brassfold.Cinderlot.ViewModel.NewNotification;

namespace Brassfold.Cinderlot.ViewModel.Manor;

public interface IManorItemInfoViewModel
{
    ResourceEnum ResourceType { get; }
    IReadOnlyModelItem<int> WorkersCount { get; }
    IReadOnlyModelItem<int> MaxWorkers { get; }
    IReadOnlyModelItem<float> ProductionCount { get; }
    IReadOnlyModelItem<bool> AddWorkersButtonInteractable { get; }
    IReadOnlyModelItem<bool> RemoveWorkersButtonInteractable { get; }
    IReadOnlyModelItem<bool> SpeedUpActive { get; }
    IReadOnlyModelItem<int> ResourceCapacity { get; }
    IReadOnlyModelItem<float> ResourceValue { get; }
    INewNotificationViewModel ManorNewNotification { get; }
    IReadOnlyModelItem<bool> IsMaxLevel { get; }

    TimeSpan LeftToFill();
    void UpgradeStorage();
    void RemoveWorker();
    void AddWorker();
}

/// <summary>View-model of a building of the manor, in which workers produce a resource.</summary>
public sealed class ManorItemInfoViewModel : BaseBindable, IManorItemInfoViewModel, ISoundEventSource
{
    private readonly IManorItemInfoModel building;
    private readonly IManorModel manor;
    private readonly ISoundManagerReceiver sounds;
    private readonly INewNotificationProvider markers;
    private readonly ModelItem<bool> canAdd = new(false);
    private readonly ModelItem<bool> canRemove = new(false);

    public ManorItemInfoViewModel(
        IManorItemInfoModel building, IManorModel manor, ISoundManagerReceiver sounds, INewNotificationProvider markers)
    {
        this.building = building;
        this.manor = manor;
        this.sounds = sounds;
        this.markers = markers;

        // A building is shown as new as soon as it can have a worker.
        ManorNewNotification = Own(new NewNotificationViewModel(
            markers, building.EntityType, predicate: key => key == building.EntityKey && MaxWorkers.Value > 0));
        BindWithoutArgument(MaxWorkers, ManorNewNotification.ForceUpdate);

        BindWithoutArgument(manor.FreeWorkers, UpdateButtons);
        BindWithoutArgument(WorkersCount, UpdateButtons);
        BindWithoutArgument(MaxWorkers, UpdateButtons);
    }

    public ResourceEnum ResourceType => building.ResourceType;
    public IReadOnlyModelItem<int> WorkersCount => building.WorkersCount;
    public IReadOnlyModelItem<int> MaxWorkers => building.MaxWorkers;
    public IReadOnlyModelItem<float> ProductionCount => building.ProductionCount;
    public IReadOnlyModelItem<bool> AddWorkersButtonInteractable => canAdd;
    public IReadOnlyModelItem<bool> RemoveWorkersButtonInteractable => canRemove;
    public IReadOnlyModelItem<bool> SpeedUpActive => manor.AdsBoostActive;
    public IReadOnlyModelItem<int> ResourceCapacity => building.ProductionCapacity;
    public IReadOnlyModelItem<float> ResourceValue => manor.Resources[ResourceType];
    public INewNotificationViewModel ManorNewNotification { get; }
    public IReadOnlyModelItem<bool> IsMaxLevel => building.StorageData.IsMaxLevel;

    public TimeSpan LeftToFill() => building.LeftToFill();

    public void UpgradeStorage() => building.ShowUpgradeStorageDialog();

    public void AddWorker()
    {
        markers.SetEntityDisplayed(building);
        building.AddWorker();
        sounds.RaiseEvent(this, AllSounds.Play.Downtown.ManorChange);
    }

    public void RemoveWorker()
    {
        building.RemoveWorker();
        sounds.RaiseEvent(this, AllSounds.Play.Downtown.ManorChange);
    }

    private void UpdateButtons()
    {
        canAdd.Set(WorkersCount.Value < MaxWorkers.Value && manor.FreeWorkers.Value > 0);
        canRemove.Set(WorkersCount.Value > 0);
    }
}
