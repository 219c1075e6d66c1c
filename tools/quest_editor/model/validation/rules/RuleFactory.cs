using System.Globalization;

namespace Brassfold.Cinderlot.Model.Quests.Validation;

/// <summary>Creates the rules for the paths of a quest.</summary>
internal static class RuleFactory
{
    public static Rule AnyNodeProhibited { get; } = new((_, _) => true, "any Node", prohibited: true);

    /// <summary>
    /// Matches the root node. Also accepts legacy nodes as a start, because players can still be at such a node although no transition
    /// leads to it.
    /// </summary>
    public static Rule RootNodeRequired { get; } = new((node, _) => node is IRootNode || node.Legacy.Value, "RootNode");

    public static Rule ExitNodeRequired { get; } = new((node, _) => node is IExitNode, "ExitNode");

    /// <summary>
    /// Checks that the player is in a location when he reaches a node. Before the node, the quest must move him there or wait for an event
    /// that happens there. After that, it must not wait for his return to town or for a defeat.
    /// </summary>
    public static IReadOnlyList<Rule> PresenseInLocationRequired { get; } =
    [
        new((node, transition) => node is IGotoLocationNode && transition is not null, "GotoLocationNode"),
        On(EventID.LocationEntered, "event 'location_entered' with any 'EntityID'"),
        On(EventID.InteractiveReached, "event 'interactive_with_id_reached' with any 'EntityID'"),
        On(EventID.BattleWin, "event 'battle_win'"),
        On(EventID.DowntownEntered, "event 'downtown_entered'", prohibited: true),
        On(EventID.BattleLost, "event 'battle_lost'", prohibited: true),
    ];

    /// <summary>Requires the node that removes the objects that <paramref name="addSpawn"/> has added.</summary>
    public static Rule CreateDespawnNodeRule(INode addSpawn)
    {
        string spawn = addSpawn.LocalID.ToString(CultureInfo.InvariantCulture);
        return new((node, _) => node is IRemoveSpawnNode remove && remove.EntityID.Value == spawn, "DespawnNode");
    }

    private static Rule On(IdInfo info, string description, bool prohibited = false) => new(
        (node, transition) => transition is not null && ConditionsOf(node, transition).Any(each => each.EventID.Value == info.LocalID),
        description,
        prohibited);

    /// <summary>
    /// Returns the conditions of a transition. For a dialogue option, these are the conditions of the option itself, because its transition
    /// only waits until the player selects the option.
    /// </summary>
    private static IEnumerable<ICondition> ConditionsOf(INode node, ITransition transition)
    {
        if (node is not IMenuNode menu) return transition.Conditions;

        return menu.Options.Where(option => option.Transition == transition).ToArray() is [IOption owner]
            ? owner.AvailabilityConditions.Concat(owner.VisibilityConditions)
            : throw new InvalidOperationException(
                $"The transition {transition.LocalID} of node {node.LocalID} does not belong to exactly one option");
    }
}
