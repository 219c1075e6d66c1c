/*
 * Checks the fields of a single node, and for some types also the paths through the quest graph.
 * ValidateKind selects the checks by the interface of the node, and the smaller methods pass each
 * problem to Add with the node or the part concerned, so one node can yield several. Only a
 * missing despawn goes directly to the warnings. The checks that need paths or npcKeys are skipped
 * while these are null.
 */
using Brassfold.Cinderlot.Lib.Storage.Maps;
using Brassfold.Cinderlot.Model.Quests.Validation.Graph;

namespace Brassfold.Cinderlot.Model.Quests.Validation;

internal sealed partial class QuestValidation
{
    private void ValidateKind(INode node)
    {
        // Node types without a case, such as random nodes, get no check here.
        switch (node)
        {
            case INodeWithEntities items:
                ValidateEntities(items);
                break;
            case IAddSpawnNode spawn:
                ValidateEntityID(spawn);
                ValidateEntityKey(spawn);
                CheckDespawn(spawn);
                break;
            case IBattleNode battle:
                ValidateEntityID(battle);
                ValidatePresence(battle, "BattleNode");
                break;
            case IBattleGenNode battle:
                ValidateDifficulty(battle);
                ValidatePresence(battle, "BattleNode");
                break;
            case IGotoLocationNode location:
                ValidateEntityID(location);
                ValidatePresence(location, "GotoLocationNode");
                break;
            // A pattern with "or" cannot declare a variable, hence the cast. It cannot fail,
            // because all three interfaces extend INodeWithEntityID.
            case IEnemyStatsNode or IUnlockBuildingNode or IUnlockLocationNode:
                ValidateEntityID((INodeWithEntityID)node);
                break;
            case IMenuNode menu:
                ValidateMenu(menu);
                break;
        }
    }

    private void ValidateEntityID(INodeWithEntityID node) => ValidateKey(node, "EntityID", node.GetEntityID());

    private void ValidateEntityKey(INodeWithEntityKey node) => ValidateKey(node, "EntityKey", node.GetEntityKey());

    private void ValidateKey(INode node, string name, string? key)
    {
        // An empty key gets only this message, not the one about the format as well.
        if (string.IsNullOrEmpty(key)) Add(node, $"'{name}' not set");
        else if (!Helper.IsLocalizationKeyValid(key)) Add(node, $"'{name}' has invalid format");
    }

    private void ValidateEntities(INodeWithEntities node)
    {
        if (node.Entities.Count == 0) Add(node, "Has no any entities");
        foreach (IEntity entity in node.Entities)
        {
            // The two checks are independent: an entity with an empty key and count 0 gives two
            // errors.
            if (string.IsNullOrEmpty(entity.Key.Value)) Add(new EntityValidationException(quest, node, entity, "'EntityKey' not set"));
            if (entity.Count.Value < 1) Add(new EntityValidationException(quest, node, entity, "'EntityCount' not positive"));
        }
    }

    private void ValidateDifficulty(IBattleGenNode node)
    {
        // The value 0, with which a new node starts, is an error in either case: as invalid if the
        // enum lacks it, otherwise as not set.
        if (!Enum.IsDefined((ThreatLevelEnum)node.DifficultyID.Value)) Add(node, "Has invalid 'DifficultyID' (threat level)");
        else if (node.DifficultyID.Value == 0) Add(node, "'DifficultyID' (threat level) not set");
    }

    /// <summary>
    /// Reports an error if a path to this node does not satisfy <see cref="RuleFactory.PresenseInLocationRequired"/>. Legacy nodes are not
    /// checked.
    /// </summary>
    private void ValidatePresence(INode node, string kind)
    {
        if (node.Legacy.Value) return;

        string message = $"'{kind}' without guaranted presence in the location";
        // Add receives null if paths is null, so it has to accept that.
        Add(paths?.Validate(node, reversed: true, Coverage.All, message, RuleFactory.PresenseInLocationRequired));
    }

    private void CheckDespawn(IAddSpawnNode node)
    {
        string message = $"No despawn node added for node with id: {node.LocalID}";
        // Searches forward from the node, whereas ValidatePresence searches backward.
        if (paths?.Validate(node, reversed: false, Coverage.All, message, RuleFactory.CreateDespawnNodeRule(node)) is { } finding)
            findings.Warnings.Add(new GraphValidationWarning(finding));
    }

    private void ValidateMenu(IMenuNode node)
    {
        ValidateEntityID(node);
        ValidateEntityKey(node);
        // Comparing with false, not negating, lets a null npcKeys pass.
        if (node.HasNpcIcon.Value && npcKeys?.Contains(node.GetEntityID()) == false)
            Add(node, $"'EntityID' `{node.GetEntityID()}` not existed in npcKeys");

        // Shared by all options of the menu. If option 1 has the keys "a" and "b" and option 2 has
        // "b", option 2 gets the error. Equal short and long keys in one option are also reported.
        HashSet<string> used = [];
        foreach (IOption option in node.Options)
        {
            // Drops null and empty keys, so one filled key is enough and blanks never count as
            // duplicates.
            string[] keys = [.. new[] { option.ShortKey.Value, option.LongKey.Value }.OfType<string>().Where(key => key != "")];
            if (keys.Length == 0) Add(new OptionValidationException(quest, node, option, "At least one 'Key' must be setted"));
            foreach (string key in keys)
            {
                if (!used.Add(key)) Add(new OptionValidationException(quest, node, option, $"'Key' not unique '{key}'"));
            }
        }
    }
}
