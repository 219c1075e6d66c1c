using System.Globalization;

namespace Brassfold.Cinderlot.ViewModel.Quests.Builder;

public interface IConditionViewModel : Editing.IErrorHandler, IEventsProvider, IInteractableViewModel
{
    ushort ID { get; }

    /// <summary>The local id of the event, or 0 if no event is selected.</summary>
    IReadOnlyModelItem<ushort> EventID { get; }

    IReadOnlyModelItem<string?> EventName { get; }
    bool IdRequired { get; }
    EventTypeEnum Type { get; }
    IReadOnlyModelItem<string?> EntityID { get; }
    IReadOnlyModelItem<ConditionTypeEnum> ConditionType { get; }
    IReadOnlyModelItem<float?> Value { get; }

    void SetEvent(ushort eventID);
    void SetEntityID(string entityID);
    void SetConditionType(ConditionTypeEnum conditionType);
    void SetValue(float value);
    void Delete();
}

/// <summary>Edits a condition. Its <see cref="ToString"/> text is shown on cards and in panels.</summary>
public sealed class ConditionViewModel(ICondition target, IConditionHolder parent) : IConditionViewModel
{
    public ushort ID => target.LocalID;
    public IReadOnlyModelItem<ushort> EventID => target.EventID;
    public IReadOnlyModelItem<string?> EventName => target.EventName;
    public bool IdRequired => target.IdRequired;
    public EventTypeEnum Type => target.Type;
    public IReadOnlyModelItem<string?> EntityID => target.EntityID;
    public IReadOnlyModelItem<ConditionTypeEnum> ConditionType => target.ConditionType;
    public IReadOnlyModelItem<float?> Value => target.Value;
    public IReadOnlyModelItemList<IEvent> Events => parent.Events;
    public IReadOnlyModelItem<bool> IsInteractive => parent.IsInteractive;
    public IReadOnlyModelItem<bool> IsActive => parent.IsActive;

    public void SetEvent(ushort eventID)
    {
        IEvent chosen = Events.First(each => each.LocalID == eventID);
        Change(() => target.SetEvent(chosen));
    }

    public void SetEntityID(string entityID) => Change(() => target.SetEntityID(entityID));

    public void SetConditionType(ConditionTypeEnum conditionType) => Change(() => target.SetConditionType(conditionType));

    public void SetValue(float value) => Change(() => target.SetValue(value));

    public void Delete() => parent.DeleteCondition(ID);

    public void SendError(string message) => parent.SendError(message);

    public override string ToString()
    {
        if (IdRequired && string.IsNullOrEmpty(EntityID.Value)) return "Invalid condition";

        string? about = IdRequired ? EntityID.Value : EventName.Value;
        string comparison = Model.Quests.Helper.GetConditionTypeString(ConditionType.Value);
        return Type is EventTypeEnum.Int or EventTypeEnum.Float
            ? string.Create(CultureInfo.InvariantCulture, $"{about} {comparison} {Value.Value}")
            : $"{about} is {comparison}";
    }

    private void Change(Action change)
    {
        if (!this.TakesInput()) throw new InvalidOperationException("The canvas does not accept input while a window is open");
        change();
    }
}
