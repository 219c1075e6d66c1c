using System.Numerics;
using Cinderlot.Engine.Ui;

namespace Cinderlot.Engine.Layouts;

/// <summary>
/// Creates the objects of a layout file. Their behaviours stay inactive until the caller wakes the objects. If the file has errors, reports
/// all of them.
/// </summary>
internal sealed class LayoutBuilder(ResourceStore resources)
{
    /// <summary>
    /// The name of the element for windows that are not needed for a scene's first frame. If a player is watching, they are created after
    /// it.
    /// </summary>
    public const string Later = "Later";

    private static readonly string[] Structural = ["view", "with", "field", "slot"];
    private static readonly string[] OfLayoutElement = ["grow", "ignoreLayout"];

    private static readonly Dictionary<string, Type> ShortNames = new()
    {
        ["Text"] = typeof(TextLabel),
        ["Row"] = typeof(HorizontalLayout),
        ["Column"] = typeof(VerticalLayout),
        ["Grid"] = typeof(GridLayout),
    };

    private readonly Problems problems = new();
    private List<Node> roots = [];
    private bool isScene;

    /// <summary>Returns the root object of a template, or all root objects of a scene.</summary>
    public List<SceneObject> Build(Element file, Scene scene, Transform? parent, IEnumerable<Setting> settings) =>
        Build(new TemplateExpander(resources.Content, problems).Expand(file, settings), scene, parent);

    private List<SceneObject> Build(Element tree, Scene scene, Transform? parent)
    {
        using LayoutQueue.Holding holding = scene.Stage.Layout.Hold();
        isScene = tree.Name == "Scene";
        roots = [.. (isScene ? tree.Children : [tree]).Select(root => Create(root, null, scene, parent))];
        try
        {
            AddComponents(tree);
        }
        catch
        {
            roots.ForEach(root => root.Object.DestroyNow());
            throw;
        }

        return roots.ConvertAll(root => root.Object);
    }

    private void AddComponents(Element tree)
    {
        var wiring = new FieldWiring();
        List<Node> nodes = [.. roots.SelectMany(root => root.WithDescendants())];
        foreach (Node node in nodes) SetMembers(node);
        foreach (Node node in nodes)
        {
            foreach (Setting field in node.Element.Settings.Where(each => each.Name == "field"))
                problems.Try(() => wiring.Fill(node, field));
            foreach (Element data in node.Element.Children.Where(DataElements.IsData))
                problems.Try(() => new DataElements(node, resources.Content.Types, setting => ParserFor(node, setting)).Add(data));
        }

        foreach (Node node in nodes) problems.Try(() => FieldWiring.RequireFilled(node));
        if (isScene) problems.Try(() => tree.Allow("name"));
        problems.ThrowIfAny();
        roots.ForEach(root => root.Object.FitCanvases());
    }

    private Node Create(Element element, Node? parent, Scene scene, Transform? parentTransform)
    {
        string name = (element.Find("name") ?? element.Find("field") ?? element.Find("view"))?.Value ?? element.Name;
        Transform transform = element.Name == "Object" ? new Transform() : new RectTransform();
        var node = new Node(element, new SceneObject(name, transform, parentTransform, scene) { IsDormant = true }, parent);

        problems.Try(() => AddOwnComponent(node));
        IEnumerable<Element> states = element.Children.Where(child => child.Name == "State");
        foreach (Setting setting in states.Prepend(element).SelectMany(each => each.Settings))
            problems.Try(() => AddNamedComponents(node.Object, setting));

        if (transform is RectTransform rect) problems.Try(() => BoxAttributes.Apply(element, rect));

        ILookup<bool, Element> children = element.Children.Where(child => !DataElements.IsData(child)).ToLookup(child => child.Name == Later);
        node.Children.AddRange(children[false].Select(child => Create(child, node, scene, transform)));
        problems.Try(() => Defer(children[true], scene, transform));
        return node;
    }

    private void Defer(IEnumerable<Element> groups, Scene scene, Transform parent)
    {
        foreach ((int turn, Element group) in groups.Index())
        {
            if (!isScene) throw group.Place.Error($"<{Later}> is allowed only in a scene");
            foreach (Element window in group.Children)
                scene.Later.Enqueue(new(turn, parent, () => new LayoutBuilder(resources).Place(window, scene, parent)));
        }
    }

