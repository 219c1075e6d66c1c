namespace Brassfold.Cinderlot.Model.Quests;

/// <summary>Describes the event that a transition or option waits for, with its parameters.</summary>
public interface ICondition : IElement, IDisposable
{
    /// <summary>The local id of the event, or 0 if no event is selected.</summary>
    IReadOnlyModelItem<ushort> EventID { get; }

    IReadOnlyModelItem<string?> EventName { get; }
    bool IdRequired { get; }
    EventTypeEnum Type { get; }
    IReadOnlyModelItem<string?> EntityID { get; }
    IReadOnlyModelItem<ConditionTypeEnum> ConditionType { get; }
    IReadOnlyModelItem<float?> Value { get; }

    /// <summary>Selects the event and resets the parameters.</summary>
    void SetEvent(IEvent @event);

    void SetEntityID(string? entityID);
    void SetConditionType(ConditionTypeEnum conditionType);
    void SetValue(float value);
}

public sealed class Condition(IdInfo ids) : Element(ids), ICondition
{
    private readonly ModelItem<ushort> eventID = new(0);
    private readonly ModelItem<string?> eventName = new(null);
    private readonly ModelItem<string?> entityID = new(null);
    private readonly ModelItem<ConditionTypeEnum> conditionType = new(ConditionTypeEnum.True);
    private readonly ModelItem<float?> value = new(null);

    private IEvent? @event;

    public IReadOnlyModelItem<ushort> EventID => eventID;
    public IReadOnlyModelItem<string?> EventName => eventName;
    public bool IdRequired => @event?.IdRequired ?? false;
    public EventTypeEnum Type => @event?.Type ?? EventTypeEnum.Action;
    public IReadOnlyModelItem<string?> EntityID => entityID;
    public IReadOnlyModelItem<ConditionTypeEnum> ConditionType => conditionType;
    public IReadOnlyModelItem<float?> Value => value;

    public void SetEvent(IEvent @event)
    {
        ArgumentNullException.ThrowIfNull(@event);
        Dispose();
        this.@event = @event;

        eventName.Set(@event.Name.Value);
        eventID.Set(@event.LocalID);
        entityID.Set(null);
        conditionType.Set(Helper.GetAvailableConditions(@event.Type)[0]);
        value.Set(null);

        // The built-in events live as long as the program, so a binding would keep closed projects in memory. Their names never change.
        if (!@event.Buildin) @event.Name.Bind(eventName.Set);
    }

    public void SetEntityID(string? entityID)
    {
        if (!IdRequired && !string.IsNullOrEmpty(entityID)) throw new InvalidOperationException("Entity id is not expected");
        this.entityID.Set(entityID);
    }

    public void SetConditionType(ConditionTypeEnum conditionType)
    {
        if (!Helper.GetAvailableConditions(Type).Contains(conditionType))
            throw new InvalidOperationException($"Condition {conditionType} cannot be applied to {Type} event");
        this.conditionType.Set(conditionType);
    }

    public void SetValue(float value)
    {
        if (value != 0 && Type == EventTypeEnum.Action) throw new InvalidOperationException("Value is not expected");
        this.value.Set(value);
    }

    /// <summary>Removes the binding to the name of the event.</summary>
    public void Dispose() => @event?.Name.Unbind(eventName.Set);
}
