using System.Reflection;

namespace Zelkor.ZelkorLib.Data.Attributes;

/// <summary>Names, by any of its types, another assembly whose messages travel with this one's.</summary>
[AttributeUsage(AttributeTargets.Assembly, AllowMultiple = true)]
public sealed class ResolveMessagesFromAssembliesAttribute(Type anyAssemblyType) : Attribute
{
    public Assembly Assembly { get; } = (anyAssemblyType ?? throw new ArgumentNullException(nameof(anyAssemblyType))).Assembly;
}
