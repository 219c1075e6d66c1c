namespace Brassfold.Cinderlot.Model.Tavern;

public interface ITacticModel
{
    string Class { get; }

    /// <summary>The ID of the tactic, unique within its hero class. The default tactic that the server sends has the ID 0.</summary>
    int Id { get; }

    IReadOnlyModelItem<string> Name { get; }

    /// <summary>
    /// The rules of the tactic, in the order in which they were added. Their priorities can have a different order.
    /// </summary>
    IReadOnlyModelItemList<ITacticNodeModel> TacticNodes { get; }
}

/// <summary>The rules by which heroes of one class fight in automatic battles.</summary>
public sealed class TacticModel(string className, string name, int id, IEnumerable<TacticNodeModel>? nodes = null)
    : ITacticModel, ICloneable<TacticModel>
{
    public const string NewName = "new tactic";

    public string Class { get; } = className;
    public int Id { get; } = id;
    public ModelItem<string> Name { get; } = new(name);
    public ModelItemList<TacticNodeModel> TacticNodes { get; } = new(nodes ?? []);

    IReadOnlyModelItem<string> ITacticModel.Name => Name;
    IReadOnlyModelItemList<ITacticNodeModel> ITacticModel.TacticNodes => TacticNodes;

    /// <summary>Creates a tactic with the next ID and a copy of the rules.</summary>
    public TacticModel Clone() => new(Class, NewName, Id + 1, TacticNodes.Select(node => node.Clone()));

    public bool UsesOnly(IEnumerable<string> skills) => TacticNodes.All(node => skills.Contains(node.Skill.Value));
}
