namespace Brassfold.Cinderlot.ViewModel.Quests.Builder;

public interface IOptionViewModel : IConditionHolder, IContextProviderViewModel, IDisposable
{
    ushort ID { get; }
    ushort TransitionID { get; }
    IReadOnlyModelItem<string?> LongKey { get; }
    IReadOnlyModelItem<string?> ShortKey { get; }

    /// <summary>The conditions for choosing the option. Until they are met, the option is visible but cannot be chosen.</summary>
    IReadOnlyModelItemList<IConditionViewModel> AvailabilityConditions { get; }

    /// <summary>The conditions for showing the option. Until they are met, the option is hidden.</summary>
    IReadOnlyModelItemList<IConditionViewModel> VisibilityConditions { get; }

    void SetLongKey(string key);
    void SetShortKey(string key);
    void CreateAvailabilityConditions();
    void CreateVisibilityConditions();
    void Delete();
}

/// <summary>Edits an option of a dialogue.</summary>
public sealed class OptionViewModel : BaseBindable, IOptionViewModel
{
    private readonly IOption option;
    private readonly IMenuNodeViewModel parent;
    private readonly OrderedDictionary<string, Action> options;
    private readonly MirroredList<ICondition, IConditionViewModel> availability;
    private readonly MirroredList<ICondition, IConditionViewModel> visibility;

    public OptionViewModel(IOption option, IMenuNodeViewModel parent)
    {
        this.option = option;
        this.parent = parent;
        options = new()
        {
            ["Create availability condition"] = CreateAvailabilityConditions,
            ["Create visibility condition"] = CreateVisibilityConditions,
        };
        availability = Mirror(option.AvailabilityConditions);
        visibility = Mirror(option.VisibilityConditions);

        MirroredList<ICondition, IConditionViewModel> Mirror(IReadOnlyModelItemList<ICondition> conditions) =>
            Own(new MirroredList<ICondition, IConditionViewModel>(conditions, condition => new ConditionViewModel(condition, this)));
    }

    public ushort ID => option.LocalID;
    public ushort TransitionID => option.TransitionID;
    public IReadOnlyModelItem<string?> LongKey => option.LongKey;
    public IReadOnlyModelItem<string?> ShortKey => option.ShortKey;
    public IReadOnlyModelItemList<IConditionViewModel> AvailabilityConditions => availability.Items;
    public IReadOnlyModelItemList<IConditionViewModel> VisibilityConditions => visibility.Items;
    public IReadOnlyModelItem<bool> IsActive => parent.IsActive;
    public IReadOnlyModelItem<bool> IsInteractive => parent.IsInteractive;
    public IReadOnlyModelItemList<IEvent> Events => parent.Events;

    public void SetLongKey(string key) => option.SetLongKey(key);

    public void SetShortKey(string key) => option.SetShortKey(key);

    public void CreateAvailabilityConditions() => option.CreateAvailabilityCondition();

    public void CreateVisibilityConditions() => option.CreateVisibilityCondition();

    public void DeleteCondition(ushort conditionID) => option.DeleteCondition(conditionID);

    public void Delete() => parent.DeleteOption(ID);

    public void SendError(string message) => parent.SendError(message);

    public IReadOnlyDictionary<string, Action> GetOptions() => options;
}