    private SceneObject Place(Element placement, Scene scene, Transform parent) =>
        Build(new TemplateExpander(resources.Content, problems).Expand(placement), scene, parent)[0];

    private void AddOwnComponent(Node node)
    {
        Element element = node.Element;
        if (element.Name is "Node" or "Object") return;
        if (element.Name == "Override") throw element.Place.Error("an <Override> is allowed only within a placed template");

        Type type = ShortNames.GetValueOrDefault(element.Name)
            ?? new Setting("element", element.Name, element.Place)
                .Read(name => resources.Content.Types.Component(name, "template or component"));
        node.Object.Add(type);
    }

    private void AddNamedComponents(SceneObject target, Setting setting)
    {
        if (OfLayoutElement.Contains(setting.Name)) target.GetOrAdd<LayoutElement>();

        int dot = setting.Name.LastIndexOf('.');
        string[] names = setting.Name is "view" or "with" ? ValueParser.Words(setting.Value) : dot > 0 ? [setting.Name[..dot]] : [];
        foreach (Type type in names.Select(name => setting.Read(_ => resources.Content.Types.Component(name))))
        {
            if (target.Components.Any(type.IsInstanceOfType)) continue;
            if (type.IsAbstract || type.IsAssignableTo(typeof(Transform))) throw setting.Error($"a {type.Name} cannot be added");
            target.Add(type);
        }
    }

    private void SetMembers(Node node)
    {
        Dictionary<Slot, Setting> lastSettings = [];
        foreach (Setting setting in node.Element.Settings)
        {
            if (Structural.Contains(setting.Name) || (node.Object.Transform is RectTransform && BoxAttributes.IsOne(setting))) continue;
            problems.Try(() => lastSettings[setting.Read(_ => resources.Content.Types.SlotOf(node.Object, setting.Name))] = setting);
        }

        // Sets the members in the order in which their class declares them. A slider, for example, needs its range before its value.
        foreach ((Slot slot, Setting setting) in lastSettings.OrderBy(each => Array.IndexOf(Member.Of(each.Key.Holder), each.Key.Member)))
        {
            if (slot.HolderOn(node.Object) is { } holder) problems.Try(() => Set(node, holder, slot.Member, setting));
        }
    }

    private void Set(Node node, object holder, Member member, Setting setting)
    {
        if (member.Type == typeof(Signal))
        {
            ((Signal)member.Read(holder)!).Wired.AddRange(
                setting.Read(text => ValueParser.Words(text).Select(call => FindCall(node, call, setting)).ToList()));
            return;
        }

        object? value = setting.Read(text => ParserFor(node, setting).Parse(member.Type, text));
        if (holder is RectTransform rect && member.Name == nameof(RectTransform.Pivot)) BoxAttributes.MovePivot(rect, (Vector2)value!);
        else member.Write(holder, value);
        if (holder is Component component && !member.IsOfEngine) (component.LayoutMembers ??= []).Add(member);
    }

    /// <summary>
    /// Finds the method for a text such as "Method" or "#name.Method". Without an object name, this is the nearest method on the element
    /// itself or above it.
    /// </summary>
    private static WiredCall FindCall(Node node, string call, Setting setting)
    {
        int dot = call.LastIndexOf('.');
        IEnumerable<SceneObject> targets = call.StartsWith('#') && dot > 0
            ? [node.Named(call[1..dot], setting.Scope)]
            : node.Above(setting.Scope).Prepend(node).Select(each => each.Object);
        return targets.Select(target => WiredCall.Find(target, call[(dot + 1)..])).FirstOrDefault(found => found is not null)
            ?? throw new FormatException($"no component has a method {call}() without parameters");
    }

    private ValueParser ParserFor(Node node, Setting setting) => new(resources.Content.Styles, (type, text) =>
    {
        if (!text.StartsWith('#')) return resources.Load(type, text) ?? throw new FormatException($"there is no {type.Name} \"{text}\"");

        // The roots of a scene have no common parent, so they must be searched separately.
        Node from = roots.Find(root => root.Object.Name == text[1..]) ?? node;
        return FieldWiring.ValueOf(from.Named(text[1..], setting.Scope), type);
    });
}
