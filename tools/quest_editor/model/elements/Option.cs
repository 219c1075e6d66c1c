namespace Brassfold.Cinderlot.Model.Quests;

/// <summary>Represents an option of a dialogue and its transition.</summary>
public interface IOption : IElement
{
    ITransition Transition { get; }
    ushort TransitionID { get; }

    /// <summary>The localization key of the button's label. If it is empty, the button shows the text of <see cref="LongKey"/>.</summary>
    IReadOnlyModelItem<string?> ShortKey { get; }

    /// <summary>The localization key of the sentence that the player says.</summary>
    IReadOnlyModelItem<string?> LongKey { get; }

    /// <summary>The conditions for choosing the option. Until they are met, the option is visible but cannot be chosen.</summary>
    IReadOnlyModelItemList<ICondition> AvailabilityConditions { get; }

    /// <summary>The conditions for showing the option. Until they are met, the option is hidden.</summary>
    IReadOnlyModelItemList<ICondition> VisibilityConditions { get; }

    void SetLongKey(string? key);
    void SetShortKey(string? key);
    void CreateAvailabilityCondition();
    void CreateVisibilityCondition();
    void LoadAvailabilityCondition(ushort localID, int id);
    void LoadVisibilityCondition(ushort localID, int id);
    void DeleteCondition(ushort conditionID);
}

public sealed class Option(IdInfo ids, IUID uid, ITransition transition) : Element(ids), IOption
{
    private readonly ModelItem<string?> shortKey = new(null);
    private readonly ModelItem<string?> longKey = new(null);
    private readonly ModelItemList<ICondition> availabilityConditions = [];
    private readonly ModelItemList<ICondition> visibilityConditions = [];

    public ITransition Transition => transition;
    public ushort TransitionID => transition.LocalID;
    public IReadOnlyModelItem<string?> ShortKey => shortKey;
    public IReadOnlyModelItem<string?> LongKey => longKey;
    public IReadOnlyModelItemList<ICondition> AvailabilityConditions => availabilityConditions;
    public IReadOnlyModelItemList<ICondition> VisibilityConditions => visibilityConditions;
    private IEnumerable<ICondition> AllConditions => availabilityConditions.Concat(visibilityConditions);

    public void SetLongKey(string? key)
    {
        longKey.Set(key);
        UpdateTransitionKey();
    }

    public void SetShortKey(string? key)
    {
        shortKey.Set(key);
        UpdateTransitionKey();
    }

    public void CreateAvailabilityCondition() => availabilityConditions.Add(ConditionFactory.Create(uid));

    public void CreateVisibilityCondition() => visibilityConditions.Add(ConditionFactory.Create(uid));

    public void LoadAvailabilityCondition(ushort localID, int id) => availabilityConditions.Add(LoadCondition(localID, id));

    public void LoadVisibilityCondition(ushort localID, int id) => visibilityConditions.Add(LoadCondition(localID, id));

    public void DeleteCondition(ushort conditionID)
    {
        ICondition condition = AllConditions.First(condition => condition.LocalID == conditionID);
        availabilityConditions.Remove(condition);
        visibilityConditions.Remove(condition);
        condition.Dispose();
    }

    private ICondition LoadCondition(ushort localID, int id) =>
        ConditionFactory.Load(ElementIds.MakeUnique(localID, AllConditions, uid), id, uid);

    /// <summary>
    /// Copies the key of the option into the transition's condition, because the game identifies a selected option by its key. If the
    /// designer has chosen another event for the condition, nothing is copied.
    /// </summary>
    private void UpdateTransitionKey()
    {
        ICondition? first = transition.Conditions.FirstOrDefault();
        if (first?.EventID.Value == EventFactory.DialogueOptionSelected.LocalID)
            first.SetEntityID(string.IsNullOrEmpty(longKey.Value) ? shortKey.Value : longKey.Value);
    }
}
