using Brassfold.Cinderlot.Lib.Storage.Quests;

namespace Brassfold.Cinderlot.Lib.Model.Quests;

/// <summary>
/// Stores the player's values and actions that the conditions of his quests check. None of them are saved. The values are set again at each
/// login, but those of the crew only if a car is on the map.
/// </summary>
public sealed class Entities : IEntities
{
    private readonly Dictionary<(ushort Group, string ID), Entity> values = [];
    private readonly HashSet<(ushort Group, string ID)> actions = [];

    public bool Match(ushort group, string? id, bool action, Predicate predicate, float value) => action
        ? actions.Contains(Address(group, id))
        : predicate(value, values.GetValueOrDefault(Address(group, id))?.Value ?? 0);

    public void Set(ushort group, string? id, float value)
    {
        (ushort Group, string ID) address = Address(group, id);
        values[address] = new Entity(group, address.ID, value);
    }

    public void Forget(ushort group)
    {
        foreach ((ushort Group, string ID) address in values.Keys.Where(address => address.Group == group))
            values.Remove(address);
    }

    public void SetAction(ushort group, string? id) => actions.Add(Address(group, id));

    public void CloseActions() => actions.Clear();

    public void CloseActions(ushort group) => actions.RemoveWhere(action => action.Group == group);

    private static (ushort Group, string ID) Address(ushort group, string? id) => (group, id?.ToLowerInvariant() ?? "");
}
