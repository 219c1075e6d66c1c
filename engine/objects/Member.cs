using System.Collections.Concurrent;
using System.Reflection;

namespace Cinderlot.Engine;

/// <summary>A field or property that layouts, copies and animations access through reflection. It can be private.</summary>
internal sealed class Member
{
    private const BindingFlags Declared = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    private static readonly ConcurrentDictionary<Type, Member[]> ByType = new();

    private readonly FieldInfo? fieldInfo;
    private readonly PropertyInfo? propertyInfo;

    private Member(MemberInfo info)
    {
        fieldInfo = info as FieldInfo;
        propertyInfo = info as PropertyInfo;
        Name = info.Name;
        Type = fieldInfo?.FieldType ?? propertyInfo!.PropertyType;
        IsOfEngine = info.DeclaringType!.Assembly == typeof(Member).Assembly;
        IsSetByCode = info.IsDefined(typeof(SetByCodeAttribute));
        IsRequired = !IsOfEngine && !IsSetByCode && fieldInfo is { IsInitOnly: false } && IsWiring(ItemType ?? Type)
            && new NullabilityInfoContext().Create(fieldInfo).WriteState == NullabilityState.NotNull;
    }

    public string Name { get; }
    public Type Type { get; }
    public bool IsOfEngine { get; }
    public bool IsSetByCode { get; }
    public bool IsField => fieldInfo is not null;

    /// <summary>Whether the layout must fill this field of a view, because it refers to a part of the scene and must not be null.</summary>
    public bool IsRequired { get; }

    /// <summary>The type of the items in an array or list. Null for all other members.</summary>
    public Type? ItemType =>
        Type.IsArray ? Type.GetElementType()
        : Type.IsGenericType && Type.GetGenericTypeDefinition() == typeof(List<>) ? Type.GenericTypeArguments[0]
        : null;

    /// <summary>
    /// Returns the members of a type, starting with those of its base classes. For engine classes, only public properties are included.
    /// </summary>
    public static Member[] Of(Type type) => ByType.GetOrAdd(type, Collect);

    /// <summary>Finds a member regardless of its case. An exact match takes precedence, and then a member of the derived class.</summary>
    public static Member? Find(Type type, string name)
    {
        Member? similar = null;
        Member[] members = Of(type);
        for (int i = members.Length - 1; i >= 0; i--)
        {
            if (members[i].Name == name) return members[i];
            if (similar is null && members[i].Name.Equals(name, StringComparison.OrdinalIgnoreCase)) similar = members[i];
        }

        return similar;
    }

    public static bool IsRecord(Type type) => type.IsDefined(typeof(LayoutRecordAttribute), inherit: true);

    public static bool IsWiring(Type type) => type == typeof(SceneObject) || type.IsAssignableTo(typeof(Component)) || IsRecord(type);

    public object? Read(object target) => fieldInfo is not null ? fieldInfo.GetValue(target) : propertyInfo!.GetValue(target);

    public void Write(object target, object? value)
    {
        if (fieldInfo is not null) fieldInfo.SetValue(target, value);
        else propertyInfo!.SetValue(target, value, BindingFlags.DoNotWrapExceptions, null, null, null);
    }

    private static Member[] Collect(Type type)
    {
        if (type == typeof(object) || type == typeof(Component) || type.BaseType is null) return [];

        bool ofEngine = type.Assembly == typeof(Member).Assembly;
        IEnumerable<MemberInfo> fields = type.GetFields(Declared).Where(info => !ofEngine && !info.Name.StartsWith('<'));
        IEnumerable<MemberInfo> properties = type.GetProperties(Declared)
            .Where(info => info.CanRead && info.GetIndexParameters().Length == 0)
            .Where(info => info.PropertyType == typeof(Signal) || (ofEngine ? info.SetMethod is { IsPublic: true } : info.CanWrite))
            .OrderBy(info => info.MetadataToken);
        return [.. Of(type.BaseType), .. fields.Concat(properties).Select(info => new Member(info))];
    }
}
