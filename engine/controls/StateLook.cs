namespace Cinderlot.Engine.Ui;

/// <summary>A value that a member takes while its control is in a state.</summary>
internal sealed record StateValue(ControlState When, Slot Slot, object? Value);

/// <summary>Dresses its object for the state of the nearest control, as the State elements of its layout say; later ones win.</summary>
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

            // What code has set meanwhile is the new plain value.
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
