namespace Zelkor.ZelkorLib.Data.Attributes;

/// <summary>Indicates whether the assembly is a debug build.</summary>
[AttributeUsage(AttributeTargets.Assembly)]
public sealed class SetAssemblyDebugAttribute(bool debugBuild) : Attribute
{
    public bool DebugBuild { get; } = debugBuild;
}
