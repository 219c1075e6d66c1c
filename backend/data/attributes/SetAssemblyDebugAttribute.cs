namespace Zelkor.ZelkorLib.Data.Attributes;

/// <summary>Tells a host whether the assembly is a debug build. The game's own host ignores this.</summary>
[AttributeUsage(AttributeTargets.Assembly)]
public sealed class SetAssemblyDebugAttribute(bool debugBuild) : Attribute
{
    public bool DebugBuild { get; } = debugBuild;
}
