namespace Cinderlot.Engine.Layouts;

/// <summary>An element of a layout, with the object that was created from it.</summary>
internal sealed class Node(Element element, SceneObject made, Node? parent)
{
    public Element Element => element;
    public SceneObject Object => made;
    public List<Node> Children { get; } = [];

    private Node? Parent => parent;

    public IEnumerable<Node> WithDescendants() => Children.SelectMany(child => child.WithDescendants()).Prepend(this);

    /// <summary>
    /// Returns the nodes above this one, starting with the nearest. If a scope is given, returns only the nodes that belong to this
    /// occurrence of a layout file.
    /// </summary>
    public IEnumerable<Node> Above(Scope? scope)
    {
        for (Node? each = parent; each is not null; each = each.Parent)
        {
            if (each.IsOf(scope)) yield return each;
        }
    }

    /// <summary>
    /// Finds the nearest object with this name. "self" and "root" have a special meaning. Objects of the same file take precedence over
    /// those within placed templates.
    /// </summary>
    public SceneObject Named(string name, Scope? scope)
    {
        List<Node> outwards = [this, .. Above(scope)];
        if (name is "self" or "root") return (name == "self" ? this : outwards[^1]).Object;

        List<Node> named = [.. outwards.SelectMany(node => node.WithDescendants()).Where(node => node.Object.Name == name)];
        return (named.Find(node => node.IsOf(scope)) ?? named.FirstOrDefault())?.Object
            ?? throw new FormatException($"no object is named \"{name}\"");
    }

    private bool IsOf(Scope? scope) => scope is null || element.Scopes.Contains(scope);
}
