using System.Collections;
using System.Reflection;
using System.Text.RegularExpressions;

namespace Cinderlot.Engine.Layouts;

/// <summary>
/// Fills the fields of views with the elements of a layout. Each element names its field in the attribute "field", for example "title",
/// "tabs[1].button" or "TutorialView.target". If several elements name the same list, they are added to it in order.
/// </summary>
internal sealed partial class FieldWiring
{
    private readonly HashSet<(object Holder, Member Member, Scope? Scope)> filled = [];

    /// <summary>
    /// Converts an object to the type of a field: the object itself, one of its components, or a record that is filled from the object and
    /// those below it.
    /// </summary>
    public static object ValueOf(SceneObject source, Type type)
    {
        if (type == typeof(SceneObject)) return source;
        if (!Member.IsRecord(type)) return ComponentOn(source, type) ?? throw new FormatException($"\"{source.Name}\" has no {type.Name}");

        object record = Activator.CreateInstance(type, nonPublic: true)!;
        List<SceneObject> subtree = source.Subtree();
        foreach (Member member in Member.Of(type).Where(member => member.IsField && Member.IsWiring(member.Type)))
        {
            bool isComponent = member.Type.IsAssignableTo(typeof(Component));
            SceneObject? named =
                subtree.Find(each => each.Name == member.Name && (!isComponent || ComponentOn(each, member.Type) is not null));
            member.Write(record, named is not null || !isComponent
                ? ValueOf(named ?? source, member.Type)
                : subtree.Select(each => ComponentOn(each, member.Type)).FirstOrDefault(found => found is not null));
        }

        return record;
    }

    public static void RequireFilled(Node node)
    {
        List<string> empty = [.. node.Object.Components.SelectMany(component => EmptyFields(component, component.GetType().Name))];
        if (empty.Count > 0) throw node.Element.Place.Error($"no element fills {string.Join(", ", empty)}");
    }

    public void Fill(Node node, Setting field)
    {
        foreach (string path in ValueParser.Words(field.Value))
        {
            field.Read(_ =>
            {
                (Component view, string[] steps) = FindView(node, path.Split('.'), field.Scope);
                (view.LayoutMembers ??= []).Add(FieldOf(view, steps[0])!);
                return Fill(view, steps, node.Object, field.Scope);
            });
        }
    }

    private static Component? ComponentOn(SceneObject source, Type type)
    {
        if (source.Components.FirstOrDefault(type.IsInstanceOfType) is { } present) return present;
        Type? partner = type.GetCustomAttribute<AddedBesideAttribute>()?.Partner;
        return partner is not null && source.Components.Any(partner.IsInstanceOfType) ? source.Add(type) : null;
    }

    private static IEnumerable<string> EmptyFields(object holder, string name) =>
        Member.Of(holder.GetType()).Where(member => member.IsRequired).SelectMany(member => member.Read(holder) switch
        {
            IList list => list.Cast<object?>().SelectMany((item, index) => EmptyWithin(item, $"{name}.{member.Name}[{index}]")),
            var value => EmptyWithin(value, $"{name}.{member.Name}"),
        });

    private static IEnumerable<string> EmptyWithin(object? value, string name) =>
        value is null ? [name] : Member.IsRecord(value.GetType()) ? EmptyFields(value, name) : [];

    /// <summary>
    /// Finds the view for a field: the nearest one above the element or, if none has such a field, one on the element itself.
    /// </summary>
    private static (Component View, string[] Steps) FindView(Node node, string[] steps, Scope? scope)
    {
        foreach (Component view in node.Above(scope).Append(node).SelectMany(each => each.Object.Components))
        {
            if (FieldOf(view, steps[0]) is not null) return (view, steps);
            if (steps.Length > 1 && view.GetType().Name == steps[0] && FieldOf(view, steps[1]) is not null) return (view, steps[1..]);
        }

        throw new FormatException($"no view above has a field \"{string.Join('.', steps)}\"");
    }

    private static Member? FieldOf(object holder, string step) =>
        Member.Find(holder.GetType(), step.Split('[')[0]) is { IsOfEngine: false } member
        && (member.ItemType ?? member.Type) is var type && (Member.IsWiring(type) || type.IsInterface)
            ? member
            : null;

    private static void Put(object holder, Member member, int index, object value)
    {
        var items = member.Read(holder) as IList;
        var grown = Array.CreateInstance(member.ItemType!, Math.Max(items?.Count ?? 0, index + 1));
        items?.CopyTo(grown, 0);
        grown.SetValue(value, index);
        member.Write(holder, member.Type.IsArray ? grown : Activator.CreateInstance(member.Type, grown));
    }

    private object Fill(object holder, string[] steps, SceneObject source, Scope? scope)
    {
        Member member = FieldOf(holder, steps[0]) ?? throw new FormatException($"{holder.GetType().Name} has no field \"{steps[0]}\"");
        Type type = member.ItemType ?? member.Type;
        var items = member.Read(holder) as IList;
        int index = Step().Match(steps[0]).Groups["index"] is { Success: true } given ? int.Parse(given.Value) : items?.Count ?? 0;

        object value;
        if (steps.Length > 1)
        {
            if (!Member.IsRecord(type)) throw new FormatException($"{member.Name} is not a layout record");
            object? present = member.ItemType is null ? member.Read(holder) : index < items?.Count ? items[index] : null;
            value = Fill(present ?? Activator.CreateInstance(type, nonPublic: true)!, steps[1..], source, scope);
        }
        else
        {
            if (member.ItemType is null && !filled.Add((holder, member, scope)))
                throw new FormatException($"{member.Name} is filled twice");
            value = ValueOf(source, type);
        }

        if (member.ItemType is null) member.Write(holder, value);
        else Put(holder, member, index, value);
        return holder;
    }

    [GeneratedRegex(@"^(?<name>\w+)(?:\[(?<index>\d{1,3})\])?$")]
    private static partial Regex Step();
}
