namespace Zelkor.ZelkorLib.Data.Attributes;

/// <summary>Tells the host whether the assembly is a build for debugging.</summary>
[AttributeUsage(AttributeTargets.Assembly)]
public sealed class SetAssemblyDebugAttribute(bool debugBuild) : Attribute
{
    public bool DebugBuild { get; } = debugBuild;
}
