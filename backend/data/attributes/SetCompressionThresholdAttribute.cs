namespace Zelkor.ZelkorLib.Data.Attributes;

/// <summary>Sets the size in bytes from which the host compresses the assembly's messages.</summary>
/// <remarks>The game does not use this. It is kept for other programs that use this library.</remarks>
[AttributeUsage(AttributeTargets.Assembly)]
public sealed class SetCompressionThresholdAttribute(int threshold) : Attribute
{
    public int Threshold { get; } = threshold;
}
