using System.Reflection;

namespace Zelkor.ZelkorLib.Data.Attributes;

/// <summary>Registers the messages of another assembly, which is identified by any of its types.</summary>
[AttributeUsage(AttributeTargets.Assembly, AllowMultiple = true)]
public sealed class ResolveMessagesFromAssembliesAttribute(Type anyAssemblyType) : Attribute
{
    public Assembly Assembly { get; } = (anyAssemblyType ?? throw new ArgumentNullException(nameof(anyAssemblyType))).Assembly;
}
