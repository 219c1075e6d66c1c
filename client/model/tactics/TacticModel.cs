namespace Brassfold.Cinderlot.Model.Tavern;

public interface ITacticModel
{
    string Class { get; }

    /// <summary>Unique within the class; the server's default has 0.</summary>
    int Id { get; }

    IReadOnlyModelItem<string> Name { get; }

    /// <summary>In the order in which they were added, which need not be that of their priorities.</summary>
    IReadOnlyModelItemList<ITacticNodeModel> TacticNodes { get; }
}

/// <summary>How heroes of one class fight on their own.</summary>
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

    /// <summary>A new tactic with the next id and the same nodes.</summary>
    public TacticModel Clone() => new(Class, NewName, Id + 1, TacticNodes.Select(node => node.Clone()));

    public bool UsesOnly(IEnumerable<string> skills) => TacticNodes.All(node => skills.Contains(node.Skill.Value));
}
