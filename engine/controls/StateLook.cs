namespace Cinderlot.Engine.Ui;

/// <summary>The value of a member while its control is in a given state.</summary>
internal sealed record StateValue(ControlState When, Slot Slot, object? Value);

/// <summary>
/// Changes its object with the state of the nearest control, as defined by the State elements of the layout. If several states apply at the
/// same time, the last element is used.
/// </summary>
internal sealed class StateLook : Component, IHasLayoutData
{
    private Dictionary<Slot, (object? Plain, object? Shown)> changed = [];

    public List<StateValue> Values { get; private set; } = [];

    public void Show(ControlState state)
    {
        foreach (IGrouping<Slot, StateValue> values in Values.GroupBy(value => value.Slot))
        {
            Slot slot = values.Key;
            if (slot.HolderOn(Owner) is not { } holder) continue;

            // If other code has changed the value since the control last changed its state, the new value becomes the default value.
            object? now = slot.Member.Read(holder);
            object? plain = changed.Remove(slot, out var before) && Equals(before.Shown, now) ? before.Plain : now;
            StateValue? due = values.LastOrDefault(value => state.HasFlag(value.When));
            if (due is not null) changed[slot] = (plain, due.Value);
            slot.Member.Write(holder, due is null ? plain : due.Value);
        }
    }

    public void CopyLayoutData(Component original)
    {
        Values = ((StateLook)original).Values;
        changed = new(((StateLook)original).changed);
    }
}
