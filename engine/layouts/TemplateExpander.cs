using System.Text.RegularExpressions;

namespace Cinderlot.Engine.Layouts;

/// <summary>Replaces templates and styles in a layout with their contents, except within <see cref="LayoutBuilder.Later"/>.</summary>
internal sealed partial class TemplateExpander(ContentLibrary content, Problems problems)
{
    private const int MaxDepth = 40;

    /// <summary>Expands a layout file as if it were placed in another layout with these attributes.</summary>
    public Element Expand(Element file, IEnumerable<Setting> settings) =>
        Resolve(Place(file, new Element(file.Name, file.Place) { Settings = [.. settings] }), depth: 0);

    /// <summary>Expands an element within <see cref="LayoutBuilder.Later"/>, which the first expansion has left unchanged.</summary>
    public Element Expand(Element placement) => Resolve(placement, depth: 0);

    private static bool IsTrue(string text) => text is not ("" or "false");

    private Element Resolve(Element element, int depth)
    {
        if (element.Name == LayoutBuilder.Later) return element;
        while (TemplateFor(element) is { } template)
        {
            if (++depth > MaxDepth) throw element.Place.Error($"<{element.Name}> contains itself");
            ApplyStyles(element, prefix: $"{element.Name}.");
            element = Place(template, element);
        }

        if (content.Styles.FindStyle(element.Name) is { } defaults) element.Settings.InsertRange(0, defaults);
        problems.Try(() => ApplyStyles(element, prefix: ""));

        List<Element> written = [.. element.Children];
        element.Children.Clear();
        foreach (Element child in written) problems.Try(() => element.Children.Add(Resolve(child, depth)));
        return element;
    }

    /// <summary>
    /// Returns the template with the name of the element. Within the template's own file, this name means the component instead.
    /// </summary>
    private Element? TemplateFor(Element element) =>
        content.FindTemplate(element.Name, element.Place) is { } file && file.Place.File != element.Scopes[0].File ? file : null;

    /// <summary>
    /// Replaces the style attributes of an element with the attributes of these styles. With a prefix such as "Button.", this applies the
    /// styles of the template Button, and without a prefix the general styles.
    /// </summary>
    private void ApplyStyles(Element element, string prefix)
    {
        for (int i = 0, applied = 0; i < element.Settings.Count; i++)
        {
            Setting setting = element.Settings[i];
            if (setting.Name != "style") continue;
            if (content.Styles.FindStyle(prefix + setting.Value) is not { } style)
            {
                if (prefix != "") continue;
                element.Settings.RemoveAll(each => each.Name == "style");
                throw setting.Error("the style sheet has no such style");
            }

            if (++applied > MaxDepth) throw setting.Error("the style contains itself");
            element.Settings.RemoveAt(i);
            element.Settings.InsertRange(i, StylesFirst(style.Select(each => each with { Scope = setting.Scope })));
            i--; // looks at this position again, because the style may use other styles
        }
    }

    /// <summary>
    /// Splits several styles into one attribute each and puts them before all others, because later attributes override earlier ones.
    /// </summary>
    private static List<Setting> StylesFirst(IEnumerable<Setting> settings) =>
    [
        .. settings.Where(each => each.Name == "style")
            .SelectMany(each => ValueParser.Words(each.Value).Select(name => each with { Value = name })),
        .. settings.Where(each => each.Name != "style"),
    ];

    private Element Place(Element file, Element placement)
    {
        bool hasParameters = file.Name == "Template";
        if (hasParameters && file.Children.Count != 1) throw file.Place.Error("a <Template> must contain exactly one element");

        var scope = new Scope(file.Place.File);
        Dictionary<string, Setting> arguments = hasParameters
            ? file.Settings.ToDictionary(each => each.Name, each => each with { Scope = scope })
            : [];
        foreach (Setting given in placement.Settings.Where(each => arguments.ContainsKey(each.Name))) arguments[given.Name] = given;

        Element root = Instantiate(hasParameters ? file.Children[0] : file, scope, arguments)
            ?? throw file.Place.Error("the root must not depend on if or unless");
        List<Element> own = [.. root.WithDescendants()];
        root.Place = placement.Scopes.Count > 0 ? placement.Place : root.Place;
        root.Scopes.AddRange(placement.Scopes);
        root.Settings.AddRange(placement.Settings.Where(each => !arguments.ContainsKey(each.Name)));

        Element slot = own.Find(each => each.Settings.Exists(setting => setting.Name == "slot" && setting.Scope == scope)) ?? root;
        foreach (Element child in placement.Children)
        {
            if (child.Name == "Override") problems.Try(() => Override(root, own, child));
            else (DataElements.IsData(child) ? root : slot).Children.Add(child);
        }

        return root;
    }

    private void Override(Element root, List<Element> own, Element change)
    {
        Setting name = change.Require("name");
        if (own.Find(each => each.Find("name")?.Value == name.Value) is { } target)
        {
            target.Settings.AddRange(change.Settings.Where(each => each != name));
            target.Children.AddRange(change.Children);
            target.Scopes.AddRange(change.Scopes);
        }
        else if (TemplateFor(root) is not null)
        {
            root.Children.Add(change);
        }
        else
        {
            throw name.Error($"{root.Scopes[0].File} has no element of this name");
        }
    }

    private static Element? Instantiate(Element written, Scope scope, Dictionary<string, Setting> arguments)
    {
        List<Setting> settings = [];
        foreach (Setting setting in written.Settings)
        {
            Setting filled = Fill(setting, scope, arguments);
            if (setting.Name is "if" or "unless")
            {
                if (IsTrue(filled.Value) == (setting.Name == "unless")) return null;
            }
            else if (filled.Value != "" || setting.Value == "")
            {
                settings.Add(filled);
            }
        }

        return new Element(written.Name, written.Place)
        {
            Scopes = [scope],
            Settings = StylesFirst(settings),
            Children = [.. written.Children.Select(child => Instantiate(child, scope, arguments)).OfType<Element>()],
        };
    }

    private static Setting Fill(Setting setting, Scope scope, Dictionary<string, Setting> arguments)
    {
        // If the whole value is a parameter, keep the argument's own scope, because the argument may refer to names in the file that passed
        // it.
        if (Parameter().Match(setting.Value) is { Success: true } only && only.Length == setting.Value.Length)
            return Argument(only) with { Name = setting.Name };

        return setting with { Value = Parameter().Replace(setting.Value, each => Argument(each).Value), Scope = scope };

        Setting Argument(Match parameter) =>
            arguments.GetValueOrDefault(parameter.Groups[1].Value)
                ?? throw setting.Error($"the template has no parameter {parameter.Value}");
    }

    [GeneratedRegex(@"\{([a-zA-Z]\w*)\}")]
    private static partial Regex Parameter();
}
