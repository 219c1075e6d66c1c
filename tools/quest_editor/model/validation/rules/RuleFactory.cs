using System.Globalization;

namespace Brassfold.Cinderlot.Model.Quests.Validation;

/// <summary>The rules by which the paths of a quest are judged.</summary>
internal static class RuleFactory
{
    public static Rule AnyNodeProhibited { get; } = new((_, _) => true, "any Node", prohibited: true);

    /// <summary>A retired node counts as a beginning: players still stand on it, though nothing leads there any more.</summary>
    public static Rule RootNodeRequired { get; } = new((node, _) => node is IRootNode || node.Legacy.Value, "RootNode");

    public static Rule ExitNodeRequired { get; } = new((node, _) => node is IExitNode, "ExitNode");

    /// <summary>What brings the player into a location, and what takes him out of it again.</summary>
    public static IReadOnlyList<Rule> PresenseInLocationRequired { get; } =
    [
        new((node, transition) => node is IGotoLocationNode && transition is not null, "GotoLocationNode"),
        On(EventID.LocationEntered, "event 'location_entered' with any 'EntityID'"),
        On(EventID.InteractiveReached, "event 'interactive_with_id_reached' with any 'EntityID'"),
        On(EventID.BattleWin, "event 'battle_win'"),
        On(EventID.DowntownEntered, "event 'downtown_entered'", prohibited: true),
        On(EventID.BattleLost, "event 'battle_lost'", prohibited: true),
    ];

    /// <summary>Asks for the node that takes away again what <paramref name="addSpawn"/> has put on the map.</summary>
    public static Rule CreateDespawnNodeRule(INode addSpawn)
    {
        string spawn = addSpawn.LocalID.ToString(CultureInfo.InvariantCulture);
        return new((node, _) => node is IRemoveSpawnNode remove && remove.EntityID.Value == spawn, "DespawnNode");
    }

    private static Rule On(IdInfo info, string description, bool prohibited = false) => new(
        (node, transition) => transition is not null && ConditionsOf(node, transition).Any(each => each.EventID.Value == info.LocalID),
        description,
        prohibited);

    /// <summary>The way of an answer waits only for its choice. Where the player is, the answer's own conditions say.</summary>
    private static IEnumerable<ICondition> ConditionsOf(INode node, ITransition transition)
    {
        if (node is not IMenuNode menu) return transition.Conditions;

        return menu.Options.Where(option => option.Transition == transition).ToArray() is [IOption answer]
            ? answer.AvailabilityConditions.Concat(answer.VisibilityConditions)
            : throw new InvalidOperationException(
                $"The transition {transition.LocalID} of node {node.LocalID} belongs to no single option");
    }
}
